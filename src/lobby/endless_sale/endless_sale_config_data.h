#pragma once
#include "base/enum_text.h"
#include "base/table_rows.h"
#include "words/resource_item.h"

#define ENDLESS_TYPES(X) X(gear, 0) X(pet, 1)
DEFINE_ENUM(EndlessType, ENDLESS_TYPES)

#define ENDLESS_SALE_TYPES(X) X(Free, 0) X(Buy, 1)
DEFINE_ENUM(EndlessSaleType, ENDLESS_SALE_TYPES)

#define ENDLESS_UNLOCK_CONDITION_TYPES(X) \
    X(open_chest, 1) \
    X(open_special_chest, 2) \
    X(pet_summon, 3) \
    X(pet_upgrade, 4)
DEFINE_ENUM(EndlessUnlockConditionType, ENDLESS_UNLOCK_CONDITION_TYPES)

struct EndlessSale {
    int mileStone = 0;  // 1, 2, 3 and so on
    EndlessSaleType type = EndlessSaleType::Free;
    std::string productId;  // only for steps that are sold
    std::vector<ResourceItemCsv> rewards;

    FIELDS(mileStone, type, productId, rewards)
};

// A chain of free and paid steps. The player takes them in order.
struct EndlessSaleConfig {
    EndlessType packType = EndlessType::gear;
    int bonusValue = 0;  // percent, only shown in the window
    int timeActive = 0;
    int timeCountDown = 0;
    std::vector<EndlessSale> endlessSales;

    EndlessType Key() const { return packType; }
    // Returns null after the last step.
    const EndlessSale* GetEndlessSale(int milestone) const {
        size_t place = static_cast<size_t>(milestone) - 1;
        return place < endlessSales.size() ? &endlessSales[place] : nullptr;
    }
    FIELDS(packType, bonusValue, timeActive, timeCountDown, endlessSales)
};

struct EndlessUnlockConditionCsv {
    EndlessUnlockConditionType conditionType = EndlessUnlockConditionType::open_chest;
    int targetId = -1;  // type of chest; -1: any
    int value = 0;      // how many are needed

    EndlessUnlockConditionType Kind() const { return conditionType; }
    FIELDS(conditionType, targetId, value)
};

// The conditions that open a chain. One of them is enough. They count from the start of the program.
struct EndlessUnlockCsv {
    EndlessType packType = EndlessType::gear;
    std::vector<EndlessUnlockConditionCsv> unlockConditions;

    EndlessType Key() const { return packType; }
    FIELDS(packType, unlockConditions)
};

struct EndlessSaleConfigData {
    static constexpr std::string_view Key = "EndlessSale.EndlessSaleConfigData";
    TableRows<EndlessSaleConfig> endlessSaleConfig;
    TableRows<EndlessUnlockCsv> endlessUnlockFeatures;

    FIELDS(endlessSaleConfig, endlessUnlockFeatures)
};
