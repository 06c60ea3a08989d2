#pragma once
#include "lobby/popups/player_rate_us_collection.h"
#include "player/save/player_service_base.h"
#include "player/unlock/condition.h"

// The moment in which the player can be asked for his opinion.
class RateUsCondition : public Condition<RateUsConditionCsv> {
public:
    static std::unique_ptr<RateUsCondition> Make(RateUsConditionType kind);
};

// Asks the player once what he thinks of the game, when he comes home after a condition was met.
class RateUsService : public PlayerServiceOf<RateUsCollection> {
public:
    Task<> Initialize();
    void UpdatePlayerCollection() override;

    // True when the question has opened.
    bool ShowPopup();
    void OnPopupOpened();
    // He has, or went to tell us what is missing: nobody asks him again.
    void RateGame();

private:
    void HandleOnTriggerCondition(RateUsConditionType type);

    std::vector<std::unique_ptr<RateUsCondition>> _conditions;
    std::vector<RateUsConditionType> _triggeredConditions;  // since the start, and not asked for yet
};

namespace PlayerService {
inline ::RateUsService& RateUsService() { return Single<::RateUsService>(); }
}
