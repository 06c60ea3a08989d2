#pragma once
#include "core/time/time_service.h"
#include "lobby/shop/shop_config_data.h"

// What a card shows of a pack, from any table.
struct PackOffer {
    std::string gameProductId;
    ResourceRows resourceItems;
    std::string bonusReward;  // "300%", or nothing

    static PackOffer Of(PackType packType);
    // True if the pack has a card: it can be bought, or is sold out for today.
    static bool IsShown(PackType packType);
    // True if the pack was bought today, and can be bought again tomorrow.
    static bool IsSoldOut(PackType packType);
    // Time until the offer ends, or until a sold-out pack returns; 0 for packs that stay.
    static TimeSpan GetTimeLeft(PackType packType);

    std::string GetName() const;
};
