#include "growth/heroes/icon_hero_button_ui.h"
#include "growth/heroes/modal_stat.h"
#include "growth/heroes/stat_info_ui.h"

void RegisterHeroes() { Single<ComponentTypes>().Register<IconHeroButtonUI, StatInfoUI, ModalStat>(); }
