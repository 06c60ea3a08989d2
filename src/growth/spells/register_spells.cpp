#include "battle/fighters/mode/battle_companion.h"
#include "growth/spells/spell_2_pet.h"
#include "growth/spells/spell_7_main.h"
#include "growth/spells/spell_9_bullet.h"
#include "growth/spells/spell_manager.h"
#include "growth/spells/spell_service.h"
#include "growth/spells/spells.h"

void RegisterSpells() {
    Single<Tables>().Register<SpellConfigData>();
    PlayerService::Join("SpellService",
                        {.Initialize = [] { return PlayerService::SpellService().Initialize(); }});
    Single<BattleCompanions>().Join<SpellManager>();
    Single<ComponentTypes>()
        .Register<Spell1, Spell2, Spell3, Spell4, Spell5, Spell6, Spell7, Spell8, Spell9,
                  SpellBulletLinearComponent, SpellBulletCurveComponent, Spell1Bullet, Spell2Pet,
                  Spell2Bullet, Spell3Bullet, Spell4Bullet, Spell5Bullet, Spell6Bullet, Spell7Main,
                  Spell7Shooter, Spell7Bullet, Spell8Bullet, Spell9Bullet>();
}
