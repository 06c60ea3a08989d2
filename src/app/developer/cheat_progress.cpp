#include "app/developer/cheat_progress.h"

#include "app/developer/enum_options.h"
#include "core/time/time_service.h"
#include "lobby/quests/quest_messages.h"
#include "lobby/tutorial/tutorial_service.h"
#include "modes/campaign/run/campaign_service.h"
#include "windows/service/ui_service.h"

void CheatCampaign::Created() {
    CampaignService& campaign = PlayerService::CampaignService();
    setLevelBtn->onClick.Listen(*this, [this, &campaign] {
        std::optional<int> level = NeedNumber(*levelInput, "Level id wrong format int");
        if (!level) return;
        campaign.CheatLevelMaxCampaign(*level);
        UIService::PubShowMainMenuScreen();  // the home behind the panel shows the new chapter
    });
    setConfigBtn->onClick.Listen(*this, [this, &campaign] {
        std::optional<int> variant = NeedNumber(*configInput, "game play config wrong format int");
        if (variant) campaign.CheatConfigCampaign(*variant);
    });
}

void CheatTutorial::Created() {
    TutorialService& tutorials = PlayerService::TutorialService();
    OfferValues<TutorialFeatureType>(*dropDown);
    doneTut->onClick.Listen(*this, [this, &tutorials] {
        tutorials.CheatDoneTutorial(ChosenValue<TutorialFeatureType>(*dropDown));
    });
    doneAllTut->onClick.Listen(*this, [&tutorials] {
        for (const auto& [feature, name] : EnumList<TutorialFeatureType>::items) {
            tutorials.CheatDoneTutorial(feature);
        }
    });
}

void CheatQuest::Created() {
    OfferValues<QuestType>(*dropDownType);
    OfferValues<QuestTarget>(*dropDownTarget);
    setProgressBtn->onClick.Listen(*this, [this] {
        std::optional<int> value = NeedNumber(*valueInput);
        if (!value) return;
        WorldMessenger::Pub(CheatQuestMessage{.questType = ChosenValue<QuestType>(*dropDownType),
                                              .questTarget = ChosenValue<QuestTarget>(*dropDownTarget),
                                              .targetId = idQuestInput->Number().value_or(-1),
                                              .valueQuest = *value});
    });
}

void CheatTimeUI::Created() {
    addTimeCheatBtn->onClick.Listen(*this, [this] { Single<CheatTime>().Add(inputTimeCheat->Text()); });
}
