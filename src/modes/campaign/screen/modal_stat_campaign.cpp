#include "modes/campaign/screen/modal_stat_campaign.h"

#include "base/messenger.h"
#include "core/text/localize_service.h"
#include "modes/campaign/campaign_messages.h"
#include "windows/service/ui_service.h"

Task<> ModalStatCampaign::Initialize(const Args&) {
    btnExitCampaign->onClick.Listen(*this, [] {
        UIService::OpenActivityNotiConfirm(
            Localized("confirm_quit_gameplay"),
            [](bool isConfirmed) {
                if (!isConfirmed) return;
                UIService::CloseAllModals();
                WorldMessenger::Pub(CloseCampaignMessage());
                WorldMessenger::Pub(FailCampaignMessage());
            },
            true)
            .Forget();
    });
    co_return;
}
