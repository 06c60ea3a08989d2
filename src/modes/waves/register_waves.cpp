#include "modes/waves/activity_boss_fight.h"
#include "modes/waves/beaten_hero.h"
#include "modes/waves/modal_stat_mode_special.h"

void RegisterWaves() {
    Single<ComponentTypes>().Register<ActivityBossFight, BeatenHero, ModalStatModeSpecial>();
}
