#include "modes/campaign/run/campaign_service.h"

#include "core/text/localize_service.h"
#include "core/time/time_service.h"
#include "economy/money/money_service.h"
#include "engine/asset_storage.h"
#include "engine/tables.h"
#include "player/login/vl_firebase_remote_config.h"
#include "player/save/player_auth_service.h"
#include "player/tracking/apps_flyer_service.h"

// ---- the save ----

Task<> CampaignService::Initialize() {
    CreateOrLoadPlayerCollection();
    _currentLevel = GetLevelPassMax();
    TryGetAbTest();
    SavePlayerCollection();
    ReadLandAhead();
    co_return;
}

void CampaignService::UpdatePlayerCollection() {
    PlayerServiceOf::UpdatePlayerCollection();
    TryGetAbTest();
    ReadLandAhead();
}

// Loads the pictures of the next level early: the main screen and the next battle show them.
void CampaignService::ReadLandAhead() const {
    Single<AssetStorage>().ReadAhead(LandOfCampaign(GetLevelPassMax()));
}

// Players in the A/B test keep the variant that they got first. All others have variant 0.
void CampaignService::TryGetAbTest() {
    int& variant = _playerData->CampaignGamePlayId;
    if (!PlayerService::PlayerAuthService().IsPlayerAbTest()) {
        variant = 0;
    } else if (variant < 0) {
        variant = 0;
        Guarded([&] {
            variant =
                static_cast<int>(VlFirebaseRemoteConfig::GetLongValue(RemoteConfigParam::GAME_PLAY_CONFIG));
        });
    }
    if (!Config().HasVariant(variant)) variant = 0;  // the save is damaged
}

void CampaignService::RegisterEvent() {
    WorldMessenger::Sub<MoneyEarnMessage>([this](const MoneyEarnMessage& earned) {
        if (earned.Type == MoneyType::gold) _spent.goldEarn += earned.value;
    }).AddTo(_subscriptions);
}

void CampaignService::UnSubEvent() {
    UnsubscribeAll(_subscriptions);
    IsOldGame = false;
}

// ---- progress ----

void CampaignService::CheatLevelMaxCampaign(int levelNext) {
    levelNext = std::max(levelNext, 0);
    _playerData->CheatLevelMaxCampagin(levelNext);
    SavePlayerCollection();
    ReadLandAhead();
    WorldMessenger::Pub(PassCampaignMessage{levelNext});
}

void CampaignService::CheatConfigCampaign(int variant) {
    _playerData->CampaignGamePlayId = std::max(variant, 0);
    SavePlayerCollection();
}

// ---- levels ----

const CampaignConfigData& CampaignService::Config() { return Single<Tables>().Load<CampaignConfigData>(); }

const CampaignLevelConfig& CampaignService::LevelConfig(int level, bool isShared) const {
    return Config().GetCampaignLevelConfig(isShared ? 0 : GamePlayConfig(), level);
}

std::string CampaignService::GetChapterText(int level) {
    return level == 0 ? Localized(LocalizeConstant::CHAPTER_TUTORIAL)
                      : Localized(LocalizeConstant::CHAPTER_X, level);
}

std::string CampaignService::GetNameCampaign(int level, bool isShared) const {
    return Localized(LevelConfig(level, isShared).nameCampagin);
}

std::string CampaignService::GetIconCampaign(int level, bool isShared) const {
    return "spriteatlas-icon_campaign/" + LevelConfig(level, isShared).iconName;
}

// ---- the first level ----

bool CampaignService::IsLevelTutorial() const {
    return !_playerData->TutorialCampaign && _currentLevel == Config().levelTutorial && _isFirstPlayLevel;
}

void CampaignService::SetTutDone() {
    _playerData->TutorialCampaign = true;
    SavePlayerCollection();
}

// ---- reports ----

// Reports the first levels that a new player wins.
void CampaignService::TrackingAppsFlyer() const {
    auto& attribution = Single<AppsFlyerService>();
    switch (_playerData->CampaginLevelPassMax) {
        case 1: return attribution.LogEventCompleteCampaign1();
        case 2: return attribution.LogEventCompleteCampaign2();
        case 3: return attribution.LogEventCompleteCampaign3();
        case 4: return attribution.LogEventCompleteCampaign4();
        case 5: return attribution.LogEventCompleteCampaign5();
        default: break;
    }
}

void CampaignService::StartTracking() {
    _startTimeBattle = TimeService::CurrentTime();
    _numberReroll = 0;
    _spent = {};
}

void CampaignService::PushTracking(BattleResult result, int health, int damage, int defense) {
    BattleReport report{
        .battleType = "CAMPAIGN",
        .stageId = _currentLevel,
        .win = result,
        .playTime = static_cast<int64_t>((TimeService::CurrentTime() - _startTimeBattle).TotalSeconds()),
        .heroUse = currentPlayer ? currentPlayer->Id : -1,
        .maxWave = result == BattleResult::win ? _currentWave - 1 : _currentWave,
        .reroll = std::exchange(_numberReroll, 0),
        .health = health,
        .damage = damage,
        .defense = defense};
    FirebaseTracker::LogBattleCampaignEnd(report, _spent);
}
