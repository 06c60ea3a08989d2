#pragma once
#include "base/messenger.h"
#include "words/shop_types.h"

// Offers that open by themselves, one after the other, when the player comes home. Those for a short while
// look whenever he returns to the home's tab, the others once after each battle.
class PackPopups {
public:
    void Listen();
    // True when one has opened.
    bool ShowNext();
    // A lesson has shown this pack, or done without it.
    void Forget(PackType pack);

private:
    enum class RemoveAd { Idle, Armed, Shown };  // a watched video arms it; it shows once

    void Arrive();
    bool ShowGearPack();
    bool ShowPetPack();
    bool ShowStarterPack();
    bool ShowLevelPack();
    bool ShowFreeHero();
    bool ShowEnergyPack();
    bool ShowRemoveAdPack();

    size_t _step = 0;
    bool _isBackFromBattle = true;
    bool _hasShown = false;  // something, since he arrived
    bool _canShowStarterPack = false;
    bool _canShowLevelPack = false;
    RemoveAd _removeAd = RemoveAd::Idle;
    Subscriptions _subscriptions;
};
