#include "lobby/lucky_cart/lucky_cart_service.h"

#include "base/random.h"
#include "growth/pets/pet_service.h"
#include "tests/disk_moments.h"
#include "tests/player/player_fixture.h"

namespace {

class LuckyCartTest : public PlayerTest {
public:
    LuckyCartTest() : PlayerTest({RegisterPets, RegisterLuckyCart}) {
        Start();
        Single<Random>().Seed(1);
    }
    static void SetCarts(int value) { PlayerService::MoneyService().SetMoney(MoneyType::lucky_cart, value); }

    LuckyCartService& carts = PlayerService::LuckyCartService();
};

TEST_F(LuckyCartTest, TenThousandRidesMatchTheRatesInTheWindow) {
    constexpr int rides = 10'000;
    using Thing = std::pair<ResourceType, int>;
    std::map<Thing, std::pair<int, int>> seen;  // carts with this item, and how many of them arrived
    SetCarts(rides);
    for (int ride = 0; ride < rides; ++ride) {
        int home = 0;
        for (const CartItem& cart : carts.StartTransport(1, false)) {
            bool isPet = cart.ResourceItem.ResourceType == ResourceType::pet;
            auto& [all, obtained] = seen[isPet ? Thing(ResourceType::pet_random, -1)
                                               : Thing(cart.ResourceItem.ResourceType, cart.ResourceItem.Id)];
            ++all;
            obtained += cart.IsObtained;
            home += cart.IsObtained;
        }
        ASSERT_GE(home, LuckyCartService::MinCardSuccessCount());
    }
    float total = 0;
    for (const RateItem& item : LuckyCartService::GetSpawnRates()) {
        constexpr float carts = rides * 5.0f;
        EXPECT_NEAR(static_cast<float>(seen[{item.Type, item.Id}].first) / carts, item.Rate, 0.01);
        total += item.Rate;
    }
    EXPECT_FLOAT_EQ(total, 1);
    for (const RateItem& item : LuckyCartService::GetObtainRates()) {
        auto [all, obtained] = seen[{item.Type, item.Id}];
        float rate = static_cast<float>(obtained) / static_cast<float>(all);
        EXPECT_GT(rate, item.Rate - 0.02);
        EXPECT_LT(rate, item.Rate + 0.06) << "only a few that would be lost come home all the same";
    }
}

TEST_F(LuckyCartTest, AFreeRideKeepsItsMultiplierAndCanWinAnother) {
    SetCarts(3);
    EXPECT_TRUE(carts.CanTransport(3));
    EXPECT_FALSE(carts.CanTransport(5));
    for (int streak : {1, 2, 3}) {
        carts.StartTransport(3, true);  // all carts arrive
        EXPECT_TRUE(carts.HasFreeTransport());
        EXPECT_EQ(carts.FreeTransportMultiplyOption(), 3);
        EXPECT_EQ(carts.GetSuccessCartRequire(), streak == 1 ? 4 : 5);
    }
    EXPECT_TRUE(carts.ReachMaximumFreeTransport());
    SetCarts(0);
    EXPECT_TRUE(carts.CanTransport(3));
    carts.UpdatePlayerCollection();  // reads the save again
    carts.StartTransport(3, true);
    EXPECT_FALSE(carts.HasFreeTransport()) << "the chain is over";
    EXPECT_EQ(Single<PlayerSaveLoadService>()[LuckyCartCollection].GetSnapshot()->TransportCount, 12)
        << "four rides with three carts each";
    EXPECT_EQ(carts.FreeTransportMultiplyOption(), 0);
    EXPECT_FALSE(carts.CanTransport(1));
}

TEST_F(LuckyCartTest, TheLikeliestCartsFillUpTheMinimum) {
    std::vector<CartItem> train(5);
    for (size_t cart = 0; float rate : {0.3f, 0.7f, 0.5f, 0.7f, 0.7f}) train[cart++].ObtainRate = rate;
    EXPECT_EQ(LuckyCartService::BringEnoughHome(train), 2);
    std::vector<bool> home;
    for (const CartItem& cart : train) home.push_back(cart.IsObtained);
    EXPECT_EQ(home, (std::vector{false, true, false, true, false}));
}

// Whenever the game is killed, a ride has either been paid for and has given its rewards, or has never
// happened.
TEST_F(LuckyCartTest, ARideIsSavedTogetherWithItsRewards) {
    auto describe = [] {
        const MoneyService& money = PlayerService::MoneyService();
        std::string text;
        for (MoneyType type : {MoneyType::lucky_cart, MoneyType::spirit_stone, MoneyType::pet_food,
                               MoneyType::egg, MoneyType::gem, MoneyType::ever_stone}) {
            text += fmt::format("{} {}, ", ToText(type), money.GetMoney(type));
        }
        return text + fmt::format("{} pets, free ride x{}", PlayerService::PetService().GetPetsOwned().size(),
                                  PlayerService::LuckyCartService().FreeTransportMultiplyOption());
    };
    SetCarts(40);
    std::set<std::string> known{describe()};
    DiskMoments moments{folder.path};
    for (int ride = 0; ride < 20; ++ride) {
        carts.StartTransport(1, false);
        known.insert(describe());
    }
    moments.Stop();
    EXPECT_GE(moments.All().size(), 20u);
    for (const auto& moment : moments.All()) {
        Single<Folders>().data = moment->path;
        for (const auto& slot : Single<PlayerSaveLoadService>().Slots()) slot->Initialize("player-1");
        PlayerService::ReloadData();
        EXPECT_TRUE(known.contains(describe())) << describe();
    }
}

}
