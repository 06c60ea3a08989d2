#include "economy/gift_code/gift_code_claim_service.h"
#include "economy/gift_code/modal_gift_code.h"
#include "engine/tables.h"

void RegisterGiftCode() {
    Single<Tables>().Register<GiftCodeConfigData>();
    PlayerService::Join("GiftCodeClaimService",
                        {.Initialize = [] { return PlayerService::GiftCodeClaimService().Initialize(); }});
    Single<ComponentTypes>().Register<ModalGiftCode>();
}
