#pragma once
#include "lobby/shop/shop_config_data.h"
#include "player/unlock/condition.h"

// A pack can be offered now. Comes again with every event that would offer it, like each lost stage.
struct ShopUnlockPackMessage {
    ::PackType PackType;
};

// What has to happen before a pack is offered.
class BaseShopUnlockCondition : public Condition<ShopUnlockConditionCsv> {
public:
    // Null for a kind that this version does not know.
    static std::unique_ptr<BaseShopUnlockCondition> Make(ShopUnlockConditionType kind);
    // A day has begun, or the game.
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

// Knows which packs are offered to whom.
class ShopUnlockService {
public:
    void Initialize(const std::vector<ShopUnlockFeatureCsv>& shopUnlockFeatures);
    void NewDayInitialize();
    // A pack without conditions always is.
    bool IsUnlocked(PackType packType) const;

private:
    OrderedMap<PackType, std::unique_ptr<ShopPackUnlocker>> _packUnlockers;
};
