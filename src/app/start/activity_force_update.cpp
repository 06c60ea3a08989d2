#include "app/start/activity_force_update.h"

#include "engine/device.h"
#include "engine/tables.h"
#include "player/settings/setting_tables.h"

Task<> ActivityForceUpdate::Initialize(const Args& args) {
    auto [data] = args.Read<ForceUpdateData>();
    version->SetText(data.oldVersion + " => " + data.newVersion);
    const std::string& store = Single<Tables>().Load<LinkConfigData>().Store();
    buttonYes->GetObject().SetActive(!store.empty());
    hint->SetActive(store.empty());
    buttonYes->onClick.Listen(*this, [store] { Single<DeviceActions>().OpenWebAddress(store); });
    co_return;
}
