#include "app/start/register_features.h"

#include "battle/stage/register_looks.h"
#include "battle/stage/register_tables.h"
#include "economy/energy/energy_service.h"
#include "economy/gift_code/gift_code_claim_service.h"
#include "economy/money/money_service.h"
#include "economy/rewards/resource_service.h"
#include "growth/power/power_service.h"
#include "modes/campaign/register_campaign.h"
#include "player/account/modal_account.h"
#include "player/save/player_save_load_service.h"
#include "player/settings/modal_select_language.h"
#include "player/settings/setting_service.h"
#include "player/tracking/tracking_service.h"
#include "player/unlock/unlock_feature_service.h"
#include "windows/service/register_windows.h"

void RegisterFeatures() {
    RegisterWindows();
    RegisterBattleLooks();
    RegisterBattleTables();
    RegisterPlayerSave();
    RegisterResource();
    RegisterMoney();
    RegisterTracking();
    RegisterEnergy();
    RegisterUnlockFeature();
    RegisterPower();
    RegisterGiftCode();
    RegisterCampaign();
    RegisterSetting();
    RegisterLanguage();
    RegisterLogin();
}
