#include "lobby/endless_sale/endless_sale_service.h"
#include "modes/campaign/run/campaign_service.h"
#include "tests/app/window_samples.h"
#include "windows/service/ui_service.h"

namespace {

// Opens two chains: the first waits for a purchase, the second has a free step.
void Open(const Args& args = {}) {
    PlayerService::CampaignService().CheatLevelMaxCampaign(24);
    EndlessSaleService& sales = PlayerService::EndlessSaleService();
    for (EndlessType type : {EndlessType::gear, EndlessType::pet}) sales.UnlockEndlessPack(type);
    for (int milestone : {1, 2}) sales.ClaimRewardEndless(EndlessType::gear, milestone);
    UIService::OpenModalAsync(ModalType::modal_endless_sale, args).Forget();
}

const AddSamples sales({
    {"modal_endless_sale", [] { Open(); }},
    {"modal_endless_sale_pet", [] { Open(Args(EndlessType::pet)); }},
});

}
