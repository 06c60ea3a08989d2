#pragma once
#include "core/time/time_service.h"
#include "lobby/shop/shop_config_data.h"

// What a card shows of a pack, whichever table it comes from.
struct PackOffer {
    std::string gameProductId;
    ResourceRows resourceItems;
    std::string bonusReward;  // "300%", or nothing

    static PackOffer Of(PackType packType);
    // Whether it has a place among the others: it can be bought, or could be until today.
    static bool IsShown(PackType packType);
    // It was bought today, and is there again tomorrow.
    static bool IsSoldOut(PackType packType);
    // Until it goes, or is there again; nothing for one that stays.
    static TimeSpan GetTimeLeft(PackType packType);

    std::string GetName() const;
};
