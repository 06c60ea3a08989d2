#include "lobby/quests/quest_kinds.h"

#include "battle/fighters/mode/battle_messages.h"
#include "economy/money/money_service.h"
#include "economy/store/iap_service.h"
#include "growth/collection/collection_service.h"
#include "growth/gear/gear_service.h"
#include "growth/heroes/hero_service.h"
#include "growth/pets/pet_messages.h"
#include "growth/power/power_service.h"
#include "modes/bag/bag_messages.h"
#include "modes/campaign/bag/chest_messages.h"
#include "modes/campaign/campaign_messages.h"
#include "modes/campaign/run/campaign_service.h"
#include "modes/dungeon/dungeon_service.h"
#include "modes/tower/manager_mode_tower.h"
#include "modes/tower/tower_service.h"
#include "words/shop_messages.h"

namespace {

// ---- rules ----

template <class Message>
using Number = int64_t (*)(const Message& message, const BaseQuest& quest);

template <class Message>
void Move(BaseQuest& quest, Number<Message> number, bool isOverride) {
    WorldMessenger::Listen<Message>(quest, [&quest, number, isOverride](const Message& message) {
        if (quest.QuestState() != QuestState::doing) return;
        int64_t moved = number(message, quest);
        if (isOverride || moved != 0) quest.UpdateProgress(moved, true, isOverride);
    });
}

template <class Message, Number<Message> NUMBER>
void Add(BaseQuest& quest) {
    Move<Message>(quest, NUMBER, false);
}
template <class Message, auto AMOUNT>
void AddAmount(BaseQuest& quest) {
    Move<Message>(
        quest, [](const Message& message, const BaseQuest&) -> int64_t { return message.*AMOUNT; }, false);
}
template <class... Messages>
void Count(BaseQuest& quest) {
    (Move<Messages>(quest, [](const Messages&, const BaseQuest&) -> int64_t { return 1; }, false), ...);
}
template <class Message, Number<Message> NUMBER>
void Set(BaseQuest& quest) {
    Move<Message>(quest, NUMBER, true);
}

// ---- what counts ----

int64_t Earned(const MoneyEarnMessage& money, const BaseQuest& quest) {
    return ToNumber(money.Type) == quest.QuestData().targetId ? money.value : 0;
}
int64_t Spent(const MoneyUseMessage& money, const BaseQuest& quest) {
    return ToNumber(money.type) == quest.QuestData().targetId ? money.value : 0;
}
int64_t Defeated(const EnemyDieMessage& enemy, const BaseQuest& quest) {
    int wanted = quest.QuestData().targetId;
    return wanted < 0 || wanted == ToNumber(enemy.typeEnemy) ? 1 : 0;
}
int64_t Watched(const WatchAdDailyQuestMessage& video, const BaseQuest& quest) {
    return video.QuestId == quest.QuestId() ? 1 : 0;
}

int64_t Whole(float power) {
    constexpr auto highest = static_cast<double>(std::numeric_limits<int>::max());
    return std::isnan(power) ? 0 : static_cast<int64_t>(std::clamp<double>(power, -highest, highest));
}
int64_t Power(const UpdatePowerMessage& message, const BaseQuest&) { return Whole(message.currentPower); }
int64_t FloorWon(const ClearTowerMessage& tower, const BaseQuest&) {
    return tower.levelWin * 100 + tower.floorWin;
}
int64_t Weapons(const UnlockWeaponCollectionMessage&, const BaseQuest&) {
    return PlayerService::CollectionService().GetUnlockWeaponCount();
}
int64_t LevelWon(const PassCampaignMessage& campaign, const BaseQuest&) { return campaign.LevelPass - 1; }

// Returns the last floor that was won, as level * 100 + floor. Assumes ten floors for each level.
int64_t HighestFloor() {
    constexpr int lastFloor = 10;
    int level = PlayerService::TowerService().CurrentLevel(),
        floor = PlayerService::TowerService().CurrentFloor();
    return floor > 1 || level <= 1 ? level * 100 + floor - 1 : (level - 1) * 100 + lastFloor;
}

template <int64_t (*VALUE)()>
void Start(BaseQuest& quest) {
    quest.UpdateProgress(VALUE(), false, true);
}

}

const QuestKind& QuestKind::Get(QuestType type) {
    using enum DirectionType;
    static const std::map<QuestType, QuestKind> kinds = {
        {QuestType::buy_shop_campaign, {campaign, Count<BuyShopCampaignMessage>}},
        {QuestType::complete_level_campaign, {campaign, Count<PassCampaignMessage>}},
        // For the last wave of a level, only PassCampaignMessage comes.
        {QuestType::complete_wave_campaign, {campaign, Count<PassWaveCampaignMessage, PassCampaignMessage>}},
        {QuestType::use_blast_dame, {none, AddAmount<UseBlastDameMessage, &UseBlastDameMessage::dameBlast>}},
        {QuestType::earn_currency, {none, Add<MoneyEarnMessage, Earned>}},
        {QuestType::gain_shield, {none, AddAmount<GainShieldMessage, &GainShieldMessage::numberShield>}},
        {QuestType::heal_hp, {none, AddAmount<HealHpMessage, &HealHpMessage::hpHeal>}},
        {QuestType::defeat_enemy, {campaign, Add<EnemyDieMessage, Defeated>}},
        {QuestType::merge_item, {campaign, Count<MergeItemMessage>}},
        {QuestType::open_chest_shop,
         {.direction = shop,
          .RegisterEvents =
              [](BaseQuest& quest) {
                  AddAmount<ShopOpenChestMessage, &ShopOpenChestMessage::numberOpen>(quest);
                  AddAmount<ShopOpenSpecialChestMessage, &ShopOpenSpecialChestMessage::numberOpen>(quest);
              },
          .directionId = ToNumber(ShopTarget::GEAR)}},
        {QuestType::reroll_item, {campaign, Count<RerollItemMessage>}},
        {QuestType::spend_currency, {campaign, Add<MoneyUseMessage, Spent>}},
        {QuestType::daily_login,
         {.TriggerAfterInitData = [](BaseQuest& quest) { quest.UpdateProgress(1, false, false); }}},
        {QuestType::enhance_equipment,
         {equipment, Count<UpgradeGearMessage>,
          [](BaseQuest& quest) {
              if (!PlayerService::GearService().IsMaxAllGearEnhance()) return;
              quest.UpdateProgress(quest.QuestData().requireNumber, false, true);
          }}},
        {QuestType::open_egg, {pet, AddAmount<SummonPetMessage, &SummonPetMessage::summonCount>}},
        {QuestType::enhance_pet, {pet, Count<UpgradePetMessage>}},
        {QuestType::enhance_hero, {hero, Count<CharacterUpgradeMessage>}},
        {QuestType::challenge_tower, {tower, Count<TowerChallengeMessage>}},
        {QuestType::clear_any_dungeon, {dungeon, Count<DungeonClearMessage>}},
        {QuestType::claim_afk_reward, {none, Count<AfkRewardClaimMessage>}},
        {QuestType::watch_ad_daily, {none, Add<WatchAdDailyQuestMessage, Watched>}},
        {QuestType::reach_combat_power,
         {none, Set<UpdatePowerMessage, Power>,
          Start<[] { return Whole(PlayerService::PowerService().currentPower); }>}},
        {QuestType::clear_tower, {tower, Set<ClearTowerMessage, FloorWon>, Start<HighestFloor>}},
        {QuestType::collect_weapon,
         {campaign, Set<UnlockWeaponCollectionMessage, Weapons>,
          Start<[]() -> int64_t { return PlayerService::CollectionService().GetUnlockWeaponCount(); }>}},
        {QuestType::kill_boss, {campaign, Count<BossDefeatedMessage>}},
        {QuestType::in_app_purchase, {shop, Count<IAPSuccessMessage>}},
        {QuestType::clear_level_campaign,
         {campaign, Set<PassCampaignMessage, LevelWon>,
          Start<[]() -> int64_t { return PlayerService::CampaignService().GetLevelPassMax() - 1; }>}}};
    return kinds.at(type);
}
