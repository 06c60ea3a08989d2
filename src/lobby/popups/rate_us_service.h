#pragma once
#include "lobby/popups/player_rate_us_collection.h"
#include "player/save/player_service_base.h"
#include "player/unlock/condition.h"

// A condition after which the player can be asked to rate the game.
class RateUsCondition : public Condition<RateUsConditionCsv> {
public:
    static std::unique_ptr<RateUsCondition> Make(RateUsConditionType kind);
};

// Asks the player to rate the game, at the next return to the home screen after a condition is met.
class RateUsService : public PlayerServiceOf<RateUsCollection> {
public:
    Task<> Initialize();
    void UpdatePlayerCollection() override;

    // Returns true if the question has opened.
    bool ShowPopup();
    void OnPopupOpened();
    // The player has rated the game, or opened the feedback form, and is not asked again.
    void RateGame();

private:
    void HandleOnTriggerCondition(RateUsConditionType type);

    std::vector<std::unique_ptr<RateUsCondition>> _conditions;
    std::vector<RateUsConditionType> _triggeredConditions;  // met since the start, and not asked for yet
};

namespace PlayerService {
inline ::RateUsService& RateUsService() { return Single<::RateUsService>(); }
}
