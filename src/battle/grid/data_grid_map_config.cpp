#include "battle/grid/data_grid_map_config.h"

const GridMapDataCsv& DataGridMapConfig::GetCurrentConfigMap(int currentSlots,
                                                             std::vector<GridCell>& posIgnores) const {
    auto fits = [&](const GridMapDataCsv& map) {
        return map.minSlots < currentSlots && currentSlots <= map.maxSlots;
    };
    auto found = std::ranges::find_if(gridLevelMap, fits);
    if (found == gridLevelMap.end())
        found = std::ranges::max_element(gridLevelMap, {}, &GridMapDataCsv::maxSlots);
    size_t open = static_cast<size_t>(std::max(currentSlots - found->minSlots, 0));
    posIgnores.clear();
    for (size_t index = open; index < found->cellsUnlock.size(); ++index) {
        posIgnores.push_back({found->cellsUnlock[index].xPos, found->cellsUnlock[index].yPos});
    }
    return *found;
}
