#pragma once
#include "player/save/base_player_component.h"
#include "player/save/player_collection_name.h"

class PlayerLuckyCartCollection : public BasePlayerComponent {
public:
    int TransportCount = 0;                   // the multipliers of all transports so far
    int FreeTransportMultiply = 0;            // of the free one that waits
    int TransportConsecutiveSuccessTime = 0;  // free ones won in a row; one waits while it is above 0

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
