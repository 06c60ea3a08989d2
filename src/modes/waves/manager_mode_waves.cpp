#include "modes/waves/manager_mode_waves.h"

#include "battle/fighters/enemies/boss_health_bar.h"
#include "battle/fighters/shots/base_bullet_component.h"
#include "core/sound/audio_utils.h"
#include "engine/frame_loop.h"
#include "engine/input.h"
#include "growth/heroes/hero_service.h"
#include "growth/power/effect_service.h"
#include "growth/power/player_stat_service.h"
#include "modes/speed/x2_speed_service.h"
#include "modes/waves/screen_waves.h"
#include "windows/service/ui_service.h"

// ---- opening and closing ----

Task<> ManagerModeWaves::OnOpenMode() {
    WorldMessenger::Listen<GameplayScope, PlayGameMessage>(*this, &ManagerModeWaves::StartFight);
    WorldMessenger::Listen<SpawnMinionsMessage>(*this, &ManagerModeWaves::SpawnMinions);
    Single<Input>().Listen(*this, [this](const InputEvent& event) {
        bool isTap = event.kind == InputEvent::Kind::PointerDown;
        if (isTap && Single<FrameLoop>().RealTime() >= _hurriedFrom) _shownUntil = 0;
    });
    if (!isInWindow) {
        AudioUtils::PlayMusic(AudioClipName::bgm_combat, true).Forget();
        PlayerService::X2SpeedService().SetTimeScaleStartGame(IsOldGame());
    }
    // The hero comes first: the start values of a battle depend on the hero, and the bag depends on these
    // values.
    SpawnHero();
    OnHeroReady();
    mapManager->Initialize(BgName());
    if (!isInWindow) {
        co_await OpenScreen();
        OnScreenReady();
    }
    weaponManager.Initialize(*Player, enemiesInAttackRange);
    if (!isInWindow) co_await InitializeCompanions();
    initDone = true;
    co_await Wait(timeDelay);
    Begin();
}

void ManagerModeWaves::SpawnHero() {
    int heroId = PlayerService::HeroService().GetHeroEquipped();
    SpawnPlayer(
        heroId, PlayerService::PlayerStatService().LoadPlayerBaseStatFromDataCsv(heroId),
        [this] { OnHeroDead(); },
        [this] {
            GoOn();
            OnHeroRevive();
        });
    const EffectService& bonuses = PlayerService::EffectService();
    Player->CharacterStatsBridge->FillDataEffects(
        bonuses.GetEffectData(EffectTarget::hero, EffectType::base_stat_change),
        bonuses.GetEffectData(EffectTarget::hero, EffectType::stat_change));
    bonuses.ActiveEffectPassive(*Player);
}

void ManagerModeWaves::OnCloseMode() {
    initDone = false;
    ClearField();
    ForEachCompanion(&BattleCompanion::DeSpawn);
    if (Player) Player->DeSpawnCharacter();
    CloseScreen();
}

ScreenWaves* ManagerModeWaves::GetScreen() const {
    return uiScreenMode ? uiScreenMode->Find<ScreenWaves>() : nullptr;
}

// ---- between two fights ----

Task<> ManagerModeWaves::PlayerMoveToNewWay() {
    step = BattleStep::Moving;
    if (!isInWindow && AudioUtils::CurrentBgMusic() != AudioClipName::bgm_combat) {
        AudioUtils::PlayMusic(AudioClipName::bgm_combat, true).Forget();  // after a boss
    }
    ForEachCompanion([](BattleCompanion& companion) { companion.ChangeToMove(true); });
    if (BossHealthBar) BossHealthBar->HideBossHealthAnim();
    Player->CharacterBuffSpecialStatsBridge->ResetBuffEffect();
    Player->CharacterStatsBridge->HideDefenseTxt();
    Player->SetDirection(1, 0);
    mapManager->MoveBackground(*enemyTransParent, timeMove);
    co_await Wait(timeMove);
    Player->SetDirection(0, 0);
    ForEachCompanion([](BattleCompanion& companion) { companion.ChangeToMove(false); });
}

void ManagerModeWaves::BeginPacking() {
    step = BattleStep::Packing;
    PlayerService::X2SpeedService().SetTimeToDefault();
}

// ---- the end ----

void ManagerModeWaves::ClearField() {
    _waits.End();
    step = BattleStep::Moving;
    StopAttack();
    weaponManager.DespawnWeapon();
    ForEachCompanion(&BattleCompanion::Stop);
    WeaponEffectManager.DespawnAllEffect();
    WorldMessenger::Pub(DespawnEffectMessage());
    ClearAllEnemies();
    if (ScreenWaves* screen = GetScreen()) screen->HideLowHPEffect();
}

void ManagerModeWaves::Decide() {
    isEndBattle = true;
    if (isInWindow) return;
    PlayerService::X2SpeedService().SetTimeToDefault();
    UIService::CloseAllModals();
}

void ManagerModeWaves::StandStill() {
    Decide();
    _waits.End();
    StopAllEnemies();
    StopAttack();
    ForEachCompanion(&BattleCompanion::Stop);
    for (BaseBulletComponent* shot : GetObject().FindAll<BaseBulletComponent>()) shot->Despawn();
}

// Does nothing if the result is already certain.
void ManagerModeWaves::OnHeroDead() {
    if (isEndBattle) return;
    StandStill();
    ShowHeroFall();
    OnHeroFallen();
}

void ManagerModeWaves::CheatWinWave() {
    if (!CanPause()) return;
    ClearField();
    OnWaveWon();
}

Task<> ManagerModeWaves::Await(Task<> task) const {
    LifeHandle step = LifeOf(_waits);
    co_await std::move(task);
    if (!step.Exists()) throw Cancelled();
}
