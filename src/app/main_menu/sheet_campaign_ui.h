#pragma once
#include "app/main_menu/wave_reward_ui.h"
#include "engine/skeleton_view.h"
#include "ui/label.h"
#include "windows/buttons/button_time_ui.h"
#include "windows/service/ui_service.h"
#include "windows/sheets/tab_sheet.h"
#include "words/feature_type.h"

// The sheet of the campaign: the island of the next chapter, with the equipped hero on it.
class SheetCampaignUI : public CurrencySheet {
public:
    Part<Label> chapterTxt;
    Part<Label> campaignNameTxt;
    Part<SkeletonView> hero;
    Part<BaseButtonUI> playBtn;
    Part<Label> txtEnergyCost;  // for a run
    Part<WaveRewardUI> waveRewardUI;
    Part<BaseButtonUI> btnExplore, btnDungeon, btnChallenge, btnQuest;
    Part<BaseButtonUI> btnStarterPack, btnEndlessSale, btnCollection, btnVipCard, btnFunding;
    Part<ButtonTimeUI> btnOfferTime, btnAdsHero, btnCarnival;
    Part<SpriteView> imgAdsHero;

    void Created() override;
    void WillEnter(const Args& args) override;
    void Update(float seconds) override;

    // Returns the place to which the icon of a new feature flies; null if its button is not here.
    UiRect* GetButtonPosition(FeatureType feature) const;

    FIELDS_BEYOND(CurrencySheet, chapterTxt, campaignNameTxt, hero, playBtn, txtEnergyCost, waveRewardUI,
                  btnExplore, btnDungeon, btnChallenge, btnQuest, btnStarterPack, btnEndlessSale,
                  btnCollection, btnVipCard, btnFunding, btnOfferTime, btnAdsHero, btnCarnival, imgAdsHero)

private:
    static UiRect& PlaceOf(const Button& button) { return *button.GetObject().Find<UiRect>(); }
    void BindButtons();
    void LeadTo(BaseButtonUI& button, ModalType window, std::string_view reportedName = {});
    void LeadTo(BaseButtonUI& button, ActivityType window, bool playAnimation);
    bool IsFree() const;
    void ShowOffers() const;
    void ShowTimedOffers() const;
    void ShowFreeHero() const;
    void ShowCarnival() const;
    void ShowHero(int heroId);
    void ShowEnergyCost() const;
    Task<> Play();

    int _heroId = 0;  // the hero that is shown
    float _untilNextLook = 0;
};
