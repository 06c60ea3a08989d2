#include "growth/heroes/hero_service.h"
#include "growth/heroes/sheet_change_hero.h"
#include "growth/power/power_service.h"
#include "tests/app/taps.h"
#include "tests/economy/ads/watched_videos.h"

namespace {

class HeroTaps : public Taps {
public:
    HeroTaps() {
        PlayerService::HeroService().EarnHero(WIZARD);
        Open(SheetType::sheet_change_hero);
    }
    void Open(SheetType tab) {
        WorldMessenger::Pub(GoToMainMenuSheetMessage{tab});
        game.Pass(1.5);
    }
    void TapCard(int heroId) {
        std::vector<int> heroes = PlayerService::HeroService().GetAllHeroesConfig();
        auto place = std::ranges::find(heroes, heroId) - heroes.begin();
        TapCell<HeroItem>("sheet_change_hero/cards", static_cast<size_t>(place));
    }

    static constexpr int WIZARD = 104, KAGE = 103, PRINCE = 107;
};

TEST_F(HeroTaps, EquippingAStrongerHeroRaisesPowerAndAttack) {
    float before = PlayerService::PowerService().currentPower;
    TapCard(WIZARD);
    Tap("sheet_change_hero/equip");
    EXPECT_GT(PlayerService::PowerService().currentPower, before + 250);
    Open(SheetType::sheet_equipment);
    EXPECT_EQ(Read("sheet_equipment/attack"), "130%") << "a third stronger than the first one";
}

TEST_F(HeroTaps, ALevelShowsInBothWindows) {
    for (MoneyType money : {MoneyType::exp_shard, MoneyType::death_coin}) {
        PlayerService::MoneyService().SetMoney(money, 1000);
    }
    Tap("sheet_change_hero/upgrade");
    Tap("modal_character_upgrade/ladder/upgrade");
    EXPECT_EQ(Read("modal_character_upgrade/level"), "Lv.2");
    EXPECT_EQ(Read("sheet_change_hero/level"), "Lv.2");
}

TEST_F(HeroTaps, TheShopButtonOfAHeroLeadsToTheirPackOnceTheShopIsOpen) {
    TapCard(PRINCE);
    const Object& shop = *PlayedGame::Find("sheet_change_hero/buttons/shop");
    EXPECT_TRUE(shop.IsActive());
    EXPECT_FALSE(shop.Find<Button>()->IsInteractable()) << "it is not open yet";

    constexpr int untilShopOpens = 4;
    Reach(untilShopOpens);
    const HeroService& heroes = PlayerService::HeroService();
    for (int heroId : heroes.GetAllHeroesConfig()) {
        if (heroes.GetHeroUnlockCondition(heroId)->unlockCondition != HeroUnlockConditionType::shop_bundle)
            continue;
        Open(SheetType::sheet_change_hero);
        TapCard(heroId);
        std::string name = Read("sheet_change_hero/name");
        Tap("sheet_change_hero/buttons/shop");
        std::set<std::string> texts;
        for (const Label* text : PlayedGame::Get("sheet_shop_hero").FindAll<Label>()) {
            if (text->GetObject().IsActive()) texts.insert(text->Text());
        }
        EXPECT_TRUE(texts.contains(name)) << name;
    }
}

TEST_F(HeroTaps, AWatchedVideoIsCounted) {
    WatchedVideos videos;
    TapCard(KAGE);
    Tap("sheet_change_hero/watch");
    EXPECT_THAT(Read("sheet_change_hero/watch/label"), testing::HasSubstr("(1/3)"));
}

}
