#pragma once
#include "engine/particle_view.h"
#include "engine/skeleton_view.h"
#include "engine/tween.h"

// Something that stands by the way until the hero has been there.
class StageFigure : public Component {
public:
    void Show();
    void FadeOut(float seconds = 1);  // and is gone until it is shown again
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
    // Opens, and stays so; the call comes when its items leave it.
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
    ParticleView* _light = nullptr;  // out of it, while it stands open
};

// A merchant.
class NPCCampaign : public StageFigure {};
