#include "lobby/quests/quest_kinds.h"

#include "battle/fighters/mode/battle_messages.h"
#include "economy/store/iap_service.h"
#include "growth/gear/gear_service.h"
#include "growth/heroes/hero_service.h"
#include "growth/pets/pet_messages.h"
#include "lobby/quests/quest_helper.h"
#include "modes/bag/bag_messages.h"
#include "modes/campaign/bag/chest_messages.h"
#include "modes/campaign/campaign_messages.h"
#include "modes/dungeon/dungeon_service.h"
#include "modes/tower/manager_mode_tower.h"
#include "modes/tower/tower_service.h"
#include "tests/lobby/quests/quest_fixture.h"
#include "words/shop_messages.h"

namespace {

using enum QuestType;

class QuestKinds : public QuestTest {
public:
    BaseQuest& Run(const QuestData& data) {
        records.clear();
        running = QuestHelper::InitQuests(records, {{QUEST, data}}, [this](int) { ++updates; });
        return *running.front();
    }

    static constexpr int QUEST = 7;
    PlayerQuests records;
    Quests running;
    int updates = 0;
};

template <class Message>
std::function<void()> Hear(Message message) {
    return [message] { WorldMessenger::Pub(message); };
}

TEST_F(QuestKinds, EachKindCountsOnlyItsOwnMessages) {
    struct Case {
        QuestData quest;
        std::vector<std::function<void()>> heard;
        int progress;  // of 10,000
    };
    const int gold = ToNumber(MoneyType::gold);
    const std::vector<Case> cases = {
        {{buy_shop_campaign}, {Hear(BuyShopCampaignMessage{3})}, 1},
        {{complete_level_campaign}, {Hear(PassCampaignMessage{4})}, 1},
        {{complete_wave_campaign}, {Hear(PassWaveCampaignMessage{}), Hear(PassCampaignMessage{4})}, 2},
        {{use_blast_dame}, {Hear(UseBlastDameMessage{30}), Hear(UseBlastDameMessage{12})}, 42},
        {{earn_currency, {}, gold},
         {Hear(MoneyEarnMessage{MoneyType::gold, 30}), Hear(MoneyEarnMessage{MoneyType::gem, 5})},
         30},
        {{gain_shield}, {Hear(GainShieldMessage{9})}, 9},
        {{heal_hp}, {Hear(HealHpMessage{8})}, 8},
        {{defeat_enemy},
         {Hear(EnemyDieMessage{TypeEnemy::ELITE}), Hear(EnemyDieMessage{TypeEnemy::BOSS})},
         2},
        {{defeat_enemy, QuestTarget::none, 2},
         {Hear(EnemyDieMessage{TypeEnemy::ELITE}), Hear(EnemyDieMessage{TypeEnemy::BOSS})},
         1},
        {{merge_item}, {Hear(MergeItemMessage{})}, 1},
        {{open_chest_shop, QuestTarget::gold_chest, 1},
         {Hear(ShopOpenChestMessage{ChestType::SILVER, 10}), Hear(ShopOpenSpecialChestMessage{2})},
         12},
        {{reroll_item}, {Hear(RerollItemMessage{})}, 1},
        {{spend_currency, {}, gold},
         {Hear(MoneyUseMessage{MoneyType::gold, 30}), Hear(MoneyUseMessage{MoneyType::gem, 5})},
         30},
        {{daily_login}, {}, 1},
        {{enhance_equipment}, {Hear(UpgradeGearMessage{})}, 1},
        {{open_egg}, {Hear(SummonPetMessage{15, 40})}, 15},
        {{enhance_pet}, {Hear(UpgradePetMessage{1})}, 1},
        {{enhance_hero}, {Hear(CharacterUpgradeMessage{4})}, 1},
        {{challenge_tower}, {Hear(TowerChallengeMessage{})}, 1},
        {{clear_any_dungeon}, {Hear(DungeonClearMessage{TypeDungeon::relic_dungeon, 3})}, 1},
        {{claim_afk_reward}, {Hear(AfkRewardClaimMessage{})}, 1},
        {{watch_ad_daily},
         {Hear(WatchAdDailyQuestMessage{QUEST}), Hear(WatchAdDailyQuestMessage{QUEST + 1})},
         1},
        {{reach_combat_power}, {Hear(UpdatePowerMessage{512.9f}), Hear(UpdatePowerMessage{310.9f})}, 310},
        {{clear_tower}, {}, 100},
        {{clear_tower}, {Hear(ClearTowerMessage{3, 4})}, 304},
        {{collect_weapon}, {}, 0},
        {{kill_boss}, {Hear(BossDefeatedMessage{})}, 1},
        {{in_app_purchase}, {Hear(IAPSuccessMessage{"gem_1"})}, 1},
        {{clear_level_campaign}, {Hear(PassCampaignMessage{12})}, 11},
    };
    std::set<QuestType> tested;
    for (Case test : cases) {
        test.quest.requireNumber = 10000;
        BaseQuest& quest = Run(test.quest);
        for (const auto& hear : test.heard) hear();
        EXPECT_EQ(quest.QuestProgress(), test.progress) << test.quest.LocalizeKey();
        tested.insert(test.quest.questType);
    }
    EXPECT_EQ(tested.size(), EnumList<QuestType>::items.size());
}

TEST_F(QuestKinds, ACompletedQuestStaysCompletedAndStopsCounting) {
    BaseQuest& power = Run({reach_combat_power, {}, -1, 500});
    WorldMessenger::Pub(UpdatePowerMessage{std::numeric_limits<float>::infinity()});
    EXPECT_EQ(power.QuestProgress(), 500);
    power.UpdateProgress(300, false, true);
    EXPECT_EQ(power.QuestState(), QuestState::done_not_claim);
    updates = 0;
    WorldMessenger::Pub(UpdatePowerMessage{100});
    EXPECT_EQ(updates, 0);
    EXPECT_EQ(power.QuestProgress(), 300);
}

TEST_F(QuestKinds, ItsOwnerMayReplaceAQuestThatIsJustCounting) {
    records.clear();
    auto restart = [this](int) { Run({merge_item, {}, -1, 3}); };
    running = QuestHelper::InitQuests(records, {{QUEST, {merge_item, {}, -1, 3}}}, restart);
    WorldMessenger::Pub(MergeItemMessage{});
    EXPECT_EQ(running.front()->QuestProgress(), 0);
    WorldMessenger::Pub(MergeItemMessage{});
    EXPECT_EQ(running.front()->QuestProgress(), 1);
}

TEST_F(QuestKinds, TheTowerQuestStartsWithThePlayersFloor) {
    TowerService& tower = PlayerService::TowerService();
    for (auto [level, floor, reached, floors] :
         {std::tuple{1, 1, 100, 0}, {2, 4, 203, 13}, {3, 1, 210, 20}}) {
        tower.SetLevel(level);
        tower.SetFloor(floor);
        BaseQuest& quest = Run({clear_tower, {}, -1, 301});
        EXPECT_EQ(quest.QuestProgress(), reached);
        EXPECT_EQ(quest.GetProgressText(), fmt::format("{}-{}/3-1", reached / 100, reached % 100));
        EXPECT_FLOAT_EQ(quest.GetQuestProgress(), static_cast<float>(floors) / 21);
    }
}

TEST_F(QuestKinds, EnhanceQuestsAreCompletedIfAllGearIsAtItsHighestLevel) {
    GearService& gear = PlayerService::GearService();
    EXPECT_EQ(Run({enhance_equipment, {}, -1, 2}).QuestProgress(), 0) << "without any";
    gear.EarnGear(1, GearRarity::common, 0, GearType::helmet);
    gear.QuickEquip();
    EXPECT_EQ(Run({enhance_equipment, {}, -1, 2}).QuestProgress(), 0);
    PlayerService::MoneyService().SetMoney(gear.GetMoneyTypeUpgrade(), 1'000'000);
    for (MoneyType blueprint : ResourceService::MoneyBlueSprintTypes)
        PlayerService::MoneyService().SetMoney(blueprint, 10'000);
    for (int tap = 0; tap < 200 && !gear.IsMaxAllGearEnhance(); ++tap) {
        if (gear.IsLimitBreak(GearType::helmet)) gear.LimitBreak(GearType::helmet);
        gear.UpgradeGear(GearType::helmet);
    }
    EXPECT_EQ(Run({enhance_equipment, {}, -1, 2}).QuestState(), QuestState::done_not_claim);
}

TEST_F(QuestKinds, DevelopersChangeOnlyTheMatchingQuest) {
    BaseQuest& quest = Run({spend_currency, QuestTarget::gem, 1, 50});
    WorldMessenger::Pub(CheatQuestMessage{spend_currency, QuestTarget::gold, 1, 5});
    WorldMessenger::Pub(CheatQuestMessage{spend_currency, QuestTarget::gem, 0, 5});
    EXPECT_EQ(quest.QuestProgress(), 0);
    WorldMessenger::Pub(CheatQuestMessage{spend_currency, QuestTarget::gem, 1, 5});
    EXPECT_EQ(quest.QuestProgress(), 5);
}

}
