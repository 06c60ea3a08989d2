#include "battle/fighters/mode/battle_companion.h"
#include "growth/pets/battle/pet_bullet.h"
#include "growth/pets/battle/pet_manager.h"
#include "growth/pets/battle/pet_models.h"

void RegisterPetBattle() {
    Single<BattleCompanions>().Join<PetManager>();
    Single<ComponentTypes>()
        .Register<PetNormal, PetFireProjectile, Pet7, Pet23, Pet24, Pet25, Pet26, PetSkillTriggerEffect,
                  PetBullet>();
}
