#include "lobby/shop/shop_unlock_service.h"

#include "economy/money/money_service.h"
#include "growth/gear/gear_service.h"
#include "lobby/shop/shop_service.h"
#include "modes/campaign/campaign_messages.h"
#include "modes/campaign/run/campaign_service.h"
#include "modes/dungeon/dungeon_service.h"
#include "player/unlock/unlock_feature_service.h"

// ---- conditions ----

namespace {

class ShopCampaignUnlockCondition : public BaseShopUnlockCondition {
public:
    void RegisterEvent() override { ReportOnce<PassCampaignMessage>(); }
    bool IsMeetCondition() const override {
        return PlayerService::CampaignService().GetLevelPassMax() >= data.value;
    }
};

class ShopDungeonUnlockCondition : public BaseShopUnlockCondition {
public:
    void RegisterEvent() override { ReportOnce<DungeonClearMessage>(); }
    bool IsMeetCondition() const override {
        auto dungeon = static_cast<TypeDungeon>(data.targetId);
        return PlayerService::DungeonService().GetCurrentDungeonLevel(dungeon, false) > data.value;
    }
};

class ShopFeatureUnlockCondition : public BaseShopUnlockCondition {
public:
    void RegisterEvent() override { ReportOnce<UnlockNewFeatureMessage>(); }
    bool IsMeetCondition() const override {
        return PlayerService::UnlockFeatureService().IsUnlocked(static_cast<FeatureType>(data.targetId));
    }
};

// Unlocks a pack when little energy is left, once a day.
class ShopEnergyPackUnlockCondition : public BaseShopUnlockCondition {
public:
    void RegisterEvent() override {
        subscription = WorldMessenger::Sub<MoneyChange>([this](const MoneyChange& change) {
            if (change.Type == MoneyType::energy) NewDayInitialize();
        });
    }
    bool IsMeetCondition() const override {
        return PlayerService::MoneyService().GetMoney(MoneyType::energy) <= data.value;
    }
    void NewDayInitialize() override {
        bool wasOffered = PlayerService::ShopService().IsPackInBundleDuration(PackType::ENERGY_PACK);
        if (!wasOffered && IsMeetCondition()) callback();
    }
};

// The player could not pay for gear today.
class ShopNotEnoughGearResourceUnlockCondition : public BaseShopUnlockCondition {
public:
    void RegisterEvent() override {
        subscription = WorldMessenger::Sub<ShopNotEnoughResourceMessage>(
            [this](const ShopNotEnoughResourceMessage& message) {
                if (message.typeSourceUse != TypeSourceUse::gear ||
                    message.resourceType != ResourceType::money ||
                    PlayerService::ShopService().IsShowEndlessGear()) {
                    return;
                }
                _isUnlock = true;
                callback();
            });
    }
    bool IsMeetCondition() const override { return _isUnlock; }
    void NewDayInitialize() override { _isUnlock = false; }

private:
    bool _isUnlock = false;
};

// The player has lost a campaign level since the program started.
class ShopFailCampaignUnlockCondition : public BaseShopUnlockCondition {
public:
    void RegisterEvent() override {
        subscription = WorldMessenger::Sub<FailCampaignMessage>([this] {
            _isUnlock = true;
            callback();
        });
    }
    bool IsMeetCondition() const override { return _isUnlock; }

private:
    bool _isUnlock = false;
};

}

std::unique_ptr<BaseShopUnlockCondition> BaseShopUnlockCondition::Make(ShopUnlockConditionType kind) {
    using enum ShopUnlockConditionType;
    switch (kind) {
        case CAMPAIGN: return std::make_unique<ShopCampaignUnlockCondition>();
        case DUNGEON: return std::make_unique<ShopDungeonUnlockCondition>();
        case FEATURE: return std::make_unique<ShopFeatureUnlockCondition>();
        case ENERGY: return std::make_unique<ShopEnergyPackUnlockCondition>();
        case GEAR_RESOURCE: return std::make_unique<ShopNotEnoughGearResourceUnlockCondition>();
        case FAIL_CAMPAIGN: return std::make_unique<ShopFailCampaignUnlockCondition>();
    }
    return nullptr;
}

// ---- packs ----

ShopPackUnlocker::ShopPackUnlocker(const ShopUnlockFeatureCsv& data)
    : _packType(data.packType), _conditions(data.unlockConditions, [this] { CheckUnlock(); }) {}

void ShopPackUnlocker::CheckUnlock() const {
    if (IsUnlock()) WorldMessenger::Pub(ShopUnlockPackMessage{_packType});
}

void ShopPackUnlocker::NewDayInitialize() {
    for (const auto& condition : _conditions.All()) condition->NewDayInitialize();
}

void ShopUnlockService::Initialize(const std::vector<ShopUnlockFeatureCsv>& shopUnlockFeatures) {
    _packUnlockers.clear();
    for (const ShopUnlockFeatureCsv& row : shopUnlockFeatures) {
        _packUnlockers[row.packType] = std::make_unique<ShopPackUnlocker>(row);
    }
    NewDayInitialize();
}

void ShopUnlockService::NewDayInitialize() {
    for (const auto& [packType, unlocker] : _packUnlockers) unlocker->NewDayInitialize();
}

bool ShopUnlockService::IsUnlocked(PackType packType) const {
    const auto* unlocker = _packUnlockers.Find(packType);
    return !unlocker || (*unlocker)->IsUnlock();
}
