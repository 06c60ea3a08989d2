#include "economy/rewards/activity_reward_fly.h"

#include "base/busy.h"
#include "base/random.h"
#include "core/assets/load_sprite_service.h"
#include "core/assets/pool_service.h"
#include "core/sound/audio_utils.h"
#include "core/text/localize_service.h"
#include "core/text/tween_extension.h"
#include "ui/late_taps.h"
#include "words/dungeons.h"

namespace {

const std::string poolKey(PathConstants::ITEM_FLY);

Vector2 PointInDisc(float radius) {
    constexpr float fullTurn = 2 * std::numbers::pi_v<float>;
    float angle = Single<LooksRandom>().Range(0.0f, fullTurn);
    float distance = radius * std::sqrt(Single<LooksRandom>().Range(0.0f, 1.0f));
    return Vector2{std::cos(angle), std::sin(angle)} * distance;
}

}

// ---- one icon ----

void ItemFly::InitData(const ItemFlyMessage& flight, std::function<void()> onComplete) {
    Object& object = GetObject();
    _txtContent->GetObject().SetActive(!flight.content.empty());
    _txtContent->SetText(flight.content);
    _iconItem->sprite = flight.icon;
    _iconItem->size = flight.iconSize;
    object.SetScale(flight.scaleStart);

    _moveItemSequence.Whole().Kill();
    _moveItemSequence = Sequence(Life());
    Vector2 spread = object.Position() + PointInDisc(flight.spreadRadius);
    _moveItemSequence.Append(TweenScale(object, {flight.scaleEnd, flight.scaleEnd}, _timeSpread))
        .Join(TweenMove(object, spread, _timeSpread))
        .AppendInterval(Single<LooksRandom>().Range(_delayMin, _delayMax))
        .Append(TweenMoveWorld(object, flight.endPos, flight.timeFly).SetEase(Ease::in_cubic))
        .Join(TweenScale(object, {1, 1}, flight.timeFly).SetEase(Ease::in_cubic))
        .AppendCallback(std::move(onComplete));
    _moveItemSequence.Whole().SetClock(TimeKind::Real);
}

// ---- rewards ----

// Blocks all touches as long as an object of this class exists.
class UIActivityRewardFly::Block {
public:
    Block(UIActivityRewardFly& overlay, bool isWanted) {
        if (!isWanted) return;
        _overlay = overlay;
        ++overlay._blocks;
        overlay.blockRaycast->SetActive(true);
    }
    ~Block() {
        if (_overlay && --_overlay->_blocks == 0) _overlay->blockRaycast->SetActive(false);
    }
    Block(const Block&) = delete;

private:
    Handle<UIActivityRewardFly> _overlay;
};

Task<> UIActivityRewardFly::Initialize(const Args&) {
    WorldMessenger::Listen<ItemFlyMessage>(
        *this, [this](const ItemFlyMessage& flight) { InitData(flight).Forget(); });
    WorldMessenger::Listen<FeatureFlyMessage>(
        *this, [this](const FeatureFlyMessage& message) { _messages.push_back(message); });
    WorldMessenger::Listen<ForceShowFeatureFlyMessage>(
        *this, [this](const ForceShowFeatureFlyMessage& message) { ForceShowFeatureFly(message).Forget(); });
    PoolService::Populate(PoolType::CURRENCY, poolKey, _numberItemFly);
    co_return;
}

Task<> UIActivityRewardFly::InitData(ItemFlyMessage flight) {
    if (flight.iconSize == Vector2()) flight.iconSize = ItemFlyMessage::DEFAULT_ICON_SIZE;
    if (flight.valueItem > 0) {
        Block block(*this, flight.isBlockRaycast);
        Completion<bool> hasArrived;
        for (int count = 0; count < flight.valueItem; ++count) {
            auto& item =
                PoolService::Spawn<ItemFly>(PoolType::CURRENCY, poolKey, flight.startPos, *rotItemFly);
            _allItemsFly.push_back({&item, hasArrived});
            item.InitData(flight, [this, &item] { Land(item); });
        }
        co_await hasArrived.Result();
        if (flight.isBlockRaycast) Single<LateTaps>().Begin();
        AudioUtils::PlaySound(AudioClipName::pickup_gold).Forget();
    }
    if (flight.callback) flight.callback();
}

void UIActivityRewardFly::Land(const ItemFly& item) {
    auto place = std::ranges::find(_allItemsFly, &item, &FlyingItem::item);
    FlyingItem landed = *place;
    _allItemsFly.erase(place);
    PoolService::Despawn(landed.item->GetObject());
    landed.hasArrived.Set(true);
}

void UIActivityRewardFly::ClearFlyRewardItems() {
    while (!_allItemsFly.empty()) Land(*_allItemsFly.back().item);
}

// ---- features ----

SheetType UIActivityRewardFly::GetSheet(FeatureType feature) {
    switch (feature) {
        case FeatureType::uprgade_stat: return SheetType::sheet_skill;
        case FeatureType::gear: return SheetType::sheet_equipment;
        case FeatureType::hero: return SheetType::sheet_change_hero;
        default: return SheetType::none;
    }
}

namespace {

std::string NameOf(FeatureType feature) {
    using enum FeatureType;
    static const std::map<FeatureType, std::string_view> otherKeys{{uprgade_stat, "menu_skills"},
                                                                   {gear, "menu_gear"},
                                                                   {shop, "menu_shop"},
                                                                   {relic, "relics"},
                                                                   {trait, "traits"},
                                                                   {quest, "missions"},
                                                                   {pet_build, "mine"}};
    auto dungeon = std::ranges::find(DUNGEONS, feature, &DungeonInfo::feature);
    if (dungeon != std::end(DUNGEONS)) return Localized(ToText(dungeon->type));
    auto other = otherKeys.find(feature);
    return Localized(other == otherKeys.end() ? ToText(feature) : std::string(other->second));
}

}

bool UIActivityRewardFly::FlyNextFeature() {
    if (!_isFeatureFlying) ShowAnimFeature().Forget();
    return _isFeatureFlying;
}

// Features without a button are only marked as shown.
Task<> UIActivityRewardFly::ShowAnimFeature() {
    bool hasFlown = false;
    while (!hasFlown && !_messages.empty()) {
        FeatureFlyMessage message = std::move(_messages.front());
        _messages.pop_front();
        {
            Block block(*this, message.isBlockRaycast);
            hasFlown = co_await FlyFeature(message.featureType, message.featureType);
        }
        if (message.callback) message.callback();
        PlayerService::UnlockFeatureService().SetDoneAnim(message.featureType);
        WorldMessenger::Pub(AnimUnlockNewFeatureMessage{message.featureType});
    }
}

Task<> UIActivityRewardFly::ForceShowFeatureFly(ForceShowFeatureFlyMessage message) {
    co_await Until([this] { return !_isFeatureFlying; }, Life());
    {
        Block block(*this, true);
        co_await FlyFeature(message.featureType, message.GetFlyDestination());
    }
    if (message.callback) message.callback();
    WorldMessenger::Pub(AnimUnlockNewFeatureMessage{message.featureType});
}

Task<bool> UIActivityRewardFly::FlyFeature(FeatureType feature, FeatureType destination) {
    constexpr float shown = 1, flying = 1.5f, popping = 0.3f, fading = 0.2f, large = 2;
    Handle<UiRect> button = Single<FeatureButtons>().GetButtonPosition(destination, GetSheet(destination));
    if (!button) co_return false;
    Busy busy(*this, _isFeatureFlying);
    Object& icon = iconFeature->GetObject();
    iconFeature->sprite = LoadSpriteService::LoadFeatureSprite(feature);
    nameFeature->SetText(NameOf(feature));
    icon.SetWorldPosition(posStartIcon->WorldPosition());
    featureObj->SetActive(true);
    fxFeature->GetObject().SetActive(true);
    AudioUtils::PlayUISound(AudioClipName::show_rewards).Forget();
    auto fade = [this](float from, float to) {
        return TweenValue(Life(), from, to, fading, [this](float alpha) { fxFeature->alpha = alpha; })
            .SetClock(TimeKind::Real);
    };
    fade(0, 1);
    TweenExtension::DOShow(icon, popping, 1, large).SetClock(TimeKind::Real);
    co_await RealSeconds(shown, Life());
    fade(1, 0).OnComplete([this] { fxFeature->GetObject().SetActive(false); });
    Vector2 target = button ? button->WorldBox().Center() : icon.WorldPosition();
    TweenScale(icon, {1, 1}, flying).SetClock(TimeKind::Real);
    Tween flight = TweenMoveWorld(icon, target, flying).SetClock(TimeKind::Real);
    co_await flight.Finished();
    featureObj->SetActive(false);
    fxLanding->SetWorldPosition(target);
    fxLanding->SetActive(true);
    AudioUtils::PlayUISound(AudioClipName::receive_reward).Forget();
    co_return true;
}
