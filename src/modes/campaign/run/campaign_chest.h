#pragma once
#include "engine/skeleton_view.h"
#include "engine/tween.h"

// Something that stands by the way until the hero has been there.
class StageFigure : public Component {
public:
    void Show();
    void FadeOut();  // and is gone until it is shown again
    bool IsShown() const { return GetObject().IsActive(); }

    void Bind() override { _skeleton = GetObject().FindInChildren<SkeletonView>(); }

protected:
    SkeletonView* _skeleton = nullptr;

private:
    Tween _fade;
};

class CampaignChest : public StageFigure {
public:
    // Opens; the call comes when its items leave it.
    void PlayAnim(std::function<void()> callback);
};

// A merchant.
class NPCCampaign : public StageFigure {};
