#include "modes/campaign/screen/modal_stat_campaign.h"

#include "base/messenger.h"
#include "core/text/stat_utils.h"
#include "modes/campaign/campaign_messages.h"
#include "modes/campaign/run/campaign_service.h"
#include "windows/service/ui_service.h"
#include "words/stat_constant.h"

void StatInfoCampaign::FillData(StatType type, float valueInfo, float valueIncrease) {
    float parts = StatConstant::IsShownByPercent(type) ? 100 : 1;  // the bubble, too, shows whole numbers
    StatInfoUI::FillData(type, std::round((valueInfo + valueIncrease) * parts) / parts);
    std::string text = StatUtils::GetValueText(type, valueInfo);
    if (valueIncrease > 0)
        text += fmt::format(" <color=#BAE85C>+{}</color>", StatUtils::GetValueText(type, valueIncrease));
    txtValueStat->SetText(text);
}

Task<> ModalStatCampaign::Initialize(const Args&) {
    BindQuit(*btnExitCampaign);
    btnExitCampaign->GetObject().SetActive(!PlayerService::CampaignService().IsLevelTutorial());
    FillData();
    co_return;
}

void ModalStatCampaign::FillData() {
    const Handle<PlayerBridge>& hero = PlayerService::CampaignService().currentPlayer;
    if (!hero) return;
    _stats.Show(StatConstant::StatTypeViewSimplified.size(), *statInfoUI, *rotStatInfo);
    for (size_t index = 0; StatType stat : StatConstant::StatTypeViewSimplified) {
        _stats[index++].FillData(stat, hero->CharacterStatsBridge->GetStat(stat), 0);
    }
}

void ModalStatCampaign::Quit() {
    UIService::CloseAllModals();
    WorldMessenger::Pub(CloseCampaignMessage());
    WorldMessenger::Pub(FailCampaignMessage());
}
