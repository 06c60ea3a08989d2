#include "modes/campaign/run/manager_mode_campaign.h"

#include "battle/fighters/mode/gameplay_mode_controller.h"
#include "core/sound/audio_utils.h"
#include "core/text/localize_service.h"
#include "engine/audio.h"
#include "engine/input.h"
#include "modes/campaign/campaign_messages.h"
#include "modes/campaign/run/booster_service.h"
#include "modes/campaign/screen/screen_campaign.h"
#include "modes/speed/x2_speed_service.h"
#include "windows/service/ui_service.h"

namespace {

// Opens a window. If the game does not have it, `otherwise` runs instead, so that the run continues.
void OpenOr(ActivityType type, const std::function<void()>& otherwise) {
    if (!UIService::Exists(type)) return otherwise();
    UIService::OpenActivity(type).Forget();
}

}

// ---- opening and closing ----

Task<> ManagerModeCampaign::OnOpenMode() {
    Single<BoosterService>().ResetBooster();
    Subscribe();
    _campaignService.RegisterEvent();
    return ManagerModeWaves::OnOpenMode();
}

void ManagerModeCampaign::Subscribe() {
    WorldMessenger::Listen<CloseCampaignMessage>(*this, &ManagerModeCampaign::OnQuitCampaign);
    WorldMessenger::Listen<MoveToStartGameMessage>(*this, [this] { MoveToStartGame().Forget(); });
    WorldMessenger::Listen<ExitShopMessage>(*this, [this] { HandleExitShop().Forget(); });
    Single<Input>().Listen(*this, [this](const InputEvent& event) {
        if (event.kind == InputEvent::Kind::Quit) OnAppQuit();
    });
}

std::string ManagerModeCampaign::BgName() const {
    return _campaignService.BgNameCampaign(_campaignService.CurrentLevel());
}

void ManagerModeCampaign::OnHeroReady() {
    _campaignService.currentPlayer = Player;
    if (_campaignService.IsOldGame) {
        _campaignService.LoadOldData();
    } else {
        _campaignService.LoadNewCampaignData();
    }
}

void ManagerModeCampaign::OnScreenReady() {
    _campaignService.itemGrid = uiScreenMode ? uiScreenMode->FindInChildren<ItemGridCampaign>() : nullptr;
    if (_campaignService.itemGrid) _campaignService.itemGrid->InitCampaign();
}

void ManagerModeCampaign::OnCloseMode() {
    _campaignService.UnSubEvent();
    _campaignService.ClearOldCampaign();
    ManagerModeWaves::OnCloseMode();
}

ScreenCampaign* ManagerModeCampaign::screenCampaign() const {
    return uiScreenMode ? uiScreenMode->Find<ScreenCampaign>() : nullptr;
}

// ---- stops ----

void ManagerModeCampaign::Begin() {
    GoToFirstStop();
    _campaignService.StartTracking();
}

void ManagerModeCampaign::GoToFirstStop() {
    if (_campaignService.IsOldGame) return ContinueOldGame();
    (_campaignService.IsUnlockBooster() ? MoveToBooster() : MoveToStartGame()).Forget();
}

void ManagerModeCampaign::ContinueOldGame() {
    _campaignService.PlayOldCampaign();
    const PlayerCampaign& run = _campaignService.Run();
    if (run.isWaitRevive) {
        // The hero dies again: this brings back the question about the revive, which was not answered.
        _campaignService.OnFight();
        CheatHeroDead();
    } else if (_campaignService.CanMoveToShop()) {
        MoveToShopWave().Forget();
    } else if (run.isOpenChest) {
        MoveToOldItems().Forget();
    } else {
        MoveToChestWave(run.idChest).Forget();
    }
}

Task<> ManagerModeCampaign::MoveToBooster() {
    NPCBooster->Show();
    co_await PlayerMoveToNewWay();
    StayBehind(*NPCBooster);
    OpenOr(ActivityType::activity_booster_campaign, [] { WorldMessenger::Pub(MoveToStartGameMessage()); });
}

Task<> ManagerModeCampaign::MoveToStartGame() {
    ChestConfig config = CampaignConfigData::GetChestStartGame();
    CampaignChest& chest = ShowChest(config.idChest);
    NPCBooster->FadeOut();
    co_await PlayerMoveToNewWay();
    ComeToNextStop(*NPCBooster);
    co_await OpenChest(chest, config);
}

Task<> ManagerModeCampaign::MoveToChestWave(int idChest) {
    const CampaignConfigData& table = CampaignService::Config();
    ChestConfig config = idChest < 0 ? table.GetChestReward() : table.GetChestReward(idChest);
    CampaignChest& chest = ShowChest(config.idChest);
    _campaignService.SetChestId(config.idChest);
    NPCShop->FadeOut();
    co_await PlayerMoveToNewWay();
    ComeToNextStop(*NPCShop);
    co_await OpenChest(chest, config);
}

Task<> ManagerModeCampaign::MoveToShopWave() {
    CloseChest();
    NPCShop->Show();
    co_await PlayerMoveToNewWay();
    StayBehind(*NPCShop);
    PlayerService::X2SpeedService().SetTimeToDefault();
    screenCampaign()->OnEnterShopCampaign();
    co_await SlideView(false);
    screenCampaign()->ShowShop();
}

// The chest was opened before the game ended: its items are already in the bag.
Task<> ManagerModeCampaign::MoveToOldItems() {
    co_await PlayerMoveToNewWay();
    co_await TakeItems(CampaignConfigData::GetChestOldGame());
}

Task<> ManagerModeCampaign::HandleExitShop() {
    _campaignService.SetMoveToShop();
    co_await SlideView(true);
    PlayerService::X2SpeedService().ResumeGamePlay();
    co_await MoveToChestWave();
}

void ManagerModeCampaign::StayBehind(NPCCampaign& merchant) {
    merchant.GetObject().SetParent(*enemyTransParent);
}

void ManagerModeCampaign::ComeToNextStop(NPCCampaign& merchant) {
    merchant.GetObject().SetParent(*posNPC);
    merchant.GetObject().SetPosition({0, 0});
}

CampaignChest& ManagerModeCampaign::ShowChest(int idChest) {
    const auto& all = chests->Children();
    for (const auto& chest : all) chest->SetActive(false);
    auto shown = static_cast<size_t>(std::clamp(idChest, 0, static_cast<int>(all.size()) - 1));
    auto& chest = *all[shown]->Find<CampaignChest>();
    chest.Show();
    return chest;
}

// The chest stays open while the player packs.
void ManagerModeCampaign::CloseChest() const {
    constexpr float seconds = 0.3f;
    for (const auto& chest : chests->Children()) chest->Find<CampaignChest>()->FadeOut(seconds);
}

// The items fly to the hero, then to the bag.
Task<> ManagerModeCampaign::OpenChest(CampaignChest& chest, ChestConfig config) {
    Completion<bool> hasLanded;
    chest.PlayAnim([this, from = chest.GetObject().WorldPosition(), hasLanded] {
        chestTrail->SetWorldPosition(from);
        chestTrail->SetActive(true);
        Vector2 hero = chestTrail->Parent()->World().Inverse().Apply(Player->shootPosition->WorldPosition());
        constexpr float height = 3;
        TweenJump(*chestTrail, hero, height, 1, jumpDuration).OnComplete([this, hasLanded] {
            chestTrail->SetActive(false);
            hasLanded.Set(true);
        });
    });
    co_await WaitUntil([hasLanded] { return hasLanded.IsSet(); });
    co_await TakeItems(config);
}

Task<> ManagerModeCampaign::TakeItems(ChestConfig chest) {
    EnterWayMessage items = _campaignService.SpawnNewWeapon(chest);
    co_await SlideView(false);
    BeginPacking();
    screenCampaign()->TakeItems(items);
}

// Moves the background and the panel with the bag together.
Task<> ManagerModeCampaign::SlideView(bool isFight) {
    constexpr float seconds = 0.7f;
    mapManager->SlideTo(isFight, seconds);
    co_await Await(screenCampaign()->SlidePanel(isFight, seconds));
}

// ---- a fight ----

Task<> ManagerModeCampaign::MakeRoom() {
    constexpr float pause = 0.7f;
    CloseChest();
    co_await Wait(pause);
    co_await SlideView(true);
}

void ManagerModeCampaign::OnWaveOver(bool isHeroRevive) {
    _campaignService.OnAllEnemyDead(isHeroRevive);
    if (_campaignService.IsPassStage()) return WinStage();
    WhenSeen([this, isHeroRevive] {
        constexpr float seconds = 0.5f;
        Single<AudioPlayer>().FadeOutSounds(seconds);
        if (isHeroRevive) {
            PlayerService::X2SpeedService().ResumeGamePlay();
            WorldMessenger::Pub(TransitionMessage());
        }
        (_campaignService.CanMoveToShop() ? MoveToShopWave() : MoveToChestWave()).Forget();
        WorldMessenger::Pub(PassWaveCampaignMessage());
    }).Forget();
}

void ManagerModeCampaign::WinStage() {
    Decide();
    PushTracking(BattleResult::win);
    ShowModalWin();
}

void ManagerModeCampaign::ShowModalWin() {
    WhenSeen([] { UIService::OpenActivity(ActivityType::activity_win_campaign).Forget(); }).Forget();
}

// ---- the hero dies, or the player leaves ----

void ManagerModeCampaign::OnHeroFallen() {
    if (_campaignService.CanReviveFree()) {
        _campaignService.SetWaitToRevive(true);
        AskForRevive([] {
            UIService::OpenActivityNotiConfirm(Localized("title_hero_revive"), [](bool) {
                PlayerService::CampaignService().ReviveHero();
            }).Forget();
        });
        return;
    }
    PushTracking(BattleResult::lose);
    auto lose = [this] {
        _campaignService.OnLoseStage();
        ShowModalLose();
    };
    if (!_campaignService.CanRevive()) return lose();
    AskForRevive([lose] { OpenOr(ActivityType::activity_revive_campaign, lose); });
}

// The battle's music has ended with the hero's fall, and the player may take some time to answer.
void ManagerModeCampaign::AskForRevive(std::function<void()> openQuestion) {
    WhenSeen([openQuestion = std::move(openQuestion)] {
        AudioUtils::PlayMusic(AudioClipName::revive_bgm, true).Forget();
        openQuestion();
    }).Forget();
}

// The same wave comes again, after another chest.
void ManagerModeCampaign::OnHeroRevive() {
    if (ScreenCampaign* screen = screenCampaign()) screen->SetProgressWin(1);
    ShowHeroRise();
    ClearField();
    OnWaveOver(true);
}

void ManagerModeCampaign::ShowModalLose() {
    WorldMessenger::Pub(FailCampaignMessage());
    WhenSeen([] {
        OpenOr(ActivityType::activity_lose_campaign,
               [] { Single<GameplayModeController>().CloseGameplayMode(true); });
    }).Forget();
}

// From the second wave on, a run that is left counts as lost and pays for its waves.
void ManagerModeCampaign::OnQuitCampaign() {
    if (_campaignService.CurrentWave() > 1) return CheatLoseMode();
    UIService::CloseAllModals();
    UIService::HideActivity(ActivityType::activity_booster_campaign).Forget();
    Single<GameplayModeController>().CloseGameplayMode(true);
}

// The saved run stays, so that the player can continue it, with the bag as it is packed now.
void ManagerModeCampaign::OnAppQuit() {
    if (!initDone || !_campaignService.HaveOldData()) return;
    if (step == BattleStep::Packing) _campaignService.SaveOldData();
    PushTracking(BattleResult::exit);
    _campaignService.UpdateWaveRewardInfos();
}

void ManagerModeCampaign::PushTracking(BattleResult result) {
    const ScreenCampaign* screen = screenCampaign();
    _campaignService.PushTracking(result, Player->CharacterStatsBridge->GetCurrentHealthInt(),
                                  screen ? screen->PerSecond(WeaponEffectType::ATTACK) : 0,
                                  screen ? screen->PerSecond(WeaponEffectType::SHIELD) : 0);
}

// ---- for developers ----

void ManagerModeCampaign::CheatWinMode() {
    if (!CanPause()) return;
    UIService::HideActivity(ActivityType::activity_booster_campaign).Forget();
    _campaignService.SkipToLastWave();
    CheatWinWave();
}

void ManagerModeCampaign::CheatLoseMode() {
    Player->StopAction();
    WeaponEffectManager.DespawnAllEffect();  // comes first, because enemies whose ice melts can move again
    StandStill();
    _campaignService.OnLoseStage();
    ShowModalLose();
}
