#include "core/assets/load_sprite_service.h"
#include "core/text/localize_service.h"
#include "economy/rewards/activity_short_reward.h"
#include "tests/app/window_samples.h"
#include "windows/service/ui_service.h"

namespace {

// Returns one reward of each kind, so that a picture shows all looks of a cell.
std::vector<ResourceItem> SomeRewards(size_t count) {
    using enum ResourceRarity;
    std::vector<ResourceItem> rewards{
        {ResourceType::money, ToNumber(MoneyType::gold), 2500},
        {ResourceType::money, ToNumber(MoneyType::gem), 120},
        {ResourceType::gear_helmet, 3, 1, legendary, 2},
        {ResourceType::pet, 16, 1},
        {ResourceType::hero, 104, 1},
        {ResourceType::money, ToNumber(MoneyType::energy), 20},
        {ResourceType::billet_armor, 1, 15, rare, 0},
        {ResourceType::weapon, 7, 1},
        {ResourceType::x2_speed, 2, 1},
        {ResourceType::pet, 2, 12},
        {ResourceType::gear_armor, 1, 1, uncommon, 0},
        {ResourceType::money, ToNumber(MoneyType::egg), 1500000},
        {ResourceType::lucky_gem_bag, 0, 1},
        {ResourceType::bonus_money, ToNumber(MoneyType::gold), 50},
        {ResourceType::remove_ad, -1, 1},
        {ResourceType::gear_charm, 5, 1, immortal, 3},
        {ResourceType::gear_spell_book, 2, 1, mythic, 0},
        {ResourceType::money, ToNumber(MoneyType::key_dungeon_relic), 3},
        {ResourceType::carnival_activity_point, -1, 10},
        {ResourceType::open_chest, 1, 1},
        {ResourceType::money, ToNumber(MoneyType::blueprint_random), 30},
        {ResourceType::money, ToNumber(MoneyType::ever_stone), 4},
        {ResourceType::money, ToNumber(MoneyType::special_key), 2},
        {ResourceType::pet_random, -1, 1, exotic, 0},
        {ResourceType::money, ToNumber(MoneyType::death_coin), 640},
    };
    rewards.resize(count);
    return rewards;
}

WindowSample Rewards(std::string key, size_t count, std::vector<std::string> intended = {}) {
    return {std::move(key), [count] { UIService::ShowRewards(SomeRewards(count)).Forget(); }, 2,
            std::move(intended)};
}

}

static const AddSamples rewards({
    Rewards("modal_show_rewards", 10),
    // A tap on the only reward closes the window, like a tap beside it.
    Rewards("modal_show_rewards_1", 1, {"modal_show_rewards/block"}),
    Rewards("modal_show_rewards_5", 5),
    Rewards("modal_show_rewards_25", 25),
    {"modal_show_rewards_special", [] { UIService::ShowRewardsSpecial(SomeRewards(20)).Forget(); }, 6},
    {"modal_show_rewards_special_5", [] { UIService::ShowRewardsSpecial(SomeRewards(5)).Forget(); }, 5},
    {"modal_show_unlock_item",
     [] {
         const Sprite* icon = LoadSpriteService::LoadHeroIcon(104);
         std::string title = LocalizeService::GetLocalizedString("hero_name_104");
         UIService::OpenModalAsync(ModalType::modal_show_unlock_item, Args(icon, title)).Forget();
     }},
    {"activity_short_reward", [] { WorldMessenger::Pub(ShowToastRewardMessage{SomeRewards(2).back()}); },
     0.5},
});
