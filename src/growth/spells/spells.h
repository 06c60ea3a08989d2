#pragma once
#include "growth/spells/spell_base.h"

// What each spell does when it is cast.

// Throws a fireball at the target.
class Spell1 : public SpellBase {
public:
    float yOffSet = 0;  // height above the hero where it starts

    void TriggerSpell() override;
    FIELDS(yOffSet)
};

// Calls another fairy, until there are enough of them.
class Spell2 : public SpellBase {
public:
    int projectileMax = 2;

    void TriggerSpell() override;
    FIELDS(projectileMax)
};

// Sends a wave from behind the hero through all enemies.
class Spell3 : public SpellBase {
public:
    float leftOffsetBack = 5;
    float leftOffset = 15;

    void TriggerSpell() override;
    FIELDS(leftOffsetBack, leftOffset)
};

// Throws a comet at the target.
class Spell4 : public SpellBase {
public:
    void TriggerSpell() override;
};

// Creates a blast around the target.
class Spell5 : public SpellBase {
public:
    float spellStartScale = 1;

    void TriggerSpell() override;
    FIELDS(spellStartScale)
};

// Creates a whirlwind around the target.
class Spell6 : public SpellBase {
public:
    float spellStartScale = 1;

    void TriggerSpell() override;
    FIELDS(spellStartScale)
};

// Calls an ice golem.
class Spell7 : public SpellBase {
public:
    void TriggerSpell() override;
};

// Strikes the target and the enemies around it with lightning.
class Spell8 : public SpellBase {
public:
    void TriggerSpell() override;
};

// Calls a hydra.
class Spell9 : public SpellBase {
public:
    void TriggerSpell() override;
};
