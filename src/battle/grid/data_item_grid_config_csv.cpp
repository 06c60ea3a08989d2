#include "battle/grid/data_item_grid_config_csv.h"

void ItemData::FillData() {
    occupiedGrid.assign(static_cast<size_t>(width * height), true);
    for (size_t index = 0; index < std::min(xPosIgnore.size(), yPosIgnore.size()); ++index) {
        int x = xPosIgnore[index], y = yPosIgnore[index];
        bool isInBox = x >= 0 && y >= 0 && x < width && y < height;
        if (isInBox) occupiedGrid[static_cast<size_t>(x + y * width)] = false;
    }
    occupiedGridRotated = occupiedGrid;
}

void ItemData::Rotate() {
    occupiedGridRotated = RotateGrid90Degrees(occupiedGridRotated, width, height);
    std::swap(width, height);
    Orientation = GetNextOrientation(Orientation, true);
}

bool ItemData::CanTurn() const {
    return width != height || RotateGrid90Degrees(occupiedGrid, width, height) != occupiedGrid;
}

std::vector<bool> ItemData::RotateGrid90Degrees(const std::vector<bool>& originalGrid, int width,
                                                int height) {
    if (originalGrid.size() != static_cast<size_t>(width * height)) {
        throw std::invalid_argument("Invalid grid dimensions.");
    }
    std::vector<bool> turned(originalGrid.size());
    for (int row = 0; row < height; ++row) {
        for (int column = 0; column < width; ++column) {
            turned[static_cast<size_t>(column * height + height - 1 - row)] =
                originalGrid[static_cast<size_t>(column + row * width)];
        }
    }
    return turned;
}

Orientation ItemData::GetNextOrientation(::Orientation current, bool isClockwise) {
    return static_cast<::Orientation>((ToNumber(current) + (isClockwise ? 90 : 270)) % 360);
}
