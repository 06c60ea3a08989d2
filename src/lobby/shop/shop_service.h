#pragma once
#include "core/time/time_update_service.h"
#include "engine/tables.h"
#include "lobby/shop/player_shop_collection.h"
#include "lobby/shop/shop_config_data.h"
#include "lobby/shop/shop_unlock_service.h"
#include "lobby/shop/supplies/supplies_pack_csv.h"
#include "player/save/player_service.h"
#include "player/save/player_service_base.h"

// A pack was bought, and granted. Gem packs publish their row, a ShopBuyGemCsv.
struct ShopBundlePurchasedMessage {
    std::string GameProductId;
};
struct ShopPurchaseLevelPack {};  // a ShopBundlePurchasedMessage follows
struct ShopPurchaseGearPack {};
struct ShopPurchaseDungeonPack {};
struct ShopPurchasedSuppliesPackMessage {};
// A pack is not on offer any more today, or again after all: the clock was fast.
struct ShopBundleTimeoutMessage {
    ::PackType packType;
};

// The shop: what is offered to whom, what each pack holds, and what is bought, claimed and drawn from chests.
// Each operation tests what it needs, so that a second tap finds nothing to do; what is paid, received and
// counted is saved together, and only then shown.
//
// What costs real money comes through the counter, which owners join in shop_counter.cpp.
class ShopService : public PlayerServiceOf<ShopCollection>, public IUpdateRealTime {
public:
    Task<> Initialize();
    void UpdatePlayerCollection() override;
    void UpdateRealTime(float dt) override;
    bool IsOpen() const { return _configData; }  // dots ask already while the game starts
    const ShopConfigData& Config() const { return *_configData; }
    // A day has begun since the game was started: what is on the screen may be yesterday's.
    bool NewDay() const { return _isNewDay; }

    // ---- packs ----

    int GetNumberBought(const std::string& gameProductId, PackResetType packResetType) const;
    bool CanBuyBundle(const std::string& gameProductId, PackResetType packResetType,
                      int numberLimited) const {
        return GetNumberBought(gameProductId, packResetType) < numberLimited;
    }
    // The home joins with whether it is about to show the sale of gear: one offer is enough.
    std::function<bool()> IsShowEndlessGear = [] { return false; };
    bool IsUnlockPack(PackType packType) const { return _unlockService.IsUnlocked(packType); }
    bool CanShowStarterPack() const;
    bool IsShowedPack(PackType packType) const {
        return std::ranges::count(_playerData->ListPackShowed, packType) > 0;
    }
    void AutoShowedPack(PackType packType);
    bool CanShowLevelPack(int levelPass) const { return levelPass == Config().levelPackConfig.levelUnlock; }
    bool CanBuyLevelPack() const;
    bool CanBuyGearPack() const { return !IsBoughtToday(Config().gearPackConfig.gameProductId); }
    bool CanBuyDungeonPack() const { return !IsBoughtToday(Config().dungeonPackConfig.gameProductId); }
    // The smallest one that is enough for such a price, else the largest.
    const ShopBuyGemCsv& GetPackGem(int gem) const;
    // The pack that is sold to who lacks just these currencies; null when there is none.
    const SuppliesPackCsv* FindSuppliesPack(const std::vector<MoneyType>& moneyTypes) const {
        return _suppliesPackConfigData->TryGetSuppliesPackCsv(moneyTypes);
    }
    const SuppliesPackCsv* FindSuppliesPack(const std::string& gameProductId) const {
        return _suppliesPackConfigData->TryGetSuppliesPackCsv(gameProductId);
    }
    // What the player gets, with what he has chosen.
    std::vector<ResourceItem> GetRewards(const BundlePackCsv& bundle) const;

    // ---- packs on offer for a while ----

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

    // ---- grants of what was paid for; false when nothing was granted ----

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
    void OnBuyItem(const ShopSpendResourceCsv& item);  // asks first

    // ---- chests ----

    using OnOpened = std::function<void(bool isOpened)>;
    // How many the player's keys open at once; at most ten.
    bool CanOpenChest(ChestType chestType, int& numberCanOpen) const;
    static MoneyType GetKey(ChestType chestType);
    static int GetValueGemToOpenChest(ChestType chestType);  // 0: not for gems
    // For free if one is left today, else with the player's keys, else one for gems. Nothing happens, and
    // nobody is called, while another one opens.
    void OpenChest(ChestType chestType, const OnOpened& callback = {});
    void OpenChestAd(ChestType chestType, const OnOpened& callback = {});
    // A piece of gear for a silver key.
    void OpenChestTutorial(const std::function<void()>& callback);
    // Tells offers that the next one cannot be paid, with keys or with gems.
    static void CheckCanOpenChest(ChestType chestType, bool isSpecial, bool isCheckGem);

    int GetPityLegendCount() const { return _playerData->PityLegendCount; }
    int GetPitySpecialCount() const { return _playerData->PitySpecialCount; }
    int GetGuaranteeSpecialCount() const { return _playerData->GuaranteeSpecialCount; }
    // Each for so much of the currency. False when the player has too little, or another one opens.
    bool OpenSpecialChest(int numberOpen, MoneyType type, int valueMoney);
    // What comes out of them. Nothing is granted, but the special one counts; it says why when it had to be
    // good.
    std::vector<ResourceItem> DrawChest(ChestType chestType, int numberOpen) const;
    ResourceItem DrawSpecialChest(std::string& sourceId);
    // Once the meter is full, the player chooses a piece himself. False while it is not.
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
    bool _isOpen = false;  // a chest opens before the player's eyes
    Subscriptions _subscriptions;
};

namespace PlayerService {
inline ::ShopService& ShopService() { return Single<::ShopService>(); }
}

// For the windows of the shop, who ask it all the time.
inline ShopService& Shop() { return PlayerService::ShopService(); }
