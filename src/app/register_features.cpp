#include "app/register_features.h"

#include "game/energy/energy_service.h"
#include "game/gift_code/gift_code_claim_service.h"
#include "game/language/modal_select_language.h"
#include "game/login/modal_account.h"
#include "game/money/money_service.h"
#include "game/player/player_save_load_service.h"
#include "game/power/power_service.h"
#include "game/resource/resource_service.h"
#include "game/setting/setting_service.h"
#include "game/tracking/tracking_service.h"
#include "game/unlock/unlock_feature_service.h"
#include "game/windows/register_windows.h"

void RegisterFeatures() {
    RegisterWindows();
    RegisterPlayerSave();
    RegisterResource();
    RegisterMoney();
    RegisterTracking();
    RegisterEnergy();
    RegisterUnlockFeature();
    RegisterPower();
    RegisterGiftCode();
    RegisterSetting();
    RegisterLanguage();
    RegisterLogin();
}
