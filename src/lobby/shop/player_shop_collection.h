#pragma once
#include "base/record.h"
#include "core/time/time_service.h"
#include "player/save/base_player_component.h"
#include "player/save/player_collection_name.h"
#include "words/shop_types.h"

// A pack that was on offer today, or still is.
struct ShopBundleDuration {
    ::PackType PackType = ::PackType::REMOVE_AD_NORMAL;
    DateTime UpdateTime;  // when the offer began
    double Duration = 0;  // seconds; 0 when nothing is left to buy
    bool CanShow = false;
    bool CanPopUp = false;  // it has not yet opened by itself

    TimeSpan Left() const { return UpdateTime.AddSeconds(Duration) - TimeService::CurrentTime(); }

    ::PackType Key() const { return PackType; }
    template <class F>
    void Fields(F& f) {
        f(PackType, "PackType", "pack_type", ::PackType::REMOVE_AD_NORMAL);
        f(UpdateTime, "UpdateTime", "update_time", DateTime());
        f(Duration, "Duration", "pack_duration", 0.0);
        f(CanShow, "CanShow", "pack_can_show", true);
        f(CanPopUp, "CanPopUp", "pack_can_pop_up", true);
    }
};

// The rewards that the player has chosen for a pack. Key: place in the pack; value: index in the list of
// choices.
struct ShopBundleCustomize {
    OrderedMap<int, int> idsRewardPick;

    FIELDS(idsRewardPick)
};

// What the player has bought and claimed, the timed packs on offer, and the counters of the special chest.
class PlayerShopCollection : public BasePlayerComponent {
public:
    OrderedMap<std::string, int> ProductBought;              // all purchases, by product
    OrderedMap<std::string, int> ProductBoughtRefreshByDay;  // purchases and claims of today
    int NumberWatchAdDeathCoin = 0;                          // today's videos; only older versions fill this
    int NumberWatchAdSliverChest = 0;                        // the same
    std::vector<int> LevelBoughtLevelPack;
    int PityLegendCount = 0;  // openings since the last legendary piece
    int PitySpecialCount = 0;
    int GuaranteeSpecialCount = 0;
    DateTime TimeRefreshNewDay = TimeService::TodayMidnight();
    OrderedMap<PackType, ShopBundleDuration> ShopBundleDurationMap;
    OrderedMap<PackType, ::ShopBundleCustomize> ShopBundleCustomize;
    std::vector<PackType> ListPackShowed;  // packs that have opened by themselves

    int GetNumberBought(const std::string& id) const { return CountOf(ProductBought, id); }
    void AddProductBought(const std::string& id) { ++ProductBought[id]; }
    int GetNumberBoughtResetByDay(const std::string& id) const {
        return CountOf(ProductBoughtRefreshByDay, id);
    }
    void AddProductBoughtResetByDay(const std::string& id, int valueAdd) {
        ProductBoughtRefreshByDay[id] += valueAdd;
    }
    bool IsDailyPackBought(const std::string& id) const { return GetNumberBoughtResetByDay(id) > 0; }
    bool CanBuyLevelPack(int level) const { return std::ranges::count(LevelBoughtLevelPack, level) == 0; }
    void BoughtLevelPack(int level) { LevelBoughtLevelPack.push_back(level); }

    bool IsPackInBundleDuration(PackType type) const { return ShopBundleDurationMap.Contains(type); }
    ShopBundleDuration* GetShopBundleDuration(PackType type) { return ShopBundleDurationMap.Find(type); }
    ShopBundleDuration& AddPackToBundleDuration(PackType type) {
        return ShopBundleDurationMap[type] = {.PackType = type};
    }

    void AddPackCustomize(PackType type) { ShopBundleCustomize[type] = {}; }  // nothing is chosen yet
    void ChangeValueCustomizePack(PackType type, int id, int idRewardPick) {
        ShopBundleCustomize[type].idsRewardPick[id] = idRewardPick;
    }
    int GetIdRewardCustomizePack(PackType type, int id) const;  // -1 for no choice

    void OnNewDay();

    template <class F>
    void Fields(F& f) {
        BasePlayerComponent::Fields(f);
        f(ProductBought, "ProductBought", "product_bought");
        f(ProductBoughtRefreshByDay, "ProductBoughtRefreshByDay", "product_bought_refresh_by_day");
        f(NumberWatchAdDeathCoin, "NumberWatchAdDeathCoin", "number_watch_ad_death_coin");
        f(NumberWatchAdSliverChest, "NumberWatchAdSliverChest", "number_watch_ad_sliver_chest");
        f(LevelBoughtLevelPack, "LevelBoughtLevelPack", "level_bought_level_pack");
        f(PityLegendCount, "PityLegendCount", "pity_legend_count");
        f(PitySpecialCount, "PitySpecialCount", "pity_special_count");
        f(GuaranteeSpecialCount, "GuaranteeSpecialCount", "guarantee_special_count");
        f(TimeRefreshNewDay, "TimeRefreshNewDay", "time_refresh_new_day");
        f(ShopBundleDurationMap, "ShopBundleDurationMap", "shop_bundle_duration");
        f(ShopBundleCustomize, "ShopBundleCustomize");
        f(ListPackShowed, "ListPackShowed");
    }

private:
    static int CountOf(const OrderedMap<std::string, int>& counts, const std::string& id) {
        const int* count = counts.Find(id);
        return count ? *count : 0;
    }
};

inline constexpr SaveSlotOf<PlayerShopCollection> ShopCollection{PlayerCollectionName::PLAYER_SHOP};
