#pragma once
#include "engine/particle_view.h"
#include "engine/skeleton_view.h"
#include "engine/tween.h"

// A figure beside the path, for example a chest. It is shown before the hero arrives and fades out later.
class StageFigure : public Component {
public:
    void Show();
    void FadeOut(float seconds = 1);  // then inactive until Show()
    bool IsShown() const { return GetObject().IsActive(); }

    void Bind() override { _skeleton = GetObject().FindInChildren<SkeletonView>(); }

protected:
    virtual void SetAlpha(float alpha) { _skeleton->color.a = alpha; }

    SkeletonView* _skeleton = nullptr;

private:
    Tween _fade;
};

class CampaignChest : public StageFigure {
public:
    // Opens the chest, which then stays open. `callback` runs when the items leave it.
    void PlayAnim(std::function<void()> callback);

    void Bind() override {
        StageFigure::Bind();
        _light = GetObject().FindInChildren<ParticleView>();
    }
    void Disabled() override { _light->GetObject().SetActive(false); }

protected:
    void SetAlpha(float alpha) override {
        StageFigure::SetAlpha(alpha);
        _light->color.a = alpha;
    }

private:
    ParticleView* _light = nullptr;  // shines out of the open chest
};

// A merchant.
class NPCCampaign : public StageFigure {};
