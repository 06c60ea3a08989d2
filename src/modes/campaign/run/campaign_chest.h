#pragma once
#include "engine/skeleton_view.h"

// A chest by the way.
class CampaignChest : public Component {
public:
    // Opens; the call comes when its items leave it. Then it fades away.
    void PlayAnim(std::function<void()> callback);

    void Bind() override { _skeleton = GetObject().FindInChildren<SkeletonView>(); }

private:
    SkeletonView* _skeleton = nullptr;
};
