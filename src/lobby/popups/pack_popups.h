#pragma once
#include "base/messenger.h"
#include "words/shop_types.h"

// Offers that open by themselves, one after the other, when the player returns to the home screen. The two
// timed packs for gear and pets are checked every time its campaign tab opens, the others only once after
// each battle.
class PackPopups {
public:
    void Listen();
    // Returns true if an offer has opened.
    bool ShowNext();
    // For lessons that have shown this pack themselves, or do not need it.
    void Forget(PackType pack);

private:
    enum class RemoveAd { Idle, Armed, Shown };  // a watched video arms it; it opens once

    void Arrive();
    bool EndUnlessBackFromBattle();
    bool ShowGearPack();
    bool ShowPetPack();
    bool ShowStarterPack();
    bool ShowLevelPack();
    bool ShowFreeHero();
    bool ShowEnergyPack();
    bool ShowRemoveAdPack();

    size_t _step = 0;
    bool _isBackFromBattle = true;
    bool _hasShown = false;  // an offer has opened since the player returned
    bool _canShowStarterPack = false;
    bool _canShowLevelPack = false;
    RemoveAd _removeAd = RemoveAd::Idle;
    Subscriptions _subscriptions;
};
