#include "modes/bag/fx_text.h"
#include "modes/bag/item_grid_mode_special.h"

void RegisterBag() {
    ComponentTypes& types = Single<ComponentTypes>();
    types.Register<InventoryItem, ItemLook, CoolDownShade, FxText>();
    types.Register<ItemGridModeSpecial, CellGrid>();
}
