#pragma once
#include "app/main_menu/wave_reward_ui.h"
#include "engine/skeleton_view.h"
#include "ui/label.h"
#include "windows/buttons/base_button_ui.h"
#include "windows/service/window_types.h"
#include "windows/sheets/tab_sheet.h"
#include "words/feature_type.h"

// The campaign's home: the island of the chapter that comes next, with the equipped hero on it.
class SheetCampaignUI : public CurrencySheet {
public:
    Part<Label> chapterTxt;
    Part<Label> campaignNameTxt;
    Part<SkeletonView> hero;
    Part<BaseButtonUI> playBtn;
    Part<Label> txtEnergyCost;  // of a run
    Part<WaveRewardUI> waveRewardUI;
    Part<BaseButtonUI> btnExplore, btnDungeon, btnChallenge, btnFunding, btnVipCard, btnEndlessSale;

    void Created() override;
    void WillEnter(const Args& args) override;

    // Where the icon of a new feature flies that has its button here; null for others.
    UiRect* GetButtonPosition(FeatureType feature) const;
    // For the lessons of new players.
    void ChangeStateBtnPlay(bool isActive) { playBtn->SetInteractable(isActive, false); }
    UiRect& PosBtnWaveReward() const { return *waveRewardUI->btnWaveReward->GetObject().Find<UiRect>(); }
    void OnWaveRewardTutFinish() { waveRewardUI->OnWaveRewardClicked(); }

    FIELDS_BEYOND(CurrencySheet, chapterTxt, campaignNameTxt, hero, playBtn, txtEnergyCost, waveRewardUI,
                  btnExplore, btnDungeon, btnChallenge, btnFunding, btnVipCard, btnEndlessSale)

private:
    void LeadTo(BaseButtonUI& button, ModalType window, std::string_view reportedName = {});
    void ShowOffers() const;
    void ShowHero(int heroId);
    void ShowEnergyCost() const;
    Task<> Play();

    int _heroId = 0;  // the one who is shown
};
