#include "battle/fighters/mode/gameplay_mode_controller.h"
#include "battle/fighters/mode/manager_mode_base.h"
#include "growth/pets/pet_service.h"
#include "tests/app/taps.h"

namespace {

using enum MoneyType;

// A button that can lie below rewards or below a result.
struct Below {
    std::string name;
    std::string button;
    MoneyType price;
    std::function<void(PlayedGame&)> open;        // shows the button
    std::function<void(PlayedGame&)> cover = {};  // otherwise the first tap on the button does it

    friend void PrintTo(const Below& below, std::ostream* out) { *out << below.name; }
};

class TapsOnRewardsTest : public Taps, public testing::WithParamInterface<Below> {
public:
    TapsOnRewardsTest() : Taps(30) { PlayerService::MoneyService().SetMoney(gem, 9000); }

    void Tap() {
        game.TapAt(_place);
        game.Pass(0.25);
    }
    // Whether a tap reaches the button, or the one that has replaced it.
    bool IsFree() const {
        const Object* button = PlayedGame::Find(GetParam().button);
        const TouchTarget* target = Single<Touches>().FindTarget(_place);
        return button && target && target->GetObject().IsInside(*button->Parent());
    }

    Vector2 _place;
};

TEST_P(TapsOnRewardsTest, CostOnlyKeysAndEggsBelow) {
    const Below& below = GetParam();
    bool isCheap = below.price == gold_key || below.price == egg;  // players use them up in a hurry
    below.open(game);
    _place = PlaceOf(below.button);
    below.cover ? below.cover(game) : Tap();
    ASSERT_TRUE(game.PassUntil([this] { return !IsFree(); }));
    for (int tap = 0; tap < 100 && !IsFree(); ++tap) Tap();
    ASSERT_TRUE(IsFree());
    int before = Money(below.price);
    for (int tap = 0; tap < 8; ++tap) Tap();
    EXPECT_EQ(Money(below.price) < before, isCheap);
    game.Pass(1);
    Tap();
    EXPECT_TRUE(game.PassUntil([&] { return Money(below.price) < before; })) << "the player has seen it";
}

auto Shop(MoneyType key, int keys) {
    return [=](PlayedGame& game) {
        PlayerService::MoneyService().SetMoney(key, keys);
        WorldMessenger::Pub(GoToShopSheetMessage{SheetType::sheet_shop, ShopTarget::GEAR});
        game.Pass(2);
    };
}
auto Pets(int eggs) {
    return [=](PlayedGame& game) {
        PlayerService::MoneyService().SetMoney(egg, eggs);
        UIService::OpenModalAsync(ModalType::modal_pet, Args(SheetType::sheet_pet_summon)).Forget();
        game.Pass(1.5);
    };
}
void PetsAgain(PlayedGame& game) {
    PlayerService::PetService().UpdateSkipAnimation(true);
    Pets(30)(game);
    game.Tap("sheet_pet_summon/summon_15/body");
    game.Pass(4);
}
auto Window(ModalType window) {
    return [=](PlayedGame& game) {
        UIService::OpenModalAsync(window).Forget();
        game.Pass(1.5);
    };
}
void Reward(PlayedGame&) { UIService::ShowReward({ResourceType::money, ToNumber(death_coin), 1}); }

void Tower(PlayedGame& game) {
    PlayerService::MoneyService().SetMoney(tower_ticket, 5);
    Window(ModalType::modal_challenge)(game);
    game.Tap("modal_challenge/tower");
    game.Pass(2);
}
void Defeat(PlayedGame& game) {
    game.Tap("activity_tower/start");
    game.PassUntil([] { return Single<GameplayModeController>().IsFight(); });
    ManagerModeBase::instance()->CheatHeroDead();
    game.PassUntil([] { return IsShown("activity_lose_tower"); });
}

INSTANTIATE_TEST_SUITE_P(
    Buttons, TapsOnRewardsTest,
    testing::Values(Below{"SpecialChest", "special_chest/open_10", gem, Shop(special_key, 10)},
                    Below{"GoldChest", "gold/open", gem, Shop(gold_key, 1)},
                    Below{"Keys", "gold/open", gold_key, Shop(gold_key, 100)},
                    Below{"Pets", "sheet_pet_summon/summon_15/body", gem, Pets(15)},
                    Below{"Eggs", "sheet_pet_summon/summon_15/body", egg, Pets(100)},
                    Below{"ManyPets", "sheet_pet_summon/summon_35/body", gem, Pets(35)},
                    Below{"PetsAgain", "modal_show_summon_pet_rewards/summon_again", gem, PetsAgain},
                    Below{"Energy", "modal_energy/gems/claim", gem, Window(ModalType::modal_energy)},
                    Below{"Exploration", "modal_explore/start", energy, Window(ModalType::modal_explore),
                          Reward},
                    Below{"Battle", "sheet_campaign/play", energy, [](PlayedGame&) {}, Reward},
                    Below{"Tower", "activity_tower/start", tower_ticket, Tower, Defeat}),
    [](const auto& info) { return info.param.name; });

}
