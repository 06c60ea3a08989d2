#pragma once
#include "engine/tables.h"
#include "lobby/lucky_cart/lucky_cart_config_data.h"
#include "lobby/lucky_cart/player_lucky_cart_collection.h"
#include "player/save/player_service_base.h"
#include "windows/widgets/rate_details_ui.h"
#include "words/resource_item.h"

// A cart of a transport, with what it carries.
struct CartItem {
    ::ResourceItem ResourceItem;
    bool IsObtained = false;  // comes home
    float ObtainRate = 0;
};

// Sends trains of carts for lucky carts. What comes home is the player's; enough of it in one transport earns
// a free one at the same multiplier, and that one may earn the next.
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
    // The next transport earns no further one.
    bool ReachMaximumFreeTransport() const { return Streak() >= MaxFreeTransport(); }
    // So many carts have to come home next time to earn a free transport.
    int GetSuccessCartRequire() const;

    bool CanTransport(int multiply) const;
    // Pays, draws all carts and grants what comes home, saved at once; who calls has asked CanTransport. The
    // counters wait for ShowCartResult. A developer's transport is free, and all its carts come home.
    std::vector<CartItem> StartTransport(int multiply, bool isCheat);
    // When too few come home, the likeliest of the others do, too. Gives how many there are then.
    static int BringEnoughHome(std::vector<CartItem>& carts);
    // Shows what the last transport has brought.
    void ShowCartResult() const;

    static std::vector<RateItem> GetSpawnRates();
    static std::vector<RateItem> GetObtainRates();

    static void InitCartItemsPool();
    static void ClearPoolItems();
    static void PushNotification();

private:
    static const LuckyCartConfigData& Config() { return Single<Tables>().Load<LuckyCartConfigData>(); }
    static const CartCommonConfig& Common() { return Config().cartCommonConfig; }
    // Badges ask before the save is there.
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
