#include "base/game.h"
#include "battle/bonuses/hero_config_data.h"
#include "battle/fighters/enemy_config_data.h"
#include "battle/grid/data_grid_map_config.h"
#include "battle/grid/data_item_grid_config_csv.h"
#include "battle/weapons/weapon_config_data.h"
#include "engine/tables.h"

void RegisterBattleTables() {
    auto& tables = Single<Tables>();
    tables.Register<WeaponConfigData>();
    tables.Register<DataItemGridConfigCsv>();
    tables.Register<DataGridMapConfig>();
    tables.Register<HeroConfigData>();
    tables.Register<EnemyConfigData>();
}
