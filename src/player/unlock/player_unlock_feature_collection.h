#pragma once
#include "player/save/base_player_component.h"
#include "player/save/player_collection_name.h"
#include "words/feature_type.h"

struct FeatureTag {
    static constexpr std::string_view FEATURE_UNLOCK = "feature_unlock";
};

// The features whose unlock animation the player has seen.
class PlayerUnlockFeatureCollection : public BasePlayerComponent {
public:
    std::vector<FeatureType> FeaturesTypeUnlock;

    bool IsShowAnim(FeatureType type) const { return std::ranges::count(FeaturesTypeUnlock, type) > 0; }

    template <class F>
    void Fields(F& f) {
        BasePlayerComponent::Fields(f);
        f(FeaturesTypeUnlock, "FeaturesTypeUnlock", FeatureTag::FEATURE_UNLOCK);
    }
};

inline constexpr SaveSlotOf<PlayerUnlockFeatureCollection> UnlockFeatureCollection{
    PlayerCollectionName::PLAYER_UNLOCK_FEATURE};
