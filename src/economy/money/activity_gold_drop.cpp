#include "economy/money/activity_gold_drop.h"

#include "base/random.h"
#include "core/sound/audio_utils.h"
#include "economy/money/money_service.h"

// ---- one coin ----

void GoldDropFly::InitData(int goldEarn, Vector2 firstTarget, Vector2 target, MoneyType type) {
    constexpr float leap = 70, shortest = 0.45f, longest = 0.75f;
    Object& object = GetObject();
    object.SetActive(true);
    _goldContain = goldEarn;
    _moneyType = type;
    Vector2 first = object.Parent()->World().Inverse().Apply(firstTarget);
    Sequence way(Life());
    way.Append(TweenJump(object, first, leap, 1, Single<LooksRandom>().Range(shortest, longest)));
    FlyTo(way, target);
}

void GoldDropFly::Throw(int goldEarn, Vector2 landing, Vector2 target, MoneyType type, float delay) {
    constexpr float leap = 300, leaping = 0.5f, bounce = 60, bouncing = 0.24f;
    Object& object = GetObject();
    object.SetActive(true);
    object.SetScale(delay > 0 ? 0 : 1);
    _goldContain = goldEarn;
    _moneyType = type;
    Vector2 ground = object.Parent()->World().Inverse().Apply(landing);
    Sequence way(Life());
    way.AppendInterval(delay)
        .AppendCallback([&object] { object.SetScale(1); })
        .Append(TweenJump(object, ground, leap, 1, leaping).SetEase(Ease::linear))
        .Append(TweenJump(object, ground, bounce, 1, bouncing).SetEase(Ease::linear));
    FlyTo(way, target);
    way.Whole().SetClock(TimeKind::Real);
}

void GoldDropFly::FlyTo(Sequence& way, Vector2 target) {
    constexpr float flying = 0.7f;
    way.Append(TweenMoveWorld(GetObject(), target, flying).SetEase(Ease::in_quad)).AppendCallback([this] {
        GetObject().SetActive(false);
    });
}

void GoldDropFly::Disabled() {
    if (_goldContain == 0) return;
    WorldMessenger::Pub(MoneyChange{_moneyType});
    WorldMessenger::Pub(MoneyEarnMessage{_moneyType, std::exchange(_goldContain, 0)});
}

// ---- all of them ----

void UIActivityGoldDrop::Created() {
    WorldMessenger::Listen<MoneyDropMessage>(*this, &UIActivityGoldDrop::HandleOnMoneyDrop);
}

UIActivityGoldDrop::Kind UIActivityGoldDrop::KindOf(MoneyType type) const {
    switch (type) {
        case MoneyType::gold: return {goldDrop.Get(), targetGold.Get()};
        case MoneyType::gem: return {chipDrop.Get(), targetChip.Get()};
        case MoneyType::death_coin: return {deathCoinDrop.Get(), targetDeathCoin.Get()};
        default: return {};
    }
}

std::vector<int> UIActivityGoldDrop::GetListValueRandom(int totalValue, int maxRan, int minRan) {
    int count = std::max(maxRan > minRan ? Single<LooksRandom>().Range(minRan, maxRan) : minRan, 1);
    std::vector<int> values(static_cast<size_t>(count), totalValue / count);
    values.back() += totalValue % count;
    return values;
}

GoldDropFly& UIActivityGoldDrop::GetElement(MoneyType type) {
    return _allDrops[type].Lend(*KindOf(type).coin, GetObject());
}

void UIActivityGoldDrop::HandleOnMoneyDrop(const MoneyDropMessage& drop) {
    constexpr int scatter = 5;
    constexpr float step = 10;
    constexpr Vector2 middle{0, 90}, wide{3, 1};  // height of a fighter's middle, and the spread of its coins
    Kind kind = KindOf(drop.moneyType);
    if (!kind.coin) return;
    constexpr bool isPub = false;  // the coins publish it
    PlayerService::MoneyService().AddMoney(drop.moneyType, drop.valueEarn, isPub);
    for (int value : GetListValueRandom(drop.valueEarn, drop.maxUI, drop.minUI)) {
        GoldDropFly& coin = GetElement(drop.moneyType);
        coin.GetObject().SetWorldPosition(drop.startPos + (drop.isThrown ? middle : Vector2()));
        auto random = [&] {
            return step * static_cast<float>(Single<LooksRandom>().Range(-scatter, scatter));
        };
        float x = random(), y = random();
        Vector2 target = kind.target->WorldPosition();
        if (drop.isThrown) {
            coin.Throw(value, drop.startPos + Vector2{x, y} * wide, target, drop.moneyType, drop.delay);
        } else {
            coin.InitData(value, drop.startPos + Vector2{x, y}, target, drop.moneyType);
        }
    }
    AudioUtils::PlaySound(AudioClipName::pickup_gold).Forget();
}
