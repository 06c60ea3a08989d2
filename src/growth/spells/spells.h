#pragma once
#include "growth/spells/spell_base.h"

// What each spell does when it is cast.

// A fireball for the target.
class Spell1 : public SpellBase {
public:
    float yOffSet = 0;  // how high above the hero it begins

    void TriggerSpell() override;
    FIELDS(yOffSet)
};

// Another fairy, until there are enough of them.
class Spell2 : public SpellBase {
public:
    int projectileMax = 2;

    void TriggerSpell() override;
    FIELDS(projectileMax)
};

// A wave from behind the hero through everybody before him.
class Spell3 : public SpellBase {
public:
    float leftOffsetBack = 5;
    float leftOffset = 15;

    void TriggerSpell() override;
    FIELDS(leftOffsetBack, leftOffset)
};

// A comet for the target.
class Spell4 : public SpellBase {
public:
    void TriggerSpell() override;
};

// A blast around the target.
class Spell5 : public SpellBase {
public:
    float spellStartScale = 1;

    void TriggerSpell() override;
    FIELDS(spellStartScale)
};

// A whirlwind around the target.
class Spell6 : public SpellBase {
public:
    float spellStartScale = 1;

    void TriggerSpell() override;
    FIELDS(spellStartScale)
};

// An ice golem.
class Spell7 : public SpellBase {
public:
    void TriggerSpell() override;
};

// Lightning on the target and those around him.
class Spell8 : public SpellBase {
public:
    void TriggerSpell() override;
};

// A hydra.
class Spell9 : public SpellBase {
public:
    void TriggerSpell() override;
};
