#include "player/unlock/unlock_feature_service.h"

#include "core/text/localize_service.h"
#include "engine/tables.h"

std::vector<FeatureType> UnlockFeatureConfigData::FeaturesShowAnim() const {
    std::vector<FeatureType> features;
    for (const auto& [featureType, row] : unlockFeatureMap) {
        if (row.isShowAnim) features.push_back(featureType);
    }
    return features;
}

FeatureUnlocker::FeatureUnlocker(const UnlockFeatureCsv& row, OnUnlock onUnlock)
    : _conditions(row.conditions, [this] { CheckUnlock(); }),
      _onUnlock(std::move(onUnlock)),
      _featureType(row.featureType),
      _isShowAnim(row.isShowAnim) {
    if (Conditions().size() == row.conditions.size()) return;
    throw std::runtime_error(ToText(_featureType) + " has a condition of no kind");
}

void FeatureUnlocker::CheckUnlock() {
    if (IsUnlock()) _onUnlock(_featureType, _isShowAnim);
}

Task<> UnlockFeatureService::Initialize() {
    CreateOrLoadPlayerCollection();
    _configData = &Single<Tables>().Load<UnlockFeatureConfigData>();
    ReloadData();
    co_return;
}

void UnlockFeatureService::ReloadData() {
    _featureUnlocker.clear();
    for (const auto& [featureType, row] : _configData->unlockFeatureMap) {
        _featureUnlocker[featureType] = std::make_unique<FeatureUnlocker>(
            row, [this](FeatureType type, bool isShowAnim) { OnUnlock(type, isShowAnim); });
    }
    CheckDoneShowAnim();
}

// Features that are already unlocked get no animation.
void UnlockFeatureService::CheckDoneShowAnim() {
    for (FeatureType featureType : _configData->FeaturesShowAnim()) {
        if (IsUnlocked(featureType) && !IsUnlockedAnim(featureType)) SetDoneAnim(featureType);
    }
}

void UnlockFeatureService::OnUnlock(FeatureType featureType, bool isShowAnim) {
    if (isShowAnim && !IsUnlockedAnim(featureType)) WorldMessenger::Pub(FeatureFlyMessage{featureType});
    WorldMessenger::Pub(UnlockNewFeatureMessage{featureType});
}

const FeatureUnlocker* UnlockFeatureService::FindUnlocker(FeatureType featureType) const {
    auto found = _featureUnlocker.find(featureType);
    return found == _featureUnlocker.end() ? nullptr : found->second.get();
}

bool UnlockFeatureService::IsUnlocked(FeatureType featureType) const {
    if (featureType == FeatureType::coming_soon) return false;
    const FeatureUnlocker* unlocker = FindUnlocker(featureType);
    return !unlocker || unlocker->IsUnlock();
}

bool UnlockFeatureService::IsUnlockedAnim(FeatureType featureType) const {
    return IsUnlocked(featureType) && _playerData->IsShowAnim(featureType);
}

void UnlockFeatureService::SetDoneAnim(FeatureType featureType) {
    _playerData->FeaturesTypeUnlock.push_back(featureType);
    SavePlayerCollection();
}

std::string UnlockFeatureService::GetConditionDescription(FeatureType featureType) const {
    if (featureType == FeatureType::coming_soon) return Localized("coming_soon");
    const FeatureUnlocker* unlocker = FindUnlocker(featureType);
    if (!unlocker) return {};
    auto missing = std::ranges::find_if(unlocker->Conditions(),
                                        [](const auto& condition) { return !condition->IsMeetCondition(); });
    return missing == unlocker->Conditions().end() ? std::string() : (*missing)->GetConditionDescription();
}

std::string UnlockFeatureService::ForceGetConditionDescription(FeatureType featureType) const {
    if (featureType == FeatureType::coming_soon) return Localized("coming_soon");
    const FeatureUnlocker* unlocker = FindUnlocker(featureType);
    return unlocker && !unlocker->Conditions().empty()
               ? unlocker->Conditions().front()->GetConditionDescription()
               : std::string();
}

FeatureType UnlockFeatureService::GetFeatureTypeByTutorialType(TutorialFeatureType tutorialType) {
    switch (tutorialType) {
        case TutorialFeatureType::skill_upgrade_tutorial: return FeatureType::uprgade_stat;
        case TutorialFeatureType::hero_tutorial: return FeatureType::hero;
        case TutorialFeatureType::gear_tutorial: return FeatureType::gear;
        case TutorialFeatureType::quest: return FeatureType::quest;
        case TutorialFeatureType::explore: return FeatureType::explore;
        case TutorialFeatureType::dungeon_tutorial: return FeatureType::dungeon_coin;
        case TutorialFeatureType::relic_tutorial: return FeatureType::relic;
        case TutorialFeatureType::pet_tutorial: return FeatureType::pet;
        default: return FeatureType::coming_soon;
    }
}

int UnlockFeatureService::GetLevelCampaignTriggerTutorial(TutorialFeatureType tutorialType) const {
    FeatureType featureType = GetFeatureTypeByTutorialType(tutorialType);
    if (featureType == FeatureType::coming_soon) return -1;
    return GetUnlockFeatureByType(featureType).conditions.at(0).conditionValue;
}
