#include "base/random.h"
#include "battle/fighters/arms/damage_zones.h"
#include "battle/fighters/arms/weapon_effect.h"
#include "battle/fighters/mode/gameplay_mode_controller.h"
#include "battle/fighters/mode/manager_mode_base.h"
#include "battle/fighters/shots/enemy_bullet.h"
#include "battle/fighters/shots/player_bullet.h"
#include "engine/frame_loop.h"
#include "modes/campaign/run/campaign_service.h"
#include "tests/modes/campaign/played_stage.h"

namespace {

// Drags, taps and fights at random.
class RestlessFights : public PlayedStage, public testing::WithParamInterface<int> {
public:
    void Act() {
        int choice = random.Range(0, 100);
        std::vector<InventoryItem*> items = Bag().GetWeaponUnused();
        items.insert(items.end(), Bag().WeaponsInBag().begin(), Bag().WeaponsInBag().end());
        if (choice < 60 && !items.empty()) {
            const InventoryItem* item = items[random.Range(0, static_cast<int>(items.size()))];
            Drag(item->GetObject().WorldPosition(), random.Range(0, 4) == 0 ? AnyPlace() : InTheBag());
        } else if (choice < 70) {
            Drag(AnyPlace(), AnyPlace());
        } else if (choice < 80) {
            game.TapAt(AnyPlace());
        } else if (choice < 88) {
            game.Tap("screen_campaign/battle");
        } else {
            game.Pass(random.Range(0.1f, 4.0f));
        }
    }
    Vector2 AnyPlace() { return {random.Range(0.0f, Screen::WIDTH), random.Range(0.0f, Screen::SHORTEST)}; }
    Vector2 InTheBag() {
        return Bag()._rootSpawnItem->World().Apply(
            {random.Range(-360.0f, 360.0f), random.Range(-240.0f, 240.0f)});
    }
    // Taps the buttons of open windows, whatever they do.
    void AnswerWindows() {
        for (int touch = 0; touch < 50 && IsInBattle(); ++touch) {
            Handle<WindowView> window = game.OpenWindow();
            if (!window || window->Key() == "screen_campaign") return;
            std::vector<Vector2> buttons;
            PlayedGame::AddButtons(window->GetObject(), buttons);
            if (buttons.empty()) {
                game.PressBack();
            } else {
                game.TapAt(buttons[random.Range(0, static_cast<int>(buttons.size()))]);
            }
            game.Pass(0.3);
        }
    }
    static bool IsInBattle() {
        return Single<GameplayModeController>().IsOpen() && PlayedGame::Find("screen_campaign");
    }

    static void ExpectSoundFighters() {
        const ManagerModeBase* mode = ManagerModeBase::instance();
        if (!mode || !mode->Player) return;
        auto isSound = [](const CharacterBridge& fighter) {
            return !fighter.IsReportedDead() || fighter.CharacterStatsBridge->IsDead();
        };
        EXPECT_TRUE(isSound(*mode->Player));
        for (const auto& [id, enemy] : mode->enemies) EXPECT_FALSE(enemy->IsReportedDead()) << enemy->Id;
    }

    template <class Part>
    static void ExpectNone() {
        for (const Part* part : Single<Scene>().Root().FindAll<Part>()) {
            EXPECT_FALSE(part->GetObject().IsActive()) << part->GetObject().Name();
        }
    }

    Random random{static_cast<uint64_t>(GetParam())};
};

TEST_P(RestlessFights, KeepEverythingInItsPlace) {
    constexpr int acts = 250;
    Single<Random>().Seed(static_cast<uint64_t>(GetParam()));
    CampaignService& campaign = PlayerService::CampaignService();
    campaign.CheatLevelMaxCampaign(3);
    campaign.SetCurrentLevel(3);
    PlayUntilPacking();
    for (int act = 0; act < acts && IsInBattle(); ++act) {
        SCOPED_TRACE(act);
        Act();
        AnswerWindows();
        if (!IsInBattle()) break;
        ExpectOrder();
        ExpectSoundFighters();
        ASSERT_FALSE(HasFailure());
    }
    ASSERT_TRUE(game.LeaveWindows());
    EXPECT_TRUE(game.PassUntil(PlayedGame::CanTouchMainScreen, 120));  // icons of new features fly first
    game.Pass(4);
    EXPECT_FALSE(Single<GameplayModeController>().IsOpen());
    EXPECT_EQ(Single<FrameLoop>().TimeScale(), 1);
    ExpectNone<CharacterBridge>();
    ExpectNone<BaseWeapon>();
    ExpectNone<PlayerBullet>();
    ExpectNone<EnemyBullet>();
    ExpectNone<DamageZone>();
    ExpectNone<WeaponEffect>();
    ExpectNone<InventoryItem>();
    EXPECT_EQ(log.Text(), "");
}

INSTANTIATE_TEST_SUITE_P(Seeds, RestlessFights, testing::Range(1, 1 + TriesOr(4)));

}
