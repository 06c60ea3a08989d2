#include "lobby/tutorial/tutorial_unlocker.h"

#include "economy/money/money_service.h"
#include "lobby/tutorial/tutorial_service.h"
#include "modes/campaign/run/campaign_service.h"
#include "modes/dungeon/dungeon_service.h"
#include "player/unlock/unlock_feature_service.h"

namespace {

using Row = TutorialUnlockConditionValueCsv;

// Checks the condition again after every message of this type. It can also become false again.
template <class Message, bool (*IS_MET)(const Row&)>
class UnlockerAfter : public TutorialUnlocker {
public:
    void RegisterEvent() override { Report<Message>(); }
    bool IsMeetCondition() const override { return IS_MET(data); }
};

bool IsFeatureUnlocked(const Row& row) {
    return PlayerService::UnlockFeatureService().IsUnlocked(static_cast<FeatureType>(row.targetId));
}
bool IsFeatureSeen(const Row& row) {
    return PlayerService::UnlockFeatureService().IsUnlockedAnim(static_cast<FeatureType>(row.targetId));
}
bool HasMoney(const Row& row) {
    return PlayerService::MoneyService().IsHaveEnoughMoney(static_cast<MoneyType>(row.targetId),
                                                           row.targetValue);
}
bool HasReachedLevel(const Row& row) {
    return PlayerService::CampaignService().CurrentLevel() >= row.targetId;
}
bool HasWonInDungeon(const Row& row) {
    auto dungeon = static_cast<TypeDungeon>(row.targetId);
    return PlayerService::DungeonService().GetCurrentDungeonLevel(dungeon, false) > row.targetValue;
}
bool IsOtherDone(const Row& row) {
    return PlayerService::TutorialService().IsTutorialDone(static_cast<TutorialFeatureType>(row.targetId));
}

}

std::unique_ptr<TutorialUnlocker> TutorialUnlocker::Make(TutorialUnlockType kind) {
    switch (kind) {
        using enum TutorialUnlockType;
        case feature_unlocked:
            return std::make_unique<UnlockerAfter<UnlockNewFeatureMessage, IsFeatureUnlocked>>();
        case enough_money: return std::make_unique<UnlockerAfter<MoneyChange, HasMoney>>();
        case level_campaign: return std::make_unique<UnlockerAfter<PassCampaignMessage, HasReachedLevel>>();
        case level_dungeon: return std::make_unique<UnlockerAfter<DungeonClearMessage, HasWonInDungeon>>();
        case anim_feature_unlocked:
            return std::make_unique<UnlockerAfter<AnimUnlockNewFeatureMessage, IsFeatureSeen>>();
        case other_tutorial_done: return std::make_unique<UnlockerAfter<DoneTutorialMessage, IsOtherDone>>();
    }
    return nullptr;
}
