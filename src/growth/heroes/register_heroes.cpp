#include "engine/tables.h"
#include "growth/heroes/hero_detail_config_data.h"
#include "growth/heroes/icon_hero_button_ui.h"
#include "growth/heroes/modal_stat.h"
#include "growth/heroes/player_upgrade_config_data.h"
#include "growth/heroes/stat_info_ui.h"

void RegisterHeroes() {
    Single<Tables>().Register<HeroDetailConfigData>();
    Single<Tables>().Register<PlayerUpgradeConfigData>();
    Single<ComponentTypes>().Register<IconHeroButtonUI, StatInfoUI, ModalStat>();
}
