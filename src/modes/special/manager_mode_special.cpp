#include "modes/special/manager_mode_special.h"

#include "battle/fighters/mode/gameplay_mode_controller.h"
#include "core/time/time_service.h"
#include "modes/campaign/campaign_messages.h"
#include "windows/service/ui_service.h"

// ---- opening ----

Task<> ManagerModeSpecial::OnOpenMode() {
    // The player quits the battle.
    WorldMessenger::Listen<CloseModeSpecialMessage>(*this, [this](const CloseModeSpecialMessage& message) {
        if (message.gameplayMode == gameplayMode) WorldMessenger::Pub(FailCampaignMessage());
    });
    return ManagerModeWaves::OnOpenMode();
}

void ManagerModeSpecial::OnScreenReady() {
    FixedBag bag = GetFixedBag();
    itemGrid = uiScreenMode->FindInChildren<ItemGridModeSpecial>();
    itemGrid->InitializeGridSpecialMode(bag.size);
    itemGrid->SpawnItemConfig(bag.weapon.id, bag.weapon.level, bag.position);
}

void ManagerModeSpecial::Begin() {
    StartTracking();
    ChangeWave().Forget();
}

// ---- from wave to wave ----

Task<> ManagerModeSpecial::ChangeWave() {
    co_await PlayerMoveToNewWay();
    itemGrid->PlayGame();
}

void ManagerModeSpecial::OnWaveWon() {
    itemGrid->ResetAllWeapon();
    if (PassWave()) return Win();
    WhenSeen([this] { ChangeWave().Forget(); }).Forget();
}

// ---- the end ----

void ManagerModeSpecial::Win() {
    Decide();
    PushTracking(BattleResult::win);
    ShowModalWin();
}

void ManagerModeSpecial::OnHeroFallen() {
    PushTracking(BattleResult::lose);
    ShowModalLose();
}

void ManagerModeSpecial::ShowModalLose() {
    WorldMessenger::Pub(FailCampaignMessage());
    ShowResult(LoseWindow()).Forget();
}

Task<> ManagerModeSpecial::ShowResult(ActivityType window, Args args) {
    LifeHandle life = Life();
    co_await WhenSeen([] {});
    try {
        co_await UIService::OpenActivity(window, std::move(args));
    } catch (const std::exception&) {
        if (life.Exists()) Single<GameplayModeController>().CloseGameplayMode(true);
        throw;
    }
}

void ManagerModeSpecial::CheatWinMode() {
    if (!CanPause()) return;
    ClearField();
    Win();
}

// ---- the report ----

void ManagerModeSpecial::StartTracking() { _startTimeBattle = TimeService::CurrentTime(); }

void ManagerModeSpecial::PushTracking(BattleResult result) const {
    auto stat = [this](StatType type) {
        return static_cast<int>(Player->CharacterStatsBridge->GetStat(type));
    };
    BattleReport report = GetReport();
    report.win = result;
    report.playTime = static_cast<int64_t>((TimeService::CurrentTime() - _startTimeBattle).TotalSeconds());
    report.heroUse = Player->Id;
    report.health = stat(StatType::health);
    report.damage = stat(StatType::attack);
    report.defense = stat(StatType::defense);
    FirebaseTracker::LogBattleEnd(report);
}
