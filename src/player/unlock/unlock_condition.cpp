#include "player/unlock/unlock_condition.h"

#include "core/text/localize_service.h"
#include "words/campaign_types.h"
#include "words/feature_calls.h"

namespace {

// Replaces a condition whose feature does not exist. It is never met, so it only says "coming soon".
class UnknownUnlockCondition : public BaseUnlockCondition {
public:
    explicit UnknownUnlockCondition(::UnlockConditionType type) : _type(type) {}
    ::UnlockConditionType UnlockConditionType() const override { return _type; }
    bool IsMeetCondition() const override { return false; }
    std::string GetConditionDescription() const override { return Localized("coming_soon"); }

private:
    ::UnlockConditionType _type;
};

}

std::unique_ptr<BaseUnlockCondition> BaseUnlockCondition::Make(::UnlockConditionType type) {
    return UnlockConditionHelper::GetUnlockCondition(type);
}

std::string BaseUnlockCondition::GetConditionDescription() const {
    return Localized("unlock_" + ToText(UnlockConditionType()), data.conditionValue);
}

void CampaignUnlockCondition::RegisterEvent() { ReportOnce<PassCampaignMessage>(); }

bool CampaignUnlockCondition::IsMeetCondition() const {
    return Single<FeatureCalls>().GetCampaignProgress().LevelPassMax + 1 >= data.conditionValue;
}

std::unique_ptr<BaseUnlockCondition> UnlockConditionHelper::GetUnlockCondition(UnlockConditionType type) {
    const auto& makers = Single<UnlockConditionHelper>()._makers;
    if (auto maker = makers.find(type); maker != makers.end()) return maker->second();
    if (type == UnlockConditionType::coming_soon || !IsDeclared(type)) return nullptr;
    LogHelper::LogWarningFormat("Nobody answers for the condition {}, it stays closed", ToText(type));
    return std::make_unique<UnknownUnlockCondition>(type);
}
