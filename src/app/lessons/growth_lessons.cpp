#include "app/lessons/lesson_places.h"
#include "growth/gear/gear_service.h"
#include "growth/gear/modal_gear_detail.h"
#include "growth/gear/sheet_equipment.h"
#include "growth/gear/sheet_gear_ui.h"
#include "growth/heroes/modal_player_upgrade.h"
#include "growth/heroes/sheet_change_hero.h"
#include "growth/pets/pet_service.h"
#include "growth/pets/windows/sheet_pet_summon.h"
#include "growth/relics/modal_relic_new_unlock.h"
#include "growth/relics/modal_relic_ui.h"
#include "growth/skills/sheet_skill_ui.h"
#include "growth/skills/skill_service.h"
#include "growth/traits/sheet_trait_ui.h"
#include "lobby/shop/tabs/sheet_shop.h"
#include "player/tracking/firebase_tracker.h"
#include "windows/service/modal_turn.h"

// The lessons about everything that makes the hero stronger. If the player cannot pay for the first one, the
// lesson grants what is missing.

namespace {

using Row = LessonKind::Row;
using Places = LessonPlaces;
using enum SheetType;
using enum ModalType;
using enum TutorialHandDirection;

// Finds a target in a window. If the player has closed the window, the target is the way back to it.
auto InOrBackTo(ModalType window, std::function<Aim(Row)> find, std::function<Aim(Row)> way) {
    return [=](Row row) { return Places::IsOpen(window)(row) ? find(row) : way(row); };
}

// ---- skills and heroes ----

bool HasSkill() { return !PlayerService::SkillService().IsSkillOwnedEmpty(); }

void BuySkill() {
    const auto* skills = dynamic_cast<const SheetSkillUI*>(Places::Bar()->sheetContainer->ActiveSheet());
    if (!skills) return;
    skills->slots.front()->Upgrade();
    FirebaseTracker::LogTutorial(17, "upgrade_stats_2");
}

bool HasHeroLevel() {
    const HeroService& heroes = PlayerService::HeroService();
    return heroes.GetLevel(heroes.GetHeroEquipped()) > 0;
}

// ---- gear ----

bool HasGear() { return PlayerService::GearService().HadGear(); }
bool WearsGear() { return PlayerService::GearService().WearsGear(); }

SheetShopChest* Chests() {
    if (!Places::IsShown(sheet_shop)) return nullptr;
    const Object& shop = Places::Bar()->sheetContainer->ActiveSheet()->GetObject();
    auto* chests = shop.FindInChildren<SheetShopChest>();
    return chests && chests->GetObject().IsActive() ? chests : nullptr;
}

Aim SilverChest(Row) {
    if (!Places::IsShown(sheet_shop)) return Places::Tab(sheet_shop);
    const SheetShopChest* chests = Chests();
    return chests ? Aim{.target = &chests->ChestSliverPos(), .hand = &chests->BtnChestSliver()} : Aim();
}

void GiveKey(Row, const std::function<void()>&) {
    if (!HasGear()) RaiseMoney(MoneyType::silver_key, 1);
    if (SheetShopChest* chests = Chests()) chests->ScrollToGear().Forget();
}

Aim FirstGear(const SheetEquipment& sheet) {
    const auto* gear = sheet.GetObject().FindInChildren<SheetGearUI>();
    return {gear ? gear->PosItemTut() : nullptr, true};
}

// ---- relics and pets ----

bool HasRelic() { return PlayerService::RelicService().IsHadRelic(); }

Aim FindRelic(const ModalRelicUI& relics) {
    return {.target = relics.PosBtnFind(), .money = &*relics.moneyTrait};
}

void EquipRelic() {
    auto* relic = UIService::GetModal<ModalRelicNewUnlock>(modal_relic_new_unlocked);
    if (relic) relic->EquipTutorial().Forget();
    OpenModalInTurn(modal_relic_instruction).Forget();
}

void GiveEggs(Row, const std::function<void()>&) {
    int price = PlayerService::PetService().GetPriceInfoBySummonType(SummonType::SummonX15).eggRequire;
    MoneyService& money = PlayerService::MoneyService();
    if (money.GetMoney(MoneyType::egg) < price) money.AddMoney(MoneyType::egg, price, true);
}

Aim FirstSummon(const ModalPetUI& pets) {
    const auto* summon = dynamic_cast<const SheetPetSummon*>(pets.ActiveSheet());
    return {summon ? summon->BtnSummonX15Pet() : nullptr};
}

void OpenPets() { UIService::OpenModalAsync(modal_pet, Args(sheet_pet_summon)).Forget(); }

void SummonPets() {
    const auto* pets = UIService::GetModal<ModalPetUI>(modal_pet);
    if (!pets) return OpenPets();
    if (Handle<const UiRect> summon = FirstSummon(*pets).target) {
        summon->GetObject().FindInChildren<Button>()->Click({});
    }
}

// ---- traits ----

bool HasTrait() { return !PlayerService::TraitService().IsEmptyTrait(); }

// Finds a target among the traits, which are a tab beside the skills.
auto InTraits(Aim (*find)(const SheetTraitUI& traits)) {
    return [=](Row) {
        if (!Places::IsShown(sheet_skill)) return Places::Tab(sheet_skill);
        const Object& skills = Places::Bar()->sheetContainer->ActiveSheet()->GetObject();
        const auto* traits = skills.FindInChildren<SheetTraitUI>();
        return traits && traits->GetObject().IsActive() ? find(*traits) : Aim();
    };
}

Aim RollTraits(const SheetTraitUI& traits) {
    return {.target = traits.PosBtnChange(), .money = &*traits.moneyTrait};
}
Aim Rarity(const SheetTraitUI& traits) {
    const TraitRowUI* first = traits.GetTraitRowTut();
    return first ? Aim{.target = Places::Of(*first), .hand = first->PosIconRarity()} : Aim();
}
Aim Padlock(const SheetTraitUI& traits) {
    const TraitRowUI* first = traits.GetTraitRowTut();
    return first ? Aim{.target = Places::Of(*first), .hand = &*first->posIconLock} : Aim();
}
Aim Peoples(const SheetTraitUI& traits) {
    return {.target = &*traits.posShowSynergyEffect, .hand = traits.PosBtnSynergy()};
}

// ---- kinds of rows ----

void AddSkillsAndHeroes(LessonKinds& kinds) {
    using enum TutorialType;
    kinds[upgrade_skill] = {
        .aim = Places::In(
            sheet_skill, +[](const SheetSkillUI& sheet) { return Aim{sheet.PosSkillTut()}; }),
        .isKnown = HasSkill,
        .begin = [](Row, const auto&) { FirebaseTracker::LogTutorial(16, "upgrade_stats_1"); },
        .press = BuySkill,
        .board = BoardPosition::top,
        .joy = 2};
    kinds[open_hero_enhance] = {
        .aim = Places::In(
            sheet_change_hero,
            +[](const SheetChangeHero& heroes) { return Places::Way(*heroes.upgradeBtn); }),
        .isDone = Places::IsOpen(modal_character_upgrade),
        .text = "tutorial_open_hero_enhance",
        .hand = left_down,
        .board = BoardPosition::bottom};
    kinds[enhance_hero] = {.aim = Places::In(
                               modal_character_upgrade,
                               +[](const ModalPlayerUpgrade& ladder) { return Aim{ladder.GetPosTut()}; }),
                           .isKnown = HasHeroLevel,
                           .hand = left_up,
                           .canPass = true};
}

void AddGear(LessonKinds& kinds) {
    using enum TutorialType;
    kinds[open_chest_sliver] = {.aim = SilverChest,
                                .isKnown = HasGear,
                                .begin = GiveKey,
                                .press = [] { PlayerService::ShopService().OpenChestTutorial({}); },
                                .text = "tutorial_gear_1",
                                .hand = right_up,
                                .board = BoardPosition::top};
    auto toGear = Places::In(sheet_equipment, FirstGear);
    auto equip =
        Places::In(modal_gear_detail, +[](const ModalGearDetail& gear) { return Aim{gear.PosEquipBtn()}; });
    kinds[click_item_gear] = {
        .aim = toGear, .isDone = Places::IsOpen(modal_gear_detail), .isKnown = WearsGear};
    kinds[equip_gear] = {.aim = InOrBackTo(modal_gear_detail, equip, toGear), .isKnown = WearsGear};
}

void AddRelics(LessonKinds& kinds) {
    using enum TutorialType;
    constexpr int firstRelic = 10;
    auto inNewRelic = [](Aim (*find)(const ModalRelicNewUnlock&)) {
        return Places::In(modal_relic_new_unlocked, find);
    };
    auto toRelics = Places::In(
        sheet_equipment, +[](const SheetEquipment& sheet) { return Places::Way(*sheet.btnOpenRelic); });
    kinds[open_relic] = {.aim = toRelics, .isDone = Places::IsOpen(modal_relic)};
    kinds[find_relic] = {.aim = InOrBackTo(modal_relic, Places::In(modal_relic, FindRelic), toRelics),
                         .isKnown = HasRelic,
                         .begin =
                             [](Row, const auto&) {
                                 if (!HasRelic()) RaiseMoney(MoneyType::relic, firstRelic);
                             },
                         .text = "tutorial_relic_1"};
    kinds[relic_owned] = {.aim = inNewRelic([](const auto& relic) { return Aim{&*relic.posOwnerEffect}; }),
                          .text = "tutorial_relic_2",
                          .board = BoardPosition::top,
                          .canPass = true};
    kinds[relic_equip] = {.aim = inNewRelic([](const auto& relic) { return Aim{&*relic.posEquippedEffect}; }),
                          .text = "tutorial_relic_3",
                          .board = BoardPosition::top,
                          .canPass = true};
    kinds[relic_equip_click] = {.aim = inNewRelic([](const auto& relic) { return Aim{relic.PosEquip()}; }),
                                .press = EquipRelic,
                                .text = "tutorial_relic_4"};
}

void AddPetsAndTraits(LessonKinds& kinds) {
    using enum TutorialType;
    constexpr int firstTraits = 5;
    auto toPets = Places::In(
        sheet_equipment, +[](const SheetEquipment& sheet) { return Places::Way(*sheet.btnOpenPet); });
    kinds[open_pet_summon] = {
        .aim = toPets, .isDone = Places::IsOpen(modal_pet), .begin = GiveEggs, .press = OpenPets};
    kinds[click_summon_pet] = {.aim = InOrBackTo(modal_pet, Places::In(modal_pet, FirstSummon), toPets),
                               .isKnown = [] { return PlayerService::PetService().HasPet(); },
                               .press = SummonPets};
    kinds[change_trait] = {.aim = InTraits(RollTraits),
                           .isKnown = HasTrait,
                           .begin =
                               [](Row, const auto&) {
                                   if (!HasTrait()) RaiseMoney(MoneyType::trait, firstTraits);
                               },
                           .text = "tutorial_trait_1"};
    kinds[show_info_trait] = {.aim = InTraits(Rarity),
                              .press = [] {},
                              .text = "tutorial_trait_2",
                              .hand = right_up,
                              .board = BoardPosition::top,
                              .canPass = true};
    kinds[click_lock_trait] = {
        .aim = InTraits(Padlock), .text = "tutorial_trait_3", .hand = left_down, .canPass = true};
    kinds[show_synergy_trait] = {
        .aim = InTraits(Peoples), .press = [] {}, .text = "tutorial_trait_4", .canPass = true};
}

}

LessonKinds GrowthLessons() {
    LessonKinds kinds;
    AddSkillsAndHeroes(kinds);
    AddGear(kinds);
    AddRelics(kinds);
    AddPetsAndTraits(kinds);
    return kinds;
}
