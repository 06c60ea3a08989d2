#include "growth/collection/modal_info_item.h"
#include "tests/app/played_game.h"
#include "tests/test.h"

namespace {

constexpr int CLEAVER = 2, SHIELD = 7, HONEY = 9, HOOK = 15;

TEST(ModalInfoItem, ShowsTheValueAndTagsOfAWeaponAtEachLevel) {
    TemporaryFolder folder;
    PlayedGame game(folder.path);
    ASSERT_TRUE(game.PassUntilMainScreen());
    struct Case {
        int id, level, levelShow;
        std::string name, shownLevel, value;
        std::vector<std::string> tags;
        int open;  // levels without a lock
    };
    for (const Case& given : {Case{CLEAVER, 0, 0, "Cleaver", "Level 1", "8", {"Attack"}, 1},
                              Case{HOOK, 1, 1, "Hook", "Level 2", "26", {"Life Steal"}, 2},
                              Case{HONEY, 1, 1, "Honey", "Level 2", "5%", {"Heal"}, 2},
                              Case{SHIELD, -1, 2, "Shield", "Level 3", "48", {"Shield"}, 0}}) {
        SCOPED_TRACE(given.name);
        UIService::OpenModalAsync(ModalType::modal_info_item, Args(given.id, given.level, given.levelShow))
            .Forget();
        game.Pass(0.5);
        auto* window = UIService::GetModal<ModalInfoItem>(ModalType::modal_info_item);
        ASSERT_TRUE(window);
        EXPECT_EQ(window->txtnameWeapon->Text(), given.name);
        EXPECT_EQ(window->weaponLevelTxt->Text(), given.shownLevel);
        EXPECT_EQ(window->txtValue->Text(), given.value);
        std::vector<std::string> tags;
        for (const auto& tag : window->tagHolder->Children()) {
            if (tag->IsActive()) tags.push_back(tag->Find<TagInfoWeapon>()->txtInfoTag->Text());
        }
        EXPECT_EQ(tags, given.tags);
        auto isOpen = [](const auto& cell) { return !cell->lockObj->IsActive(); };
        EXPECT_EQ(std::ranges::count_if(window->_infoWeaponsUI, isOpen), given.open);
        game.PressBack();
        game.Pass(0.5);
    }
}

TEST(ModalInfoItem, ShowsOtherLevelsWithinReach) {
    TemporaryFolder folder;
    PlayedGame game(folder.path);
    ASSERT_TRUE(game.PassUntilMainScreen());
    UIService::OpenModalAsync(ModalType::modal_info_item, Args(CLEAVER, 0, 1)).Forget();
    game.Pass(0.5);
    auto* window = UIService::GetModal<ModalInfoItem>(ModalType::modal_info_item);
    ASSERT_TRUE(window);
    EXPECT_TRUE(game.Tap("modal_info_item/level_2/look"));
    EXPECT_EQ(window->weaponLevelTxt->Text(), "Level 2");
    EXPECT_FALSE(game.Tap("modal_info_item/level_3/look")) << "too far up";
    EXPECT_TRUE(game.Tap("modal_info_item/level_1/face"));
    EXPECT_EQ(window->weaponLevelTxt->Text(), "Level 1");
    EXPECT_EQ(window->txtValue->Text(), "8");
}

}
