#pragma once
#include "battle/grid/data_item_grid_config_csv.h"
#include "battle/grid/grid_item.h"

// A weapon that is offered to the player.
struct ShortDataWeapon {
    int id = 0;
    int level = 0;
    bool isExtra = false;  // in addition to the usual ones
    bool isLucky = false;  // one level higher than usual

    template <class F>
    void Fields(F& f) {
        f(id, "id", "id", 0);
        f(level, "level", "level", 0);
        f(isExtra, "isExtra", "is_extra", true);
        f(isLucky, "isLucky", "is_lucky", true);
    }
};

// A weapon on the grid, as it is saved with the run.
struct DataWeaponSpawn {
    int id = 0;
    int level = 0;
    GridCell posInGrid;
    bool isExtra = false;

    FIELDS(id, level, isExtra, posInGrid)
};

// The same, as it is stored in the cloud.
struct DataWeaponSpawnToFirestore {
    int id = 0;
    int level = 0;
    bool isExtra = false;
    int posInGridX = 0;
    int posInGridY = 0;
    ::Orientation orientation = ::Orientation::Up;

    DataWeaponSpawnToFirestore() = default;
    DataWeaponSpawnToFirestore(int weaponId, int weaponLevel, GridCell posInGrid, bool extra,
                               ::Orientation turned = ::Orientation::Up)
        : id(weaponId),
          level(weaponLevel),
          isExtra(extra),
          posInGridX(posInGrid.x),
          posInGridY(posInGrid.y),
          orientation(turned) {}

    template <class F>
    void Fields(F& f) {
        f(id, "id", "id", 0);
        f(level, "level", "level", 0);
        f(isExtra, "isExtra", "is_extra", true);
        f(posInGridX, "posInGridX", "pos_in_grid_x", 0);
        f(posInGridY, "posInGridY", "pos_in_grid_y", 0);
        f(orientation, "orientation", "orientation");
    }
};

// A weapon that goes into a fight. `inventoryItem` shows how it reloads and may be null.
struct DataWeapon {
    int id = 0;
    int level = 0;
    Handle<GridItem> inventoryItem;
};
