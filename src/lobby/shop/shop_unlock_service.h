#pragma once
#include "lobby/shop/shop_config_data.h"
#include "player/unlock/condition.h"

// A pack can be offered now. The message comes again with every event that unlocks the pack, for example
// every lost level.
struct ShopUnlockPackMessage {
    ::PackType PackType;
};

// A condition that unlocks a pack.
class BaseShopUnlockCondition : public Condition<ShopUnlockConditionCsv> {
public:
    // Returns null if this version does not know the type.
    static std::unique_ptr<BaseShopUnlockCondition> Make(ShopUnlockConditionType kind);
    // Called when the program starts, and on every new day.
    virtual void NewDayInitialize() {}
};

class ShopPackUnlocker {
public:
    ShopPackUnlocker(const ShopUnlockFeatureCsv& data);
    ShopPackUnlocker(const ShopPackUnlocker&) = delete;

    bool IsUnlock() const { return _conditions.AreAllMet(); }
    void NewDayInitialize();

private:
    void CheckUnlock() const;

    PackType _packType;
    ConditionList<BaseShopUnlockCondition> _conditions;
};

// Knows which packs are unlocked for the player.
class ShopUnlockService {
public:
    void Initialize(const std::vector<ShopUnlockFeatureCsv>& shopUnlockFeatures);
    void NewDayInitialize();
    // A pack without conditions is always unlocked.
    bool IsUnlocked(PackType packType) const;

private:
    OrderedMap<PackType, std::unique_ptr<ShopPackUnlocker>> _packUnlockers;
};
