#pragma once
#include "modes/campaign/player_campaign_collection.h"
#include "modes/campaign/shop/shop_campaign_csv.h"

struct Sprite;

// What the merchant on the way has on offer, what it costs, and how it looks and reads. What the player has
// bought stands in the campaign's save.
class ShopCampaignService {
public:
    static const ShopCampaignCsv& Config();

    // All that the hero can use now, each with the level that buying it gives.
    static std::vector<ShopCampaignData> GetListCanUpgrade();
    // Some of that: at most one thing that is not common. The number tells how many there were to draw from.
    static std::vector<ShopCampaignData> GetRandomListShop(int& numberShopCanUpgrade);
    // What buying this level gives.
    static EffectData GetEffectShop(int id, int level) { return Config().GetEffectData(id, level, false); }
    // What the run's purchases give for as long as it lasts.
    static std::vector<EffectData> GetTotalOwnedEffect();

    static int GetCostToBuyItem(int id);  // gold, less the hero's discount
    static int GetCostToReroll() { return Config().costChipReroll; }
    static int GetLevelMaxShopItem(int id) { return Option(id).levelMax; }
    static RarityEnum GetRarity(int id) { return Option(id).rarityEnum; }

    static std::string GetNameShopItem(int id);
    // The stat that it raises, if it raises one.
    static std::optional<StatType> FindStat(int id);
    // On the card of an offer: what this level adds.
    static std::string GetDetailShopItem(int id, int level);
    // The same in a few words.
    static std::string GetGain(int id, int level);
    // Of something bought: all that it gives.
    static std::string GetDetailShopItemInfo(int id, int level);

    static const Sprite* LoadBgShopCampaign(int id);
    static const Sprite* LoadHolderBgShopCampaign(int id);
    static const Sprite* LoadDecorShopCampaign(int id);
    static const Sprite* GetIconShopSkill(int id);

private:
    static bool IsWelcomeOffer(int id);  // cheaper than usual
    static const ShopOptionConfigCsv& Option(int id) { return Config().shopOptionConfig.Get(id); }
};
