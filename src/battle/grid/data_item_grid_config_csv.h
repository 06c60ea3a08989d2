#pragma once
#include "base/table_rows.h"

// How far an item is turned, in degrees.
#define ORIENTATIONS(X) X(Up, 0) X(Right, 90) X(Down, 180) X(Left, 270)
DEFINE_ENUM(Orientation, ORIENTATIONS)

// The shape of a weapon in the bag: a box of cells, of which some may be missing. Each item has a copy of its
// own that it can rotate.
class ItemData {
public:
    int id = 0;  // of the weapon
    int levelMax = 0;
    int width = 1;
    int height = 1;
    std::vector<int> xPosIgnore;  // columns and rows of the missing cells
    std::vector<int> yPosIgnore;

    // Row by row from the top, true where the item has a cell.
    std::vector<bool> occupiedGrid;
    std::vector<bool> occupiedGridRotated;  // as rotated now; so are `width` and `height`
    ::Orientation Orientation = ::Orientation::Up;

    void FillData();
    void Rotate();         // a quarter clockwise
    bool CanTurn() const;  // false if the shape stays the same

    static std::vector<bool> RotateGrid90Degrees(const std::vector<bool>& originalGrid, int width,
                                                 int height);
    static ::Orientation GetNextOrientation(::Orientation current, bool isClockwise);

    int Key() const { return id; }
    template <class F>
    void Fields(F& f) {
        FIELD_EACH(id, levelMax, width, height, xPosIgnore, yPosIgnore)
        f.Refers("Weapon.Csv.WeaponConfigData", "id", id);
    }
};

struct DataItemGridConfigCsv {
    static constexpr std::string_view Key = "GamePlay.ItemGrid.DataItemGridConfigCsv";
    TableRows<ItemData> itemsData;

    void Loaded() {
        for (ItemData& item : itemsData) item.FillData();
    }

    FIELDS(itemsData)
};
