#include "core/text/gear_utils.h"
#include "growth/gear/billet_service.h"
#include "growth/gear/gear_service.h"
#include "player/badges/notification_service.h"
#include "player/save/save_files.h"
#include "player/tracking/firebase_tracker.h"

namespace {

// The key that all pieces of this slot and rarity at step 0 are counted under.
GearKey PlainPieceOf(const PlayerGear& gear) {
    return {GearConstant::EQUIP_NONE, gear.GearRarity, 0, gear.GearType};
}

bool HasMaterials(const GearMergeCsv& merge, const PlayerGear& source, const std::map<GearKey, int>& owned) {
    auto count = [&](const GearKey& key) {
        auto found = owned.find(key);
        return found == owned.end() ? 0 : found->second;
    };
    auto duplicates = std::ranges::count(merge.mergeTypes, GearMergeType::duplicate);
    auto ofRarity = std::ranges::count(merge.mergeTypes, GearMergeType::gear_rarity);
    if (duplicates > 0) return count(source.GetGearKey()) - 1 >= duplicates;
    int others = count(PlainPieceOf(source)) - (source.GearRarityValue == 0 ? 1 : 0);
    int billets = PlayerService::BilletService().GetAmount(source.GearType, source.GearRarity);
    return ofRarity > 0 && others + billets >= ofRarity;
}

}

const GearMergeCsv* GearService::FindNextMerge(const PlayerGear& playerGear) const {
    GearRarityInfo info = playerGear.GetGearRarityInfo();
    int cap = GetRarityCap(info.gearRarity);
    if (GearUtils::IsGearRarityMax(info, cap)) return nullptr;
    return GetMergeCsv(GearUtils::GetNextGearRarityInfo(info, cap));
}

OwnedGear GearService::GetNextRarityGear(const PlayerGear& playerGear) const {
    const GearMergeCsv* merge = FindNextMerge(playerGear);
    return merge ? OwnedGear::Make({playerGear.GearId, merge->mergeInfo, playerGear.GearType}) : nullptr;
}

const GearService::Gears& GearService::MergeableGears() const {
    if (_mergeableGears) return *_mergeableGears;
    std::map<GearKey, int> owned;
    Gears gears = GetOwnedGears();
    for (const OwnedGear& gear : gears) {
        ++owned[gear->GetGearKey()];
        if (gear->GearRarityValue == 0) ++owned[PlainPieceOf(*gear)];
    }
    std::erase_if(gears, [&](const OwnedGear& gear) {
        const GearMergeCsv* merge = FindNextMerge(*gear);
        return !merge || !HasMaterials(*merge, *gear, owned);
    });
    return _mergeableGears.emplace(std::move(gears));
}

bool GearService::IsGearMergeable(const OwnedGear& playerGear) const {
    return std::ranges::count(MergeableGears(), playerGear) > 0;
}

std::vector<MergeGroup> GearService::FindMergeableGroups(const Gears& gears) {
    constexpr size_t groupSize = 3;
    std::vector<Gears> equals;  // in the order of their first pieces
    std::map<std::tuple<GearType, int, GearRarity>, size_t> places;
    for (const OwnedGear& gear : gears) {
        if (gear->GearRarity >= GearRarity::legendary) continue;
        auto [place, isNew] =
            places.try_emplace({gear->GearType, gear->GearId, gear->GearRarity}, equals.size());
        if (isNew) equals.emplace_back();
        equals[place->second].push_back(gear);
    }
    std::vector<MergeGroup> groups;
    for (const Gears& equal : equals) {
        for (size_t first = 0; first + groupSize <= equal.size(); first += groupSize) {
            groups.push_back({equal[first], {equal[first + 1], equal[first + 2]}});
        }
    }
    return groups;
}

bool GearService::HasAll(const MergeGroup& mergeGroup) const {
    std::set<OwnedGear> pieces{mergeGroup.source};
    std::map<std::pair<GearType, GearRarity>, int> billets;
    for (const MergeableComponent& component : mergeGroup.mergeableComponents) {
        if (const auto* gear = std::get_if<OwnedGear>(&component)) {
            if (!pieces.insert(*gear).second) return false;
        } else {
            const auto& stack = std::get<PlayerBillet>(component);
            billets[{stack.GearType, stack.BilletRarity}] += stack.BilletAmount;
        }
    }
    return std::ranges::all_of(pieces, [&](const OwnedGear& gear) { return _playerData->Owns(gear); }) &&
           std::ranges::all_of(billets, [](const auto& needed) {
               auto [gearType, rarity] = needed.first;
               return PlayerService::BilletService().GetAmount(gearType, rarity) >= needed.second;
           });
}

bool GearService::Take(const OwnedGear& gear) {
    bool wasEquipped = _playerData->GetEquippedGear(gear->GearType) == gear;
    _playerData->RemoveGear(gear);
    return wasEquipped;
}

bool GearService::Merge(const MergeGroup& mergeGroup, const OwnedGear& target) {
    bool wasEquipped = Take(mergeGroup.source);
    for (const MergeableComponent& component : mergeGroup.mergeableComponents) {
        if (const auto* gear = std::get_if<OwnedGear>(&component)) {
            wasEquipped |= Take(*gear);
        } else {
            const auto& stack = std::get<PlayerBillet>(component);
            PlayerService::BilletService().RemoveBillet(stack.BilletRarity, stack.GearType,
                                                        stack.BilletAmount);
        }
    }
    _playerData->AddGear(target);
    if (wasEquipped) _playerData->EquipGear(target);
    FirebaseTracker::LogGearUpgrade(ToText(GearUpgrade::rarity),
                                    fmt::format("{}_{}", ToText(target->GearType), target->GearId),
                                    KeyToText(target->GetGearRarityInfo()), GetGearLevel(target->GearType));
    return wasEquipped;
}

GearService::Gears GearService::MergeGear(const std::vector<MergeGroup>& groups) {
    Gears made;
    bool wasEquipped = false;
    Single<SaveFiles>().WriteTogether([&] {
        for (const MergeGroup& group : groups) {
            OwnedGear target = HasAll(group) ? GetNextRarityGear(*group.source) : nullptr;
            if (!target) continue;
            wasEquipped |= Merge(group, target);
            made.push_back(target);
        }
        if (!made.empty()) SavePlayerCollection();
    });
    if (made.empty()) return made;
    _mergeableGears.reset();
    if (wasEquipped) TellHero();
    for (size_t count = made.size(); count > 0; --count) WorldMessenger::Pub(MergeGearMessage());
    PushNotification();
    return made;
}

std::vector<ResourceItem> GearService::DowngradeGear(const OwnedGear& gear) {
    const auto& [source, gearRecycle, billetRecycle] = GetRecycleCsv(gear->GetGearRarityInfo());
    if (gearRecycle.amount <= 0 || !_playerData->Owns(gear)) return {};
    PlayerGear lower(gear->GearId, gearRecycle.rarity, gearRecycle.rarityValue, gear->GearType);
    std::vector<ResourceItem> left(static_cast<size_t>(gearRecycle.amount), lower.ToResourceItem());
    bool wasEquipped = false;
    Single<SaveFiles>().WriteTogether([&] {
        wasEquipped = Take(gear);
        _playerData->AddGear(lower, gearRecycle.amount);
        if (billetRecycle.amount > 0) {
            PlayerService::BilletService().EarnBillet(billetRecycle.rarity, gear->GearType,
                                                      billetRecycle.amount);
            left.emplace_back(GearUtils::GetResourceTypeByBilletType(gear->GearType), 1, billetRecycle.amount,
                              GearUtils::GetResourceRarityByGearRarity(billetRecycle.rarity), 0);
        }
        SavePlayerCollection();
    });
    if (wasEquipped) TellHero();
    WorldMessenger::Pub(RecycleGearMessage());
    PushNotification();
    return left;
}
