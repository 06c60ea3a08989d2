#pragma once
#include "core/time/time_update_service.h"
#include "engine/tables.h"
#include "lobby/shop/player_shop_collection.h"
#include "lobby/shop/shop_config_data.h"
#include "lobby/shop/shop_unlock_service.h"
#include "lobby/shop/supplies/supplies_pack_csv.h"
#include "player/save/player_service.h"
#include "player/save/player_service_base.h"

// A pack was bought and granted. Gem packs publish their ShopBuyGemCsv instead.
struct ShopBundlePurchasedMessage {
    std::string GameProductId;
};
struct ShopPurchaseLevelPack {};  // a ShopBundlePurchasedMessage follows
struct ShopPurchaseGearPack {};
struct ShopPurchaseDungeonPack {};
struct ShopPurchasedSuppliesPackMessage {};
// The offer of a pack has ended, or continues, because only a fast clock had ended it.
struct ShopBundleTimeoutMessage {
    ::PackType packType;
};

// The shop: packs, free claims, videos and chests. Each operation checks its conditions itself, so a second
// tap does nothing. Price, rewards and counters are saved together, and only then shown.
//
// Purchases for real money come through IAPConfirmService; see shop_counter.cpp.
class ShopService : public PlayerServiceOf<ShopCollection>, public IUpdateRealTime {
public:
    Task<> Initialize();
    void UpdatePlayerCollection() override;
    void UpdateRealTime(float dt) override;
    bool IsOpen() const { return _configData; }  // badges can ask before the service has started
    const ShopConfigData& Config() const { return *_configData; }
    // True if a day has begun since the program started: the screen can still show yesterday's offers.
    bool NewDay() const { return _isNewDay; }

    // ---- packs ----

    int GetNumberBought(const std::string& gameProductId, PackResetType packResetType) const;
    bool CanBuyBundle(const std::string& gameProductId, PackResetType packResetType,
                      int numberLimited) const {
        return GetNumberBought(gameProductId, packResetType) < numberLimited;
    }
    // True if the home screen is about to open the chain of offers for gear: one offer is enough. Set in
    // lobby/popups.
    std::function<bool()> IsShowEndlessGear = [] { return false; };
    bool IsUnlockPack(PackType packType) const { return _unlockService.IsUnlocked(packType); }
    bool CanShowStarterPack() const;
    bool IsShowedPack(PackType packType) const {
        return std::ranges::count(_playerData->ListPackShowed, packType) > 0;
    }
    void AutoShowedPack(PackType packType);
    bool CanBuyLevelPack() const;
    bool CanBuyGearPack() const { return !IsBoughtToday(Config().gearPackConfig.gameProductId); }
    bool CanBuyDungeonPack() const { return !IsBoughtToday(Config().dungeonPackConfig.gameProductId); }
    // Returns the smallest gem pack that makes up for the gems missing for this price, otherwise the largest
    // pack.
    const ShopBuyGemCsv& GetPackGem(int gem) const;
    // Returns the pack for players who lack exactly these currencies; null if there is none.
    const SuppliesPackCsv* FindSuppliesPack(const std::vector<MoneyType>& moneyTypes) const {
        return _suppliesPackConfigData->TryGetSuppliesPackCsv(moneyTypes);
    }
    const SuppliesPackCsv* FindSuppliesPack(const std::string& gameProductId) const {
        return _suppliesPackConfigData->TryGetSuppliesPackCsv(gameProductId);
    }
    // The rewards of the pack, including those that the player has chosen.
    std::vector<ResourceItem> GetRewards(const BundlePackCsv& bundle) const;

    // ---- timed packs ----

    bool IsPackInBundleDuration(PackType packType) const {
        return _playerData->IsPackInBundleDuration(packType);
    }
    bool CanShowDurationPack(PackType packType) const;
    TimeSpan GetDurationPackDuration(PackType packType) const;  // negative once it is over
    bool CanPopUpDurationPack(PackType packType) const;
    void OnPopupPack(PackType packType);

    int GetIdRewardCustomizePack(PackType packType, int id) const {
        return _playerData->GetIdRewardCustomizePack(packType, id);
    }
    void ChangeValueCustomizePack(PackType packType, int id, int idRewardPick);

    // ---- grants of bought packs; they return false if nothing was granted ----

    bool OnPurchaseBundle(const std::string& gameProductId);
    bool OnPurchaseGem(const std::string& gameProductId);
    bool OnPurchaseLevelPack();
    bool OnPurchaseGearPack();
    bool OnPurchaseDungeonPack();
    bool OnPurchaseSuppliesPack(const std::string& gameProductId);

    // ---- for free, for videos and for currencies ----

    bool CanWatchAdShop(PackAdType packAdType) const { return CountAdsLeft(packAdType) > 0; }
    bool CanClaimFreeShop(PackAdType packAdType) const;
    std::string GetAdWatch(PackAdType packAdType) const { return std::to_string(CountAdsLeft(packAdType)); }
    bool CanClaimDeathCoin() const { return CanClaim(PackAdType::death_coin); }
    void OnWatchAdShopFinish(const ShopSpendResourceCsv& item);
    void OnClaimFreeShop(const ShopSpendResourceCsv& item);
    void OnBuyItem(const ShopSpendResourceCsv& item);  // asks the player first

    // ---- chests ----

    using OnOpened = std::function<void(bool isOpened)>;
    // True if the player has a key. numberCanOpen is the number of chests that the keys open at once: at most
    // 10, at least 1.
    bool CanOpenChest(ChestType chestType, int& numberCanOpen) const;
    static MoneyType GetKey(ChestType chestType);
    static int GetValueGemToOpenChest(ChestType chestType);  // 0: not for gems
    // Opens a free chest if one is left today, otherwise as many as the player has keys for, otherwise one
    // for gems. While another chest opens, does nothing and does not call back.
    void OpenChest(ChestType chestType, const OnOpened& callback = {});
    void OpenChestAd(ChestType chestType, const OnOpened& callback = {});
    // For the lesson: opens a silver chest that always contains gear, for a key.
    void OpenChestTutorial(const std::function<void()>& callback);
    // Publishes a ShopNotEnoughResourceMessage if the player cannot pay for the next chest with keys, or with
    // gems if isCheckGem is true.
    static void CheckCanOpenChest(ChestType chestType, bool isSpecial, bool isCheckGem);

    int GetPityLegendCount() const { return _playerData->PityLegendCount; }
    int GetPitySpecialCount() const { return _playerData->PitySpecialCount; }
    int GetGuaranteeSpecialCount() const { return _playerData->GuaranteeSpecialCount; }
    // Opens special chests; each costs `valueMoney`. Returns false if the player has too little, or while
    // another chest opens.
    bool OpenSpecialChest(int numberOpen, MoneyType type, int valueMoney);
    // Draw the content of chests, and do not grant it. DrawSpecialChest() also moves the counters. It sets
    // sourceId if a full counter has decided the result.
    std::vector<ResourceItem> DrawChest(ChestType chestType, int numberOpen) const;
    ResourceItem DrawSpecialChest(std::string& sourceId);
    // Grants the special piece that the player has chosen for a full meter. Returns false if the meter is not
    // full.
    bool ClaimGuaranteedGear(const GearData& gear);

    // ---- badges ----

    static void PushNotification();
    bool GetNotification() const;
    bool GetNotificationChest() const;
    bool GetNotificationChestPitySpecial() const;
    bool CanOpenChestNotification() const {
        return CanClaim(PackAdType::sliver_chest) || CanClaim(PackAdType::gold_chest);
    }

private:
    void OnNewDay(bool pushNotification) override;
    void CheckConvertDataAdShop();
    void Handle(const ShopUnlockPackMessage& message);
    void FinishPacks();
    void OnPackFinishedWatch(PackType packType);

    bool IsBoughtToday(const std::string& id) const { return _playerData->IsDailyPackBought(id); }
    bool Give(const std::string& gameProductId, const std::vector<ResourceItem>& rewards,
              EarnSource earnSource = EarnSource::shop);
    void OnPurchase(const std::string& gameProductId, PackResetType packResetType);

    bool CanClaim(PackAdType packAdType) const {
        return CanClaimFreeShop(packAdType) || CanWatchAdShop(packAdType);
    }
    int CountAdsLeft(PackAdType packAdType) const;
    void Claim(const std::string& countedAs, std::vector<ResourceItem> rewards, ResourceFromType fromType);

    void CountClaim(const std::string& countedAs);

    void OpenRandomGear(ChestType chestType, int numberOpen, const std::function<void()>& pay,
                        const OnOpened& callback);
    using ShowItems = Task<> (*)(std::vector<ResourceItem> items);
    Task<> ShowChest(int idChest, std::vector<ResourceItem> items, std::function<void()> callback,
                     ShowItems showItems);

    const ShopConfigData* _configData = nullptr;
    const SuppliesPackConfigData* _suppliesPackConfigData = nullptr;
    ShopUnlockService _unlockService;
    bool _isNewDay = false;
    bool _isOpen = false;  // true while a chest opens on the screen
    Subscriptions _subscriptions;
};

namespace PlayerService {
inline ::ShopService& ShopService() { return Single<::ShopService>(); }
}

// Short form for the windows of the shop.
inline ShopService& Shop() { return PlayerService::ShopService(); }
