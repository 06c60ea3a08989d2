#include "battle/fighters/mode/battle_messages.h"
#include "battle/fighters/mode/manager_mode_base.h"
#include "core/assets/load_sprite_service.h"
#include "engine/template.h"
#include "modes/bag/item_grid_mode_special.h"
#include "tests/modes/campaign/played_stage.h"

namespace {

constexpr int CLEAVER = 2;

// The bag of dungeons and towers, in the first wave of a stage.
class SpecialBag : public PlayedStage {
public:
    SpecialBag() {
        PlayUntilPacking();
        Object& screen = *PlayedGame::Find("screen_campaign");
        bag = Instantiate(*Single<Templates>().Find("bag_mode_special"), &screen).Find<ItemGridModeSpecial>();
        bag->InitializeGridSpecialMode({3, 3});
    }
    int ClosedPockets() const {
        const Sprite* pocket =
            LoadSpriteService::LoadSprite("101_pocket", PathConstants::SIGBAG_SPRITE_ATLAS);
        auto isClosed = [pocket](const auto& cell) {
            return cell->IsActive() && cell->template Find<SpriteView>()->sprite == pocket;
        };
        return static_cast<int>(std::ranges::count_if(bag->_rootSpawnCell->Children(), isClosed));
    }

    ItemGridModeSpecial* bag;
};

TEST_F(SpecialBag, StaysEmptyAndOpenWithoutRoomForItsWeapon) {
    EXPECT_FALSE(bag->SpawnItemConfig(CLEAVER, 1, {5, 0}));
    EXPECT_EQ(ClosedPockets(), 0);
    EXPECT_TRUE(bag->WeaponsInBag().empty());
}

TEST_F(SpecialBag, FightsWithOneWeaponThatCannotBeMoved) {
    ASSERT_TRUE(bag->SpawnItemConfig(CLEAVER, 1, {0, 0}));
    game.Pass(0.2);
    EXPECT_EQ(ClosedPockets(), 7);
    const InventoryItem& weapon = *bag->WeaponsInBag().front();
    EXPECT_EQ(weapon.currentPos, (std::vector<GridCell>{{1, 1}, {1, 2}}));
    Vector2 place = weapon.GetObject().WorldPosition();
    Drag(place, place + Vector2{-120, 0});
    UIService::CloseAllModals();  // the drag has only opened the description of the weapon
    game.Pass(1);
    EXPECT_EQ(weapon.GetObject().WorldPosition(), place);
    EXPECT_TRUE(weapon.isInGrid);

    size_t weapons = 0;
    ISubscription handing = WorldMessenger::Sub<GameplayScope, PlayGameMessage>(
        [&](const PlayGameMessage& message) { weapons = message.weapons.size(); });
    bag->PlayGame();
    EXPECT_EQ(weapons, 1);
    const ManagerModeBase& mode = *ManagerModeBase::instance();
    ASSERT_TRUE(game.PassUntil([&] { return !mode.enemies.empty(); }));
    const Handle<CharacterBridge> first = mode.enemies.begin()->second;
    EXPECT_TRUE(game.PassUntil([&] { return !first || first->CharacterStatsBridge->IsDead(); }, 30));
    EXPECT_EQ(log.Text(), "");
}

}
