#pragma once
#include "engine/particle_view.h"
#include "engine/skeleton_view.h"
#include "ui/button.h"
#include "ui/navigation/window_view.h"

// Shows how a chest bursts open, and calls back at that moment so that its content can be shown; at the
// latest when the window closes. The open chest stays behind its content. A tap makes it faster.
class ActivityOpenChest : public ActivityView {
public:
    std::vector<Part<SkeletonView>> animChests;  // silver, gold, special
    std::string animOpen;
    std::string animOpened;  // repeated after `animOpen`
    std::string eventOpen;
    Part<Button> hurryBtn;
    Part<ParticleView> burst, light;

    Task<> Initialize(const Args& args) override;
    void DidEnter(const Args& args) override;
    void WillExit(const Args&) override { Burst(); }
    bool GoBack() override;

    FIELDS(animChests, animOpen, animOpened, eventOpen, hurryBtn, burst, light)

private:
    void Burst();

    size_t _idChest = 0;
    std::function<void()> _callback;
};
