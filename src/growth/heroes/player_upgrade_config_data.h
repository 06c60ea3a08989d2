#pragma once
#include "base/table_rows.h"
#include "words/stat_types.h"

struct UpgradeConfigCsv {
    float numberUpgrade = 0;  // added to the stat by each level
    int expShardCost = 0;     // of level 1; level 2 costs twice as much, and so on
    int deathCoinCost = 0;

    FIELDS(numberUpgrade, expShardCost, deathCoinCost)
};

struct UpgradeStatTypeCsv {
    int id = 0;
    StatType statType = StatType::none;

    int Key() const { return id; }
    FIELDS(id, statType)
};

struct UpgradeDataCost {
    int expShardCost = 0;
    int deathCoinCost = 0;
};

struct StatBuffData {
    float attackBuff = 0;
    float healthBuff = 0;
};

// What the levels of heroes cost and give. They raise health and attack in turn.
struct PlayerUpgradeConfigData {
    static constexpr std::string_view Key = "CharacterUpgrade.Model.DataCsv.PlayerUpgradeConfigData";
    UpgradeConfigCsv upgradeConfigCsv;

    UpgradeDataCost GetUpgradeDataCost(int level) const {
        return {upgradeConfigCsv.expShardCost * level, upgradeConfigCsv.deathCoinCost * level};
    }
    const UpgradeStatTypeCsv& GetUpgradeStatTypeCsv(int level) const {
        return _upgradeStatTypeCsv.Get(level % StatCount());
    }
    // Returns what the stat that `level` raises has gained up to this level.
    float GetStatValue(int level) const { return Sum((level + StatCount() - 1) / StatCount()); }
    // Returns what both stats have gained up to this level.
    StatBuffData GetStatBuffData(int level) const { return {Sum(level / StatCount()), GetStatValue(level)}; }

    template <class F>
    void Fields(F& f) {
        f(upgradeConfigCsv, "upgradeConfigCsv");
        f(_upgradeStatTypeCsv, "upgradeStatTypeCsv");
    }

private:
    int StatCount() const { return static_cast<int>(std::max<size_t>(_upgradeStatTypeCsv.size(), 1)); }
    float Sum(int levels) const {
        return upgradeConfigCsv.numberUpgrade * static_cast<float>(std::max(levels, 0));
    }

    TableRows<UpgradeStatTypeCsv> _upgradeStatTypeCsv;
};
