#include "app/developer/cheat_goods.h"

#include "app/developer/enum_options.h"
#include "economy/money/money_service.h"
#include "growth/gear/billet_service.h"
#include "growth/gear/gear_service.h"
#include "growth/skills/sheet_skill_ui.h"
#include "growth/skills/skill_service.h"

// ---- money ----

void CheatMoney::Created() {
    MoneyService& money = PlayerService::MoneyService();
    OfferValues(*dropDown, MoneyType::gold);
    addMoneyBtn->onClick.Listen(*this, [this, &money] {
        if (std::optional<int> amount = NeedNumber(*idInput)) {
            money.SetMoney(ChosenValue<MoneyType>(*dropDown), *amount);
        }
    });
    subMoneyBtn->onClick.Listen(*this, [this, &money] {
        if (std::optional<int> amount = NeedNumber(*idInput)) {
            money.SubMoney(ChosenValue<MoneyType>(*dropDown), *amount, SpendSource::cheat, "", true);
        }
    });
}

// ---- skills ----

void CheatSkill::Created() {
    OfferValues(*dropDown, StatType::attack_speed);
    OfferValues<PlayerRank>(*rankDropDown);
    setLevelBtn->onClick.Listen(*this, [this] {
        std::optional<int> level = NeedNumber(*idInput, "Level id wrong format int");
        if (level) Skills().CheatUpgradeSkill(ChosenValue<StatType>(*dropDown), *level);
    });
    setRankBtn->onClick.Listen(*this, [this] { SetRank(); });
}

void CheatSkill::SetRank() const {
    Skills().CheatRank(ChosenValue<PlayerRank>(*rankDropDown));
    // The sheet can be open behind the panel: it must show the new rank.
    auto* sheet = GetObject().InScene().FindAny<SheetSkillUI>(true);
    if (!sheet) return;
    sheet->milestones->Init();
    sheet->ReloadUI();
}

// ---- gear ----

void CheatGear::Created() {
    OfferValues(*gearTypeDropdown, GearType::helmet);
    OfferValues(*gearRarityDropdown, GearRarity::common);
    wrongId->SetActive(false);
    addBtn->onClick.Listen(*this, [this] { AddGear(); });
}

void CheatGear::AddGear() const {
    GearService& gears = PlayerService::GearService();
    int id = gearId->Number().value_or(-1), step = gearRarityValue->Number().value_or(-1);
    auto type = ChosenValue<GearType>(*gearTypeDropdown);
    auto rarity = ChosenValue<GearRarity>(*gearRarityDropdown);
    bool isKnown = std::ranges::any_of(
        gears.GetAllGears(), [&](const GearData& gear) { return gear.id == id && gear.gearType == type; });
    bool isRight = isKnown && step >= 0 && step <= gears.GetRarityCap(rarity);
    wrongId->SetActive(!isRight);
    if (isRight) gears.EarnGear(id, rarity, step, type);
}

// ---- ingots ----

void CheatBillet::Created() {
    OfferValues(*billetTypeDropdown, GearType::helmet);
    OfferValues(*billetRarityDropdown, GearRarity::legendary);
    addBtn->onClick.Listen(*this, [this] { AddBillets(); });
}

void CheatBillet::AddBillets() const {
    BilletService& billets = PlayerService::BilletService();
    auto type = ChosenValue<GearType>(*billetTypeDropdown);
    auto rarity = ChosenValue<GearRarity>(*billetRarityDropdown);
    int amount = billetAmount->Number().value_or(0);
    if (amount > 0) billets.EarnBillet(rarity, type, amount);
    if (amount < 0) billets.RemoveBillet(rarity, type, -amount);
    WorldMessenger::Pub(RecycleGearMessage());
}
