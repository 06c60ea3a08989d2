#pragma once
#include "engine/skeleton_view.h"
#include "ui/button.h"
#include "ui/navigation/window_view.h"

// A chest shakes and bursts open, and calls back for its content to show; also when it has to go before. A
// tap hurries it.
class ActivityOpenChest : public ActivityView {
public:
    std::vector<Part<SkeletonView>> animChests;  // silver, gold, special
    std::string animOpen;
    std::string eventOpen;
    Part<Button> hurryBtn;

    Task<> Initialize(const Args& args) override;
    void DidEnter(const Args& args) override;
    void WillExit(const Args&) override { Burst(); }
    bool GoBack() override;

    FIELDS(animChests, animOpen, eventOpen, hurryBtn)

private:
    void Burst();

    size_t _idChest = 0;
    std::function<void()> _callback;
};
