#include "lobby/popups/rate_us_service.h"

#include <charconv>

#include "engine/tables.h"
#include "modes/campaign/run/campaign_service.h"
#include "windows/service/ui_service.h"

namespace {

// The player has won this level of the campaign.
class RateUsPassMapCampaignCondition : public RateUsCondition {
public:
    void RegisterEvent() override { Report<PassCampaignMessage>(); }
    bool IsMeetCondition() const override {
        int level = 0;
        const std::string& text = data.conditionValue;
        std::from_chars(text.data(), text.data() + text.size(), level);
        return level < PlayerService::CampaignService().GetLevelPassMax();
    }
};

}

std::unique_ptr<RateUsCondition> RateUsCondition::Make(RateUsConditionType kind) {
    switch (kind) {
        case RateUsConditionType::pass_map_campaign:
            return std::make_unique<RateUsPassMapCampaignCondition>();
    }
    return nullptr;
}

Task<> RateUsService::Initialize() {
    CreateOrLoadPlayerCollection();
    const auto& rows = Single<Tables>().Load<RateUsConfigData>().conditions;
    for (const auto& [type, name] : EnumList<RateUsConditionType>::items) {
        const RateUsConditionCsv* row = rows.Find(type);
        std::unique_ptr<RateUsCondition> condition = RateUsCondition::Make(type);
        condition->InitializeData(row ? *row : RateUsConditionCsv{type, ""},
                                  [this, type] { HandleOnTriggerCondition(type); });
        _conditions.push_back(std::move(condition));
    }
    co_return;
}

void RateUsService::UpdatePlayerCollection() {
    PlayerServiceOf::UpdatePlayerCollection();
    _triggeredConditions.clear();  // they belong to the previous player
}

void RateUsService::HandleOnTriggerCondition(RateUsConditionType type) {
    if (!_playerData->IsRated && !_playerData->IsTriggered(type)) _triggeredConditions.push_back(type);
}

bool RateUsService::ShowPopup() {
    if (_triggeredConditions.empty() || !UIService::canShowActivityPack()) return false;
    UIService::OpenActivity(ActivityType::activity_rate_us).Forget();
    return true;
}

// Saves the conditions only now: if the question did not open, the player is asked again.
void RateUsService::OnPopupOpened() {
    std::ranges::copy(std::exchange(_triggeredConditions, {}),
                      std::back_inserter(_playerData->TriggeredConditions));
    SavePlayerCollection();
}

void RateUsService::RateGame() {
    _playerData->IsRated = true;
    SavePlayerCollection();
}
