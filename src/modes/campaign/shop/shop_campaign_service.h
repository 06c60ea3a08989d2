#pragma once
#include "modes/campaign/player_campaign_collection.h"
#include "modes/campaign/shop/shop_campaign_csv.h"

struct Sprite;

// The goods of the merchant between the waves: offers, prices, texts and pictures. CampaignService saves what
// the player has bought.
class ShopCampaignService {
public:
    static const ShopCampaignCsv& Config();

    // Everything that the hero can use now, each with the level that is for sale.
    static std::vector<ShopCampaignData> GetListCanUpgrade();
    // Draws an offer with at most one item that is not common. `numberShopCanUpgrade` receives the number of
    // items to draw from.
    static std::vector<ShopCampaignData> GetRandomListShop(int& numberShopCanUpgrade);
    // The effect of buying this level.
    static EffectData GetEffectShop(int id, int level) { return Config().GetEffectData(id, level, false); }
    // The effects of all purchases that last for the whole run.
    static std::vector<EffectData> GetTotalOwnedEffect();

    static int GetCostToBuyItem(int id);  // gold, less the hero's discount
    static int GetCostToReroll() { return Config().costChipReroll; }
    static int GetLevelMaxShopItem(int id) { return Option(id).levelMax; }
    static RarityEnum GetRarity(int id) { return Option(id).rarityEnum; }

    static std::string GetNameShopItem(int id);
    // The stat that the item raises, if any.
    static std::optional<StatType> FindStat(int id);
    // For the card of an offer: what this level adds.
    static std::string GetDetailShopItem(int id, int level);
    // The same as a short text.
    static std::string GetGain(int id, int level);
    // For an item that the player owns: its whole effect.
    static std::string GetDetailShopItemInfo(int id, int level);

    static const Sprite* LoadBgShopCampaign(int id);
    static const Sprite* LoadHolderBgShopCampaign(int id);
    static const Sprite* LoadDecorShopCampaign(int id);
    static const Sprite* GetIconShopSkill(int id);

private:
    static bool IsWelcomeOffer(int id);  // cheaper than usual
    static const ShopOptionConfigCsv& Option(int id) { return Config().shopOptionConfig.Get(id); }
};
