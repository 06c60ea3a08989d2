#include "growth/heroes/sheet_change_hero.h"

#include "battle/weapons/weapon_service.h"
#include "core/assets/asset_loader_service.h"
#include "core/assets/load_sprite_service.h"
#include "core/text/color_utils.h"
#include "core/text/localize_service.h"
#include "economy/ads/ads_service.h"
#include "economy/money/money_service.h"
#include "engine/tween.h"
#include "growth/heroes/hero_frame.h"
#include "growth/heroes/hero_service.h"
#include "growth/power/effect_service.h"
#include "player/direction/direction_service.h"
#include "player/unlock/unlock_feature_service.h"
#include "windows/service/ui_service.h"

// ---- a card ----

void HeroItem::Initialize(int heroId, const std::function<void(int)>& onSelect) {
    _heroId = heroId;
    HeroRarity rarity = Heroes().GetHeroConfigCsv(heroId).heroRarity;
    holder->sprite = HeroFrame(rarity);
    heroIcon->sprite = LoadSpriteService::LoadHeroIcon(heroId);
    heroTier->sprite = LoadSpriteService::LoadHeroRarityIcon(rarity);
    button->onClick.Listen(*this, [heroId, onSelect] { onSelect(heroId); });
}

void HeroItem::ReloadData(int selectedHero) {
    lockObj->SetActive(!Heroes().IsOwnedHero(_heroId));
    equippedObj->SetActive(_heroId == Heroes().GetHeroEquipped());
    selectedObj->SetActive(_heroId == selectedHero);
    button->SetNoti(Heroes().CanShowNotiHero(_heroId));
}

// ---- the selected hero ----

void HeroDetail::Created() { WorldMessenger::Listen<ReloadPassiveEffect>(*this, &HeroDetail::ShowStrength); }

void HeroDetail::Initialize(int heroId) {
    const HeroConfigCsv& config = Heroes().GetHeroConfigCsv(heroId);
    // If the hero is the same, the animation continues.
    if (std::exchange(_heroId, heroId) != heroId) {
        AssetLoaderService::LoadSkeletonDataAssetHero(heroId, *hero);
    }
    heroName->SetText(Localized(PathService::Fill(LocalizeConstant::HERO_NAME_X, heroId)));
    weaponHolder->sprite = LoadSpriteService::LoadHolderRarity(
        Single<WeaponService>().GetWeaponConfig(config.weaponId).weaponRarity);
    weaponIcon->sprite = LoadSpriteService::LoadSprite(PathService::GetSpriteInventory(config.weaponId, 0),
                                                       PathConstants::WEAPON_SPRITE_ATLAS);
    bonusName->SetText(Localized(ToText(config.bonusStatType)));
    bonusIcon->sprite = LoadSpriteService::LoadStatIconWhite(config.bonusStatType);
    bonusValue->SetText(fmt::format("{}%", UtilityGame::ToInt(config.bonusValue * 100)));
    ShowStrength();
}

void HeroDetail::ShowStrength() {
    const ::EffectService& effects = PlayerService::EffectService();
    levelTxt->SetText(Localized(LocalizeConstant::LV_X, Heroes().GetLevel(_heroId) + 1));
    attackTxt->SetText(effects.GetStatBuffString(StatType::attack));
    healthTxt->SetText(effects.GetStatBuffString(StatType::health));
}

// ---- the sheet ----

void SheetChangeHero::Created() {
    TabSheet::Created();
    ListenToButtons();
    WorldMessenger::Listen<MoneyChange>(*this, [this](const MoneyChange&) { ReloadData(); });
    WorldMessenger::Listen<EarnHeroMessage>(*this, &SheetChangeHero::ReloadData);
    WorldMessenger::Listen<ChangeHeroMessage>(*this, &SheetChangeHero::ReloadData);
    WorldMessenger::Listen<HeroAdsTimeoutMessage>(*this, &SheetChangeHero::ReloadData);
}

void SheetChangeHero::ListenToButtons() {
    upgradeBtn->onClick.Listen(*this, [this] { OpenLevels(); });
    equipBtn->onClick.Listen(*this, [this] { Heroes().EquipHero(_heroId); });
    shopBtn->onClick.Listen(
        *this, [] { DirectionService::GoToFeature(DirectionType::shop, ToNumber(ShopTarget::HERO)); });
    buyBtn->onClick.Listen(*this, [this] { Buy(); });
    watchAdsBtn->onClick.Listen(*this, [this] { WatchVideo(); });
    claimBtn->onClick.Listen(*this, [this] { Claim(); });
    weaponBtn->onClick.Listen(*this, [this] { ShowWeapon(); });
}

void SheetChangeHero::WillEnter(const Args&) {
    if (_cards.All().empty()) ShowCards();
    Select(Heroes().GetHeroEquipped());
}

void SheetChangeHero::ShowCards() {
    _cards.Fill(Heroes().GetAllHeroesConfig(), *heroItem, *heroItems, [this](HeroItem& card, int hero) {
        card.Initialize(hero, [this](int heroId) {
            if (heroId != _heroId) Select(heroId);
        });
    });
}

void SheetChangeHero::Select(int heroId) {
    _heroId = heroId;
    heroDetail->Initialize(heroId);
    ReloadData();
}

void SheetChangeHero::ReloadData() {
    for (HeroItem* card : _cards.All()) card->ReloadData(_heroId);
    if (_heroId) ShowButtons();
}

void SheetChangeHero::ShowButtons() {
    bool isOwned = Heroes().IsOwnedHero(_heroId);
    bool isEquipped = _heroId == Heroes().GetHeroEquipped();
    upgradeBtn->GetObject().SetActive(isOwned);
    upgradeBtn->SetNoti(Heroes().CanUpgradeHero(_heroId));
    equipBtn->GetObject().SetActive(isOwned && !isEquipped);
    equippedObj->SetActive(isOwned && isEquipped);
    for (Component* button :
         std::initializer_list<Component*>{shopBtn.Get(), buyBtn.Get(), watchAdsBtn.Get(), claimBtn.Get()}) {
        button->GetObject().SetActive(false);
    }
    if (!isOwned) ShowObtainButtons();
}

void SheetChangeHero::ShowObtainButtons() {
    const HeroUnlockConditionCsv* unlock = Heroes().GetHeroUnlockCondition(_heroId);
    if (!unlock) return;
    switch (unlock->unlockCondition) {
        case HeroUnlockConditionType::none: return;
        case HeroUnlockConditionType::money: return ShowPrice();
        case HeroUnlockConditionType::first_ad_bonus: return ShowAdOffer();
        case HeroUnlockConditionType::shop_bundle:
            shopBtn->GetObject().SetActive(true);
            shopBtn->SetInteractable(DirectionService::Exists(DirectionType::shop) &&
                                     PlayerService::UnlockFeatureService().IsUnlocked(FeatureType::shop));
    }
}

void SheetChangeHero::ShowPrice() {
    const HeroUnlockConditionCsv* unlock = Heroes().GetHeroUnlockCondition(_heroId);
    bool isEnough = Heroes().CanBuyHero(_heroId).LogicCode == LogicCode::SUCCESS;
    buyBtn->GetObject().SetActive(true);
    buyBtn->SetMoneyIcon(unlock->spentMoneyType);
    buyBtn->SetData(unlock->spentQuantity, isEnough, !isEnough);
}

void SheetChangeHero::ShowAdOffer() {
    ::AdsService& ads = PlayerService::AdsService();
    if (GetObject().IsActive()) ads.StartHeroAdsCountDown();
    if (ads.CanClaimFirstAdBonus(_heroId)) return claimBtn->GetObject().SetActive(true);
    if (ads.IsHeroAdsTimeout()) return ShowPrice();
    watchAdsBtn->GetObject().SetActive(true);
    std::string count = fmt::format("<color={}>({}/{})</color>", ColorUtils::GetHexColor(ColorType::YELLOW),
                                    ads.FirstAdBonusCount(), AdsService::FIRST_ADS_COUNT);
    watchAdsBtn->SetButtonName(Localized(LocalizeConstant::WATCH_ADS_X, count));
}

void SheetChangeHero::OpenLevels() {
    std::function<void()> onUpgraded = [sheet = Handle(*this)] {
        if (sheet) sheet->ReloadData();
    };
    UIService::OpenModalAsync(ModalType::modal_character_upgrade, Args(_heroId, std::move(onUpgraded)))
        .Forget();
}

void SheetChangeHero::Buy() const {
    int heroId = _heroId;
    auto buy = [heroId] { Heroes().BuyHero(heroId); };
    if (Heroes().CanBuyHero(heroId).LogicCode != LogicCode::SUCCESS) return buy();  // shows what is missing
    UIService::OpenModalPopupConfirm(buy, Localized(LocalizeConstant::REQUIRE_UNLOCK_HERO)).Forget();
}

void SheetChangeHero::WatchVideo() {
    PlayerService::AdsService().WatchFirstAdBonus(
        [sheet = Handle(*this)](bool isWatched) {
            if (isWatched && sheet) sheet->ReloadData();
        },
        AdPlacementType::first_ad_bonus);
}

void SheetChangeHero::Claim() const {
    if (PlayerService::AdsService().CanClaimFirstAdBonus(_heroId)) Heroes().EarnHero(_heroId);
}

void SheetChangeHero::ShowWeapon() const {
    constexpr int level = 2;
    UIService::OpenModalAsync(ModalType::modal_info_item,
                              Args(Heroes().GetIdWeaponHeroUsed(_heroId), level, level),
                              {.modalLayer = UiConstant::ModalPreview})
        .Forget();
}
