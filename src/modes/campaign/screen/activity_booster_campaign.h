#pragma once
#include "modes/campaign/run/booster_data_config.h"
#include "ui/navigation/window_view.h"
#include "windows/buttons/base_button_ui.h"

// Something that the merchant before the first wave gives for a video.
class BoosterCampaignUI : public Component {
public:
    BoosterType type = BoosterType::none;
    Part<BaseButtonUI> btnBooster;
    Part<Label> txtValue;

    FIELDS(type, btnBooster, txtValue)
};

// The player may take one booster for the run, or walk on without.
class ActivityBoosterCampaign : public ActivityView {
public:
    std::vector<Part<BoosterCampaignUI>> _boostersCampaignUI;
    Part<BaseButtonUI> btnClose;
    Part<SpriteView> iconHero;  // who would live once more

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
