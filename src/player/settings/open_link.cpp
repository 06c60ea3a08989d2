#include "player/settings/open_link.h"

#include "core/text/localize_service.h"
#include "engine/device.h"
#include "engine/folders.h"
#include "windows/service/ui_service.h"

void OpenLink(const std::string& link, bool isQuiet) {
    bool isAddress = link.find(':') != link.npos;
    Single<DeviceActions>().OpenWebAddress(isAddress ? link : Single<Folders>().assets + "/" + link);
    if (!isAddress && !isQuiet) UIService::ShowToastNotification(Localized("page_place", link));
}
