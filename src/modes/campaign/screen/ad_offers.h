#pragma once
#include "ui/navigation/window_view.h"
#include "windows/buttons/base_button_ui.h"
#include "windows/service/dialog_data.h"

// Offers one more cell of the bag for a video.
class ModalRewardAdsCampaign : public ModalView {
public:
    Part<Label> title;
    Part<SpriteView> iconReward;
    Part<BaseButtonUI> confirmBtn;

    Task<> Initialize(const Args& args) override;
    void DidPopExit(const Args& args) override;

    FIELDS(title, iconReward, confirmBtn)

private:
    void OnConfirm();

    AdCampaignReward _data;
    bool _isConfirmed = false;
};

// Offers the save slot for the rest of the run, for a video. It is free in its tutorial.
class ModalSaveSlotAds : public ModalView {
public:
    Part<UiRect> mainContent;
    Part<BaseButtonUI> confirmBtn;
    Part<Object> imgIconAds;
    Part<Object> removeAdsPack;

    Task<> Initialize(const Args& args) override;
    void OnConfirm();

    FIELDS(mainContent, confirmBtn, imgIconAds, removeAdsPack)

private:
    void ShowPrice() const;

    bool _isShowingTutorial = false;
};
