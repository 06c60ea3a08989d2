#include "growth/traits/trait_service.h"

#include "base/random.h"
#include "economy/money/money_service.h"
#include "economy/rewards/resource_service.h"
#include "engine/tables.h"
#include "growth/power/effect_service.h"
#include "player/badges/notification_service.h"
#include "player/save/save_files.h"
#include "player/unlock/unlock_feature_service.h"
#include "windows/service/ui_service.h"

namespace {

void PushNotification() { NotificationService::PushNotification(NotificationType::TRAIT); }

}

Task<> TraitService::Initialize() {
    _config = &Single<Tables>().Load<TraitConfigData>();
    CreateOrLoadPlayerCollection();
    WorldMessenger::Sub<MoneyEarnMessage>([](const MoneyEarnMessage& message) {
        if (message.Type == MoneyType::trait) PushNotification();
    }).AddTo(_subscriptions);
    co_return;
}

std::vector<const PlayerTrait*> TraitService::Traits() const {
    std::vector<const PlayerTrait*> traits;
    for (const auto& [slot, trait] : _playerData->TraitSlots) {
        if (trait) traits.push_back(&*trait);
    }
    return traits;
}

// ---- drawing ----

int TraitService::GetTraitCost(int& numberTraitLocked) const {
    numberTraitLocked = static_cast<int>(std::ranges::count_if(Traits(), &PlayerTrait::TraitLocked));
    return TraitConstant::TRAIT_COST + TraitConstant::TRAIT_COST_PER_LOCK * numberTraitLocked;
}

ResultCode TraitService::CanChangeTrait(int& cost) const {
    int locked = 0;
    cost = GetTraitCost(locked);
    if (!PlayerService::MoneyService().IsHaveEnoughMoney(MoneyType::trait, cost)) {
        return LogicCode::NOT_ENOUGH_RESOURCES;
    }
    return locked < TraitConstant::TRAIT_SLOT_MAX ? LogicCode::SUCCESS : LogicCode::TRAIT_IS_LOCK_ALL;
}

ResultCode TraitService::ChangeTrait() {
    int cost = 0;
    ResultCode code = CanChangeTrait(cost);
    if (code.LogicCode != LogicCode::SUCCESS) return code;
    for (auto& [slot, trait] : _playerData->TraitSlots) {
        if (!trait || !trait->TraitLocked) trait = GetRandomTrait(slot);
    }
    Single<SaveFiles>().WriteTogether([&] {
        SavePlayerCollection();
        PlayerService::MoneyService().SubMoney(MoneyType::trait, cost, SpendSource::trait_change, "", true);
    });
    WorldMessenger::Pub(ReloadEffectService());
    PushNotification();
    return code;
}

PlayerTrait TraitService::GetRandomTrait(int slot) const {
    Random& random = Single<Random>();
    const auto& kinds = _config->traitBuffMap;
    const auto& peoples = EnumList<TraitSynergy>::items;
    PlayerTrait trait{.Slot = slot};
    trait.ID = (kinds.begin() + random.Range(0, static_cast<int>(kinds.size())))->id;
    trait.TraitRarity =
        random.DrawByWeight(_config->traitRarityRateList, &TraitRarityRateCsv::rate)->traitRarity;
    trait.TraitSynergy = peoples[random.Range(0, static_cast<int>(peoples.size()))].first;
    return trait;
}

Task<> TraitService::AutoChangeTrait(std::function<void()> onChange, std::function<void()> onChangeFinished,
                                     TraitRarity traitRarity, LifeHandle owner) {
    while (AutoChange) {
        bool isDrawn = ChangeTrait().LogicCode == LogicCode::SUCCESS;
        if (!isDrawn || HasTraitTierSUnlocked(traitRarity)) AutoChange = false;
        if (onChange) onChange();
        co_await NextFrame(owner);
    }
    if (onChangeFinished) onChangeFinished();
}

bool TraitService::HasTraitTierSUnlocked(TraitRarity rarity) const {
    return std::ranges::any_of(Traits(), [rarity](const PlayerTrait* trait) {
        if (trait->TraitLocked) return false;
        if (rarity != TraitRarity::SS && rarity != TraitRarity::S) return true;
        return trait->TraitRarity >= TraitRarity::SS && trait->TraitRarity <= rarity;
    });
}

void TraitService::ChangeLockTraitStatus(int slot) {
    if (slot < 1 || slot > TraitConstant::TRAIT_SLOT_MAX) return;
    auto* trait = _playerData->TraitSlots.Find(slot);
    if (!trait || !*trait) return;
    (*trait)->TraitLocked = !(*trait)->TraitLocked;
    PushNotification();
    SavePlayerCollection();
}

// ---- the player's traits ----

const PlayerTrait* TraitService::GetTraitInSlot(int slot) const {
    const auto* trait = _playerData->TraitSlots.Find(slot);
    return trait && *trait ? &**trait : nullptr;
}

OrderedMap<TraitSynergy, int> TraitService::GetActiveTraitSynergy() const {
    OrderedMap<TraitSynergy, int> counts;
    for (const PlayerTrait* trait : Traits()) ++counts[trait->TraitSynergy];
    return counts;
}

// If the table does not have the rarity, the first one counts.
EffectData TraitService::EffectOf(const PlayerTrait& trait) const {
    const TraitBuffCsv* kind = _config->traitBuffMap.Find(trait.ID);
    return kind ? kind->buffDetails.GetOrFirst(trait.TraitRarity).ToEffect() : EffectData();
}

EffectData TraitService::GetTraitEffectData(int slot) const {
    const PlayerTrait* trait = GetTraitInSlot(slot);
    return trait ? EffectOf(*trait) : EffectData();
}

std::vector<EffectData> TraitService::GetAllActiveTraitEffects() const {
    std::vector<EffectData> effects;
    for (const PlayerTrait* trait : Traits()) {
        if (_config->traitBuffMap.Find(trait->ID)) effects.push_back(EffectOf(*trait));
    }
    for (const auto& [people, count] : GetActiveTraitSynergy()) {
        const TraitSynergyBuffCsv* set = _config->traitSynergyBuffMap.Find(people);
        const TraitSynergyBuffRequireCsv* reached = set ? set->GetReached(count) : nullptr;
        if (!reached) continue;
        for (const TraitEffectCsv& effect : reached->buffDetails) effects.push_back(effect.ToEffect());
    }
    return effects;
}

float TraitService::GetRate(TraitRarity traitRarity) const {
    const TraitRarityRateCsv* row = _config->traitRarityRateList.Find(traitRarity);
    return row ? row->rate : -1;
}

void TraitService::ChangeRarityAutoChange(TraitRarity traitRarity) {
    _playerData->TraitRarityAutoChange = traitRarity;
    SavePlayerCollection();
}

bool TraitService::GetNotification() const {
    int cost = 0;
    return PlayerService::UnlockFeatureService().IsUnlocked(FeatureType::trait) &&
           CanChangeTrait(cost).LogicCode == LogicCode::SUCCESS;
}

// ---- old traits ----

bool TraitService::CheckCompensateTrait() {
    if (std::exchange(_playerData->TraitCompensate, true)) return false;
    if (!PlayerService::UnlockFeatureService().IsUnlocked(FeatureType::trait_old)) {
        SavePlayerCollection();
        return false;
    }
    std::vector<ResourceItem> rewards = GetCompensation();
    Single<SaveFiles>().WriteTogether([&] {
        SavePlayerCollection();
        ResourceService::AddAll(rewards, EarnSource::compensate_trait, "", ResourceFromType::normal, false);
    });
    UIService::OpenModalAsync(ModalType::modal_compensate_trait, Args(std::move(rewards)),
                              {.modalLayer = UiConstant::ModalNotification})
        .Forget();
    return true;
}

std::vector<ResourceItem> TraitService::GetCompensation() const {
    const TraitCompensateCsv& table = _config->traitCompensateCsv;
    auto eggs = [](int count) { return ResourceItem(ResourceType::money, ToNumber(MoneyType::egg), count); };
    std::vector<ResourceItem> rewards;
    auto add = [&](const std::vector<ResourceItemCsv>& items, int times) {
        for (const ResourceItemCsv& item : items) {
            rewards.push_back(item.ToResourceItem());
            rewards.back().Quantity *= times;
        }
    };
    for (const PlayerTrait* trait : Traits()) {
        const TraitRarityToEgg* row = table.traitRarityToEggs.Find(trait->TraitRarity);
        rewards.push_back(eggs(row ? row->valueEgg : 0));
    }
    if (int packs = GetNumberBought(table.packTraitId); packs > 0) add(table.compensatePackTrait, packs);
    if (IsPackTraitPurchased()) add(table.compensateFundingTrait, 1);
    auto crests = static_cast<float>(PlayerService::MoneyService().GetMoney(MoneyType::trait));
    rewards.push_back(eggs(static_cast<int>(std::nearbyint(table.traitToEgg * crests))));

    rewards = ResourceService::CombineResources(rewards);
    for (ResourceItem& reward : rewards) {
        if (reward == eggs(0)) reward.Quantity = std::min(reward.Quantity, table.maxPetEgg);
    }
    for (const ResourceItemCsv& least : table.compensateResources) {
        auto known = std::ranges::find(rewards, least.resourceId, &ResourceItem::Id);
        if (known == rewards.end()) {
            rewards.push_back(least.ToResourceItem());
        } else {
            known->Quantity = std::max(known->Quantity, least.resourceValue);
        }
    }
    return rewards;
}
