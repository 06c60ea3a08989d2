#include "growth/spells/spell_base.h"

#include "base/random.h"
#include "battle/fighters/mode/gameplay_helper.h"
#include "battle/fighters/mode/manager_mode_base.h"
#include "growth/gear/player_gear.h"

void SpellBase::Initialize(const SpellConfigCsv& targetSpellConfig) {
    spellConfig = targetSpellConfig;
    _isFight = false;
    ResetSpellTimer();
}

void SpellBase::Reset() {
    Single<Delays>().StopAll(GetObject());
    for (const Handle<SpellCast>& cast : std::exchange(_bulletCache, {})) {
        if (cast) cast->DeSpawn();
    }
}

void SpellBase::Update(float seconds) {
    if (!_isFight) return;
    if (_remainTime > 0) {
        _remainTime -= seconds;
        return;
    }
    _remainTime = std::max(spellConfig.spellDuration, 0.0f) + spellConfig.spellCooldown;
    TriggerSpell();
}

PlayerBridge& SpellBase::Hero() { return *ManagerModeBase::instance()->Player; }

CharacterBridge* SpellBase::Target() const { return GameplayHelper::GetSpellTarget(spellConfig.targetType); }

Vector2 SpellBase::TargetOnPath() const {
    const CharacterBridge* target = Target();
    return target ? Vector2{target->Place().x, Hero().Place().y} : AimPoint();
}

void SpellBase::Cast(bool isDouble, const std::function<void()>& cast) {
    cast();
    if (isDouble) Single<Delays>().After(*this, GearConstant::DOUBLE_SPELL_DELAY, cast);
}

bool SpellBase::IsDouble() const { return Single<Random>().Range(1.0f, 100.0f) < spellConfig.spellDouble; }
