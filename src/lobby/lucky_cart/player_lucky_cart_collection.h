#pragma once
#include "player/save/base_player_component.h"
#include "player/save/player_collection_name.h"

class PlayerLuckyCartCollection : public BasePlayerComponent {
public:
    int TransportCount = 0;                   // sum of the multipliers of all transports
    int FreeTransportMultiply = 0;            // multiplier of the free transport that waits
    int TransportConsecutiveSuccessTime = 0;  // free transports won in a row; above 0, one waits

    void ClearFreeTransport() { FreeTransportMultiply = TransportConsecutiveSuccessTime = 0; }

    template <class F>
    void Fields(F& f) {
        BasePlayerComponent::Fields(f);
        f(TransportCount, "TransportCount", "transport_count");
        f(FreeTransportMultiply, "FreeTransportMultiply", "free_transport_multiply");
        f(TransportConsecutiveSuccessTime, "TransportConsecutiveSuccessTime",
          "transport_consecutive_success_time");
    }
};

inline constexpr SaveSlotOf<PlayerLuckyCartCollection> LuckyCartCollection{PlayerCollectionName::LUCKY_CART};
