#pragma once
#include "base/table_rows.h"
#include "battle/grid/grid_cell.h"

// Where an item lies when a run begins.
#define SPAWN_TYPES(X) X(InMap, 0) X(InWait, 1)
DEFINE_ENUM(SpawnType, SPAWN_TYPES)

struct PosUnlock {
    int xPos = 0;
    int yPos = 0;

    FIELDS(xPos, yPos)
};

struct ConfigSpawnItem {
    int xPos = 0;  // from the middle of the grid
    int yPos = 0;
    int idItem = 0;
    int level = 0;
    SpawnType typeSpawn = SpawnType::InMap;

    template <class F>
    void Fields(F& f) {
        FIELD_EACH(xPos, yPos, idItem, level, typeSpawn)
        f.Refers("Weapon.Csv.WeaponConfigData", "idItem", idItem);
    }
};

// The bag for players with more than `minSlots` and at most `maxSlots` cells.
struct GridMapDataCsv {
    int maxSlots = 0;
    int minSlots = 0;
    int sizeX = 1;
    int sizeY = 1;
    std::vector<PosUnlock> cellsUnlock;  // cells beyond `minSlots`, in the order in which they open
    std::vector<ConfigSpawnItem> spawnItems;

    int Key() const { return maxSlots; }
    FIELDS(maxSlots, minSlots, sizeX, sizeY, cellsUnlock, spawnItems)
};

struct DataGridMapConfig {
    static constexpr std::string_view Key = "GamePlay.ItemGrid.DataGridMapConfig";
    TableRows<GridMapDataCsv> gridLevelMap;

    // Returns the bag for this number of cells, and the cells that are still locked. If no bag fits, it
    // returns the largest one.
    const GridMapDataCsv& GetCurrentConfigMap(int currentSlots, std::vector<GridCell>& posIgnores) const;

    FIELDS(gridLevelMap)
};
