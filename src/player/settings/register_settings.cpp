#include "engine/tables.h"
#include "player/settings/modal_select_language.h"
#include "player/settings/modal_setting.h"
#include "player/settings/setting_service.h"
#include "player/settings/setting_tables.h"

void RegisterSettings() {
    Single<Tables>().Register<BannedWordConfigData>();
    Single<Tables>().Register<LinkConfigData>();
    PlayerSaveLoadService::Join(SettingCollection);
    PlayerService::Join("SettingService", PlayerServiceSteps::Of<SettingService>());
    Single<ComponentTypes>()
        .Register<ModalSetting, SettingSwitchButton, ModalSelectLanguage, LanguageSelectElement>();
}
