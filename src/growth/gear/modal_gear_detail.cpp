#include "growth/gear/modal_gear_detail.h"

#include "core/assets/load_sprite_service.h"
#include "core/text/color_utils.h"
#include "core/text/gear_utils.h"
#include "core/text/localize_service.h"
#include "core/text/stat_utils.h"
#include "economy/money/money_service.h"
#include "ui/late_taps.h"
#include "windows/service/ui_service.h"

void GearEffectItemUI::Load(std::string text, bool isLocked) {
    effectText->SetText(std::move(text));
    effectText->SetRole(isLocked ? ColorRole::locked : ColorRole::light);
    lockIcon->SetActive(isLocked);
    plate->SetSprite(isLocked ? "ui/row_locked" : "ui/row_dark");
}

Task<> ModalGearInfo::Initialize(const Args& args) {
    auto [gear] = args.Read<GearData>();
    LoadGearInfo(gear);
    co_return;
}

void ModalGearInfo::LoadGearInfo(const GearData& gear) {
    nameText->SetText(
        Localized(PathService::Fill(GearUtils::GetLocalizeCostantByGearType(gear.gearType), gear.id)));
    item->Init(gear).SetInteractable(false);
    std::string rarity = TextExtension::ToUpper(Localized(ToText(gear.gearRarity)));
    if (gear.gearRarityValue > 0) rarity += fmt::format(" +{}", gear.gearRarityValue);
    rarityText->SetText(rarity);
    rarityText->color = decoration->color = RarityColorHelper::GetColor(gear.gearRarity);
    LoadStat(gear);
    LoadEffects(gear);
}

void ModalGearInfo::LoadStat(const GearData& gear) {
    const GearService& service = PlayerService::GearService();
    GearRarityInfo info{gear.gearRarity, gear.gearRarityValue};
    StatType statType = service.GetStatType(gear.gearType);
    statIcon->sprite = LoadSpriteService::LoadGearStatIcon(statType);
    statTitle->SetText(Localized(StatUtils::GetLocalizeConstantByStatType(statType)));
    statValue->SetText(fmt::format("{}%", service.CalculateGearStat(info, gear.gearType)));
    std::string special;
    for (const GearSpecialEffectCsv& row : service.GetGearSpecialDetailsById(gear.id, gear.gearType)) {
        auto effect = row.rarity == gear.gearRarity ? row.GetEffectData(gear.gearRarityValue) : std::nullopt;
        if (effect) special = effect->GetDescription();
    }
    specialHolder->SetActive(!special.empty());
    specialText->SetText(special);
}

void ModalGearInfo::LoadEffects(const GearData& gear) {
    const auto& rows = PlayerService::GearService().GetGearDetailsById(gear.id, gear.gearType);
    for (size_t line = 0; line < effects.size(); ++line) {
        bool isThere = line + 1 < rows.size();  // the first row applies to every piece and is not shown
        effects[line]->GetObject().SetActive(isThere);
        if (!isThere) continue;
        const GearEffectCsv& effect = rows[line + 1].gearEffect;
        effects[line]->Load(effect.effectType == EffectType::spell_unlock
                                ? Localized(fmt::format("spell_unlock_{}", gear.id))
                                : effect.GetEffectData().GetDescription(),
                            ToNumber(gear.gearRarity) < static_cast<int>(line) + 1);
    }
}

Task<> ModalGearDetail::Initialize(const Args& args) {
    std::tie(_gear) = args.Read<OwnedGear>();
    Listen();
    Load();
    co_return;
}

void ModalGearDetail::Listen() {
    upgradeBtn->onClick.Listen(*this, [this] { OnUpgradeClicked(); });
    limitBreakBtn->onClick.Listen(*this, [this] { OnLimitBreakClicked(); });
    equipBtn->onClick.Listen(*this, [this] {
        PlayerService::GearService().EquipGear(_gear);
        UIService::CloseModal(GetObject());
    });
    unequipBtn->onClick.Listen(*this, [this] {
        PlayerService::GearService().UnEquipGear(_gear->GearType);
        UIService::CloseModal(GetObject());
    });
    recycleBtn->onClick.Listen(
        *this, [this] { UIService::OpenModalAsync(ModalType::modal_gear_recycle, Args(_gear)).Forget(); });
    WorldMessenger::Listen<MoneyChange>(*this, [this](const MoneyChange& change) {
        if (change.Type == PriceType()) LoadUpgradeButton();
    });
}

MoneyType ModalGearDetail::PriceType() const {
    const GearService& service = PlayerService::GearService();
    return service.IsLimitBreak(_gear->GearType) ? GearUtils::GetMoneyTypeByGearType(_gear->GearType)
                                                 : service.GetMoneyTypeUpgrade();
}

void ModalGearDetail::Load() {
    const GearService& service = PlayerService::GearService();
    GearType gearType = _gear->GearType;
    LoadGearInfo(_gear->ToGearData());
    constexpr int nextLimit = 10;
    levelText->SetText(Localized("lv_x", fmt::format("{}/{}", service.GetGearLevel(gearType),
                                                     service.GetLimitBreak(gearType) + nextLimit)));
    bool isEquipped = service.GetEquippedGear(gearType) == _gear;
    equipBtn->GetObject().SetActive(!isEquipped);
    unequipBtn->GetObject().SetActive(isEquipped);
    recycleBtn->GetObject().SetActive(service.GetRecycleCsv(_gear->GetGearRarityInfo()).gearRecycle.amount >
                                      0);
    LoadUpgradeButton();
}

void ModalGearDetail::LoadUpgradeButton() {
    const GearService& service = PlayerService::GearService();
    GearType gearType = _gear->GearType;
    bool isCap = service.IsGearCap(_gear->GetGearRarityInfo(), gearType);
    bool isLimit = service.IsLimitBreak(gearType);
    maxMark->SetActive(isCap);
    price->SetActive(!isCap);
    upgradeBtn->GetObject().SetActive(!isCap && !isLimit);
    limitBreakBtn->GetObject().SetActive(!isCap && isLimit);
    MoneyType moneyType = PriceType();
    int cost = isLimit ? service.CalculateBlueprintRequiredAmountByGearType(gearType)
                       : service.GetUpgradeCostByGearType(gearType);
    int owned = PlayerService::MoneyService().GetMoney(moneyType);
    moneyIcon->sprite = LoadSpriteService::LoadMoneySprite(moneyType);
    amountText->SetText(fmt::format("{}/{}", owned, cost));
    amountText->SetRole(owned >= cost ? ColorRole::light : ColorRole::down);
    BaseButtonUI& button = isLimit ? *limitBreakBtn : *upgradeBtn;
    button.SetSprite(owned >= cost);
    button.SetNoti(owned >= cost);
}

void ModalGearDetail::OnUpgradeClicked() {
    if (Single<LateTaps>().IsTapLate()) return;
    PlayerService::GearService().UpgradeGear(_gear->GearType, [this](bool) {
        Load();
        // The button for the limit has replaced the one under the finger.
        if (PlayerService::GearService().IsLimitBreak(_gear->GearType)) Single<LateTaps>().Begin();
    });
}

void ModalGearDetail::OnLimitBreakClicked() {
    if (Single<LateTaps>().IsTapLate()) return;
    GearService& service = PlayerService::GearService();
    service.LimitBreak(_gear->GearType, [this](bool isDone) {
        if (!isDone) return;
        Load();
        Single<LateTaps>().Begin();  // the button for the next level is back
    });
    if (service.IsLimitBreak(_gear->GearType)) service.CheckCanLimitBreak(_gear->GearType);
}
