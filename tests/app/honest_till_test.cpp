#include "core/text/gear_utils.h"
#include "economy/money/money_service.h"
#include "engine/tables.h"
#include "growth/gear/billet_service.h"
#include "growth/gear/gear_service.h"
#include "growth/heroes/hero_service.h"
#include "growth/pets/pet_service.h"
#include "growth/relics/relic_service.h"
#include "growth/skills/skill_service.h"
#include "modes/campaign/run/campaign_service.h"
#include "tests/app/played_game.h"
#include "tests/captured_log.h"
#include "tests/test.h"
#include "windows/sheets/sheet_main_menu_controller.h"

namespace {

constexpr std::array GEAR_SLOTS = {GearType::helmet, GearType::armor, GearType::charm, GearType::spell_book};

// Calculates the price of everything that the player owns.
class Receipt {
public:
    Receipt() {
        AddSkills();
        AddHeroes();
        for (GearType slot : GEAR_SLOTS) AddGearLevels(slot);
        AddRelics();
        AddPets();
    }
    static constexpr std::array CURRENCIES = {MoneyType::death_coin,
                                              MoneyType::exp_shard,
                                              MoneyType::enhance_stone,
                                              MoneyType::blueprint_helmet,
                                              MoneyType::blueprint_armor,
                                              MoneyType::blueprint_charm,
                                              MoneyType::blueprint_spell_book,
                                              MoneyType::relic,
                                              MoneyType::egg,
                                              MoneyType::pet_food,
                                              MoneyType::spirit_stone};
    // Returns the money spent and the money left, together.
    std::map<MoneyType, int> Total() const {
        std::map<MoneyType, int> total;
        for (MoneyType money : CURRENCIES) {
            auto paid = _paid.find(money);
            total[money] =
                PlayerService::MoneyService().GetMoney(money) + (paid == _paid.end() ? 0 : paid->second);
        }
        return total;
    }

private:
    template <class Table>
    static const Table& Load() {
        return Single<Tables>().Load<Table>();
    }
    void AddSkills() {
        const auto& table = Load<SkillConfigData>();
        int perRank = 3 * table.skillUpgradeCsv.upgradePerStat;
        for (int bought = 0; bought < PlayerService::SkillService().GetSkillExp(); ++bought) {
            auto rank = static_cast<PlayerRank>(bought / perRank);
            _paid[MoneyType::death_coin] += table.GetSkillConfigByPlayerRank(rank).upgradeCost;
        }
    }
    void AddHeroes() {
        const HeroService& heroes = PlayerService::HeroService();
        for (int hero : heroes.GetAllHeroesConfig()) {
            for (int level = 1; level <= heroes.GetLevel(hero); ++level) {
                _paid[MoneyType::death_coin] += 10 * level;
                _paid[MoneyType::exp_shard] += 2 * level;
            }
            const HeroUnlockConditionCsv* price = heroes.GetHeroUnlockCondition(hero);
            if (price && heroes.IsOwnedHero(hero)) _paid[price->spentMoneyType] += price->spentQuantity;
        }
    }
    void AddGearLevels(GearType slot) {
        const GearService& gear = PlayerService::GearService();
        for (int level = 0; level < gear.GetGearLevel(slot); ++level) {
            _paid[MoneyType::enhance_stone] += 15 + 5 * level;
        }
        for (const GearBlueprintCostCsv& row : Load<GearConfigData>().gearBlueprintCostConfig) {
            if (row.blueprintLevel > gear.GetLimitBreak(slot)) continue;
            _paid[GearUtils::GetMoneyTypeByGearType(slot)] += row.blueprintCost;
        }
    }
    void AddRelics() {
        const auto& table = Load<RelicConfigData>();
        for (const RelicUnlockCostCsv& found : table.relicUnlockCostMap) {
            if (!PlayerService::RelicService().IsOwnedRelic(found.relicId)) continue;
            _paid[MoneyType::relic] += found.cost;
            for (int level = 2; level <= PlayerService::RelicService().GetRelicLevel(found.relicId);
                 ++level) {
                _paid[MoneyType::relic] += table.GetRelicEnhanceCost(found.relicId, level);
            }
        }
    }

    void AddPets() {
        const PetService& pets = PlayerService::PetService();
        for (const PlayerPet* pet : pets.GetPetsOwned()) {
            _paid[MoneyType::egg] += 1 + pet->Number;
            for (int level = 1; level < pet->PetLevel; ++level) {
                const PetLevelConfigCsv& price = pets.GetUpgradeConfigCsv(pet->PetId, level);
                _paid[MoneyType::egg] += price.fragmentRequire;
                _paid[MoneyType::pet_food] += price.petFoodRequire;
            }
        }
        // The first video gives five eggs, the second six, and so on, at most fifteen.
        for (int video = 0; video < pets.GetPlayerPetSummon().SummonPetAdCount; ++video) {
            _paid[MoneyType::egg] -= std::min(5 + video, 15);
        }
        _paid[MoneyType::spirit_stone] += pets.CurrentSpiritStoneSpent();
        for (int level = 1; level < pets.CurrentBuildLevel(); ++level) {
            _paid[MoneyType::spirit_stone] += pets.GetBuildRarityRateByLevel(level).spiritStoneToLevelUp;
        }
    }

    std::map<MoneyType, int> _paid;
};

// Returns the worth in common pieces. Three equal pieces make one of the next rarity, up to legendary. Above
// that, a rarity is worth four times the one before, and each step costs one more plain piece or ingot.
int WorthOf(GearRarity rarity, int step) {
    constexpr std::array worth = {1, 3, 9, 27, 108, 432, 1728};
    return worth.at(static_cast<size_t>(rarity)) * (step + 1);
}
int GearWorth() {
    int worth = 0;
    for (const OwnedGear& gear : PlayerService::GearService().GetOwnedGears()) {
        worth += WorthOf(gear->GearRarity, gear->GearRarityValue);
    }
    for (const PlayerBillet& billet : PlayerService::BilletService().GetOwnedBillets()) {
        worth += WorthOf(billet.BilletRarity, 0) * billet.BilletAmount;
    }
    return worth;
}
bool IsWornGearOwned() {
    const GearService& service = PlayerService::GearService();
    return std::ranges::all_of(GEAR_SLOTS, [&](GearType slot) {
        OwnedGear worn = service.GetEquippedGear(slot);
        GearService::Gears owned = service.GetOwnedGears(slot);
        return !worn || std::ranges::count(owned, worn) == 1;
    });
}

bool IsEachPetInOneSlot() {
    std::vector<const PlayerPet*> pets = PlayerService::PetService().GetPetsEquipped();
    return std::set(pets.begin(), pets.end()).size() == pets.size();
}

// A rich player with restless fingers: taps twice within a frame, taps beside windows and goes back. Now and
// then the power fails.
class RestlessBuyer {
public:
    explicit RestlessBuyer(int seed) : _random(seed) {
        Start(_folder->path);
        PlayerService::CampaignService().CheatLevelMaxCampaign(40);
        constexpr double untilAllHaveFlown = 120;
        _game->Pass(untilAllHaveFlown);
        for (MoneyType money : Receipt::CURRENCIES) PlayerService::MoneyService().SetMoney(money, 2'000'000);
        for (int piece = 0; piece < 120; ++piece) {
            auto rarity = static_cast<GearRarity>(_random.Range(0, 5));
            int step = _random.Range(0, PlayerService::GearService().GetRarityCap(rarity) + 1);
            PlayerService::GearService().EarnGear(1 + piece % 2, rarity, step, GEAR_SLOTS[piece % 4]);
        }
        PlayerService::GearService().QuickEquip();
        PlayerService::PetService().GetSummonPets(60);
    }

    void Act() {
        int choice = _random.Range(0, 100);
        if (IsInShop()) {
            OpenTab();  // the receipt does not know what is free in the shop
        } else if (choice < 80) {
            TapButton();
        } else if (choice < 83) {
            Note("beside");
            _game->TapAt({20, 1700});
        } else if (choice < 85) {
            Note("back");
            _game->PressBack();
        } else if (choice < 99) {
            Open();
        } else {
            FailPower();
        }
        _game->Pass(_random.Range(0, 3) == 0 ? 0.8 : 0.1);
    }
    std::string LastActs() const { return fmt::format("{}", fmt::join(_acts, ", ")); }

private:
    // The game opens the shop when money is missing.
    static bool IsInShop() {
        const auto* bar = Single<Scene>().Root().FindInChildren<SheetMainMenuController>();
        return bar->IsSheetTypeInActive(SheetType::sheet_shop);
    }
    void Start(const std::string& folder) {
        _game = std::make_unique<PlayedGame>(folder);
        EXPECT_TRUE(_game->PassUntilMainScreen());
        _game->Pass(1);
        OpenTab();
    }
    // Restarts the game from the files as they are now. Later writes of the running game are lost.
    void FailPower() {
        Note("power fails");
        auto copy = std::make_unique<TemporaryFolder>();
        std::filesystem::copy(_folder->path, copy->path, std::filesystem::copy_options::recursive);
        _game.reset();
        _folder = std::move(copy);
        Start(_folder->path);
    }
    void TapButton() {
        std::vector<Vector2> buttons;
        Handle<WindowView> window = _game->OpenWindow();
        PlayedGame::AddButtons(window ? window->GetObject() : *PlayedGame::Find(_tab), buttons);
        if (buttons.empty()) return;
        // Two of three taps hit the same place as the tap before.
        if (_random.Range(0, 3) == 0) _place = buttons[_random.Range(0, static_cast<int>(buttons.size()))];
        bool isTwice = _random.Range(0, 3) == 0;
        Note(fmt::format("{}{:.0f} {:.0f}", isTwice ? "twice " : "", _place.x, _place.y));
        if (isTwice) {
            _game->Touch(InputEvent::Kind::PointerDown, _place);
            _game->Touch(InputEvent::Kind::PointerUp, _place);
        }
        _game->TapAt(_place);
    }
    void OpenTab() {
        static constexpr std::array tabs = {SheetType::sheet_skill, SheetType::sheet_change_hero,
                                            SheetType::sheet_equipment};
        SheetType tab = tabs[_random.Range(0, static_cast<int>(tabs.size()))];
        _tab = ToText(tab);
        Note(_tab);
        WorldMessenger::Pub(GoToMainMenuSheetMessage{tab});
        _game->Pass(0.5);
    }
    void Open() {
        if (_game->OpenWindow()) return;
        if (_random.Range(0, 3) == 0) return OpenTab();
        const int pet = _random.Range(1, 5);
        const auto slot = static_cast<GearType>(_random.Range(0, 4));
        std::vector<std::pair<ModalType, Args>> windows = {
            {ModalType::modal_relic, {}},
            {ModalType::modal_relic_detail, Args(RelicType::r1)},
            {ModalType::modal_gear_combine, {}},
            {ModalType::modal_character_upgrade, Args(101)},
            {ModalType::modal_pet, Args(SheetType::sheet_pet_list)},
            {ModalType::modal_pet, Args(SheetType::sheet_pet_summon)},
        };
        if (PlayerService::PetService().IsHasPet(pet)) {
            windows.emplace_back(ModalType::modal_pet_detail, Args(pet));
            windows.emplace_back(ModalType::modal_pet_build, Args(pet));
        }
        if (OwnedGear worn = PlayerService::GearService().GetEquippedGear(slot)) {
            windows.emplace_back(ModalType::modal_gear_detail, Args(worn));
            windows.emplace_back(ModalType::modal_gear_recycle, Args(worn));
        }
        const auto& [window, args] = windows[_random.Range(0, static_cast<int>(windows.size()))];
        Note(ToText(window));
        UIService::OpenModalAsync(window, args).Forget();
    }
    void Note(std::string act) {
        constexpr size_t remembered = 12;
        _acts.push_back(std::move(act));
        if (_acts.size() > remembered) _acts.pop_front();
    }

    Random _random;
    std::unique_ptr<TemporaryFolder> _folder = std::make_unique<TemporaryFolder>();
    std::unique_ptr<PlayedGame> _game;
    std::string _tab;
    Vector2 _place;
    std::deque<std::string> _acts;
};

class HonestTill : public testing::TestWithParam<int> {};

// ACTS=10000 ./test HonestTill taps longer.
TEST_P(HonestTill, EverythingIsPaidForOnce) {
    const char* wanted = std::getenv("ACTS");
    const int acts = wanted ? std::atoi(wanted) : 250;
    CapturedLog log;
    RestlessBuyer buyer(GetParam());
    const std::map<MoneyType, int> money = Receipt().Total();
    const int worth = GearWorth();
    for (int act = 0; act < acts; ++act) {
        buyer.Act();
        ASSERT_EQ(Receipt().Total(), money) << buyer.LastActs();
        ASSERT_EQ(GearWorth(), worth) << buyer.LastActs();
        ASSERT_TRUE(IsWornGearOwned()) << buyer.LastActs();
        ASSERT_TRUE(IsEachPetInOneSlot()) << buyer.LastActs();
        ASSERT_EQ(log.Text(), "") << buyer.LastActs();
    }
    EXPECT_GT(PlayerService::SkillService().GetSkillExp(), 0);
}

INSTANTIATE_TEST_SUITE_P(Seeds, HonestTill, testing::Range(1, 5));

}
