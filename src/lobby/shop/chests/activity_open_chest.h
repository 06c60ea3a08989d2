#pragma once
#include "engine/particle_view.h"
#include "engine/skeleton_view.h"
#include "ui/button.h"
#include "ui/navigation/window_view.h"

// A chest shakes and bursts open, and calls back for its content to show; also when it has to go before. It
// stays open behind things that leap out of it. A tap hurries it.
class ActivityOpenChest : public ActivityView {
public:
    std::vector<Part<SkeletonView>> animChests;  // silver, gold, special
    std::string animOpen;
    std::string animOpened;  // from then on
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
