#pragma once
#include "engine/tables.h"
#include "lobby/lucky_cart/lucky_cart_config_data.h"
#include "lobby/lucky_cart/player_lucky_cart_collection.h"
#include "player/save/player_service_base.h"
#include "windows/widgets/rate_details_ui.h"
#include "words/resource_item.h"

// A cart of a transport, and its load.
struct CartItem {
    ::ResourceItem ResourceItem;
    bool IsObtained = false;  // the cart arrives, and the player gets its load
    float ObtainRate = 0;
};

// Transports send a train of carts and cost lucky carts. The player gets the loads that arrive. If enough
// carts arrive, the next transport is free at the same multiplier, and can win another free one.
class LuckyCartService : public PlayerServiceOf<LuckyCartCollection> {
public:
    Task<> Initialize();

    static int TransportCost() { return Common().transportCost; }
    static const std::vector<int>& MultiplyOptions() { return Common().multiplyOption; }
    static int CartCount() { return Common().cartCount; }
    static int MinCardSuccessCount() { return Common().minCartSuccess; }
    static int MaxFreeTransport() { return Common().maxFreeTransport; }

    int FreeTransportMultiplyOption() const { return _playerData->FreeTransportMultiply; }
    bool HasFreeTransport() const { return Streak() > 0; }
    // True if the next transport cannot win another free one.
    bool ReachMaximumFreeTransport() const { return Streak() >= MaxFreeTransport(); }
    // Number of carts that must arrive in the next transport to win a free one.
    int GetSuccessCartRequire() const;

    bool CanTransport(int multiply) const;
    // Pays, draws all carts, grants the loads that arrive, and saves all of it at once. The caller must check
    // CanTransport() first. The new amounts of money show only after ShowCartResult(). For developers
    // (isCheat), the transport is free and all carts arrive.
    std::vector<CartItem> StartTransport(int multiply, bool isCheat);
    // If too few carts arrive, lets the likeliest of the others arrive too. Returns the number of carts that
    // arrive.
    static int BringEnoughHome(std::vector<CartItem>& carts);
    // Shows the rewards of the last transport.
    void ShowCartResult() const;

    static std::vector<RateItem> GetSpawnRates();
    static std::vector<RateItem> GetObtainRates();

    static void InitCartItemsPool();
    static void ClearPoolItems();
    static void PushNotification();

private:
    static const LuckyCartConfigData& Config() { return Single<Tables>().Load<LuckyCartConfigData>(); }
    static const CartCommonConfig& Common() { return Config().cartCommonConfig; }
    // The badge can ask before the save is loaded.
    int Streak() const { return _playerData ? _playerData->TransportConsecutiveSuccessTime : 0; }

    CartItem GetRandomCartItem(int multiply, bool isCheat) const;
    int DrawQuantity(const CartRewardItemConfig& row, int multiply) const;
    void CountSuccess(int obtained, int multiply);
    void CollectCartRewards(const std::vector<CartItem>& carts);

    std::vector<ResourceItem> _currentObtainRewards;  // of the last transport
};

namespace PlayerService {
inline ::LuckyCartService& LuckyCartService() { return Single<::LuckyCartService>(); }
}
