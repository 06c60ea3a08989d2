#include "growth/spells/spell_7_main.h"

#include "base/messenger.h"
#include "base/random.h"
#include "battle/fighters/mode/gameplay_helper.h"
#include "core/assets/path_service.h"
#include "words/campaign_types.h"

// ---- the snowball ----

void Spell7Bullet::Enabled() {
    WorldMessenger::Listen<DespawnEffectMessage>(*this, [this] { DeSpawn(); });
}

void Spell7Bullet::Initialize(const DamageTransfer& damageTransfer, float timeFreeze) {
    _damageTransfer = damageTransfer;
    _timeFreeze = timeFreeze;
    Object& ball = GetObject();
    Vector2 aim = damageTransfer.SpecificTarget->CharacterDamageBridge->HitPosition();
    TweenMoveWorld(ball, aim, Distance(ball.WorldPosition(), aim) / speed)
        .SetEase(Ease::linear)
        .OnComplete([this] { Arrive(); });
}

void Spell7Bullet::Arrive() {
    if (Handle<CharacterBridge> target = _damageTransfer.SpecificTarget) {
        WeaponEffectConfig freeze{_timeFreeze > 0 ? WeaponEffectType::FREEZE : WeaponEffectType::NONE,
                                  _timeFreeze};
        Strike(*target->CharacterDamageBridge, *target, _damageTransfer, freeze);
    }
    PlaySound();
    DeSpawn();
}

void Spell7Bullet::DeSpawn() {
    ShowImpact(GetObject().WorldPosition());
    SpellCast::DeSpawn();
}

// ---- the golem ----

void Spell7Main::Initialize(const SpellConfigCsv& spellConfig) {
    constexpr float coming = 0.25f;
    _spellConfig = spellConfig;
    _isDespawning = false;
    Begin(spellConfig.spellDamage, 0);
    GetObject().SetWorldPosition(hero->Place() + Vector2{widthGap, heightGap});
    GetObject().Find<DrawGroup>()->alpha = 1;
    shooters->SetActive(false);
    PlayOnce(*skeletonRenderer, "spawn");
    Single<Delays>().After(*this, coming, [this] { shooters->SetActive(true); });
    Single<Delays>().After(*this, spellConfig.spellDuration, [this] { DeSpawn(); });
}

void Spell7Main::DeSpawn() {
    constexpr float _fadeoutSeconds = 2;
    if (std::exchange(_isDespawning, true)) return;
    shooters->SetActive(false);
    TweenValue(Life(), 1.0f, 0.0f, _fadeoutSeconds, [this](float alpha) {
        GetObject().Find<DrawGroup>()->alpha = alpha;
    }).OnComplete([this] { SpellCast::DeSpawn(); });
}

void Spell7Main::Fire(Vector2 from) {
    CharacterBridge* target = hero ? GameplayHelper::GetSpellTarget(_spellConfig.targetType) : nullptr;
    if (!target) return;
    PlayOnce(*skeletonRenderer, "attack");
    bool isFreezing = Single<Random>().Range(0.001f, 1.0f) <= _spellConfig.spellSpecialRate;
    PoolService::Spawn<Spell7Bullet>(PoolType::PROJECTILE, PathService::GetSpellBullet(_spellConfig.spellId),
                                     from, *GetObject().Parent())
        .Initialize(LoadDamageTransfer(TypeDame::Normal, target),
                    isFreezing ? _spellConfig.spellSpecialValue : 0);
}

void Spell7Shooter::Update(float seconds) {
    _timer -= seconds;
    if (_timer > 0) return;
    auto& golem = *GetObject().FindInParents<Spell7Main>();
    _timer = golem.AttackCooldown();
    golem.Fire(GetObject().WorldPosition());
}
