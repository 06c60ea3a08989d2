#pragma once
#include "app/main_menu/wave_reward_ui.h"
#include "engine/skeleton_view.h"
#include "ui/label.h"
#include "windows/buttons/base_button_ui.h"
#include "windows/sheets/tab_sheet.h"

// The campaign's home: the island of the chapter that comes next, with the equipped hero on it.
class SheetCampaignUI : public TabSheet {
public:
    Part<Label> chapterTxt;
    Part<Label> campaignNameTxt;
    Part<SkeletonView> hero;
    Part<BaseButtonUI> playBtn;
    Part<Label> txtEnergyCost;  // of a run
    Part<WaveRewardUI> waveRewardUI;
    Part<DrawGroup> currencyObj;  // what the player owns

    void Created() override;
    void WillEnter(const Args& args) override;
    void DidEnter(const Args& args) override;
    void WillExit(const Args& args) override;

    // For the lessons of new players.
    void ChangeStateBtnPlay(bool isActive) { playBtn->SetInteractable(isActive, false); }
    UiRect& PosBtnWaveReward() const { return *waveRewardUI->btnWaveReward->GetObject().Find<UiRect>(); }
    void OnWaveRewardTutFinish() { waveRewardUI->OnWaveRewardClicked(); }

    FIELDS_BEYOND(TabSheet, chapterTxt, campaignNameTxt, hero, playBtn, txtEnergyCost, waveRewardUI,
                  currencyObj)

private:
    void FadeCurrencies(float alpha);
    void ShowHero(int heroId);
    void ShowEnergyCost() const;
    Task<> Play();

    Tween _fade;
    int _heroId = 0;  // the one who is shown
};
