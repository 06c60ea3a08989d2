#include "economy/vip_card/vip_card_service.h"
#include "modes/campaign/run/campaign_service.h"
#include "tests/app/window_samples.h"
#include "windows/service/ui_service.h"

namespace {

void Open() {
    PlayerService::CampaignService().CheatLevelMaxCampaign(24);
    UIService::OpenModalAsync(ModalType::modal_vip_card).Forget();
}

const AddSamples cards({
    {"modal_vip_card", Open},
    {"modal_vip_card_owned",
     [] {
         PlayerService::VipCardService().BuyVipCard(VipCardType::lifetime);
         Open();
     }},
});

}
