#pragma once
#include "modes/campaign/run/booster_data_config.h"
#include "ui/navigation/window_view.h"
#include "windows/buttons/base_button_ui.h"

// The card of a booster. The merchant before the first wave gives it for a video.
class BoosterCampaignUI : public Component {
public:
    BoosterType type = BoosterType::none;
    Part<BaseButtonUI> btnBooster;
    Part<Label> txtValue;

    FIELDS(type, btnBooster, txtValue)
};

// The player can take one booster for the run, or continue without.
class ActivityBoosterCampaign : public ActivityView {
public:
    std::vector<Part<BoosterCampaignUI>> _boostersCampaignUI;
    Part<BaseButtonUI> btnClose;
    Part<SpriteView> iconHero;  // for the booster with the free revive

    Task<> Initialize(const Args& args) override;
    bool GoBack() override;

    FIELDS(_boostersCampaignUI, btnClose, iconHero)

private:
    void SelectedBooster(BoosterType boosterType);
    void OnBoosterWatched(BoosterType boosterType);
    void OnClose();
    void SetInteractable(bool canPress);

    bool _isClosed = false;
};
