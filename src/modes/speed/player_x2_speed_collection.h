#pragma once
#include "player/save/base_player_component.h"
#include "player/save/player_collection_name.h"

// The battle speeds that the player owns.
class PlayerX2SpeedCollection : public BasePlayerComponent {
public:
    bool X2SpeedFree = false;     // the free X2 was used or is no longer offered
    bool X2SpeedFreeNow = false;  // the free X2 is active in the present battle
    bool ActiveX2Speed = false;
    bool ActiveX3Speed = false;

    void SetActiveX2() { ActiveX2Speed = true; }
    void SetActiveX3() { ActiveX3Speed = true; }

    template <class F>
    void Fields(F& f) {
        BasePlayerComponent::Fields(f);
        f(X2SpeedFree, "X2SpeedFree", "x2_speed_free");
        f(X2SpeedFreeNow, "X2SpeedFreeNow", "x2_speed_free_now");
        f(ActiveX2Speed, "ActiveX2Speed", "x2_speed");
        f(ActiveX3Speed, "ActiveX3Speed", "x3_speed");
    }
};

inline constexpr SaveSlotOf<PlayerX2SpeedCollection> X2SpeedCollection{PlayerCollectionName::PLAYER_X2_SPEED};
