#include "modes/campaign/bag/item_unused.h"

#include "base/messenger.h"
#include "base/random.h"
#include "battle/weapons/weapon_service.h"
#include "core/text/utility_game.h"
#include "modes/bag/fx_text.h"
#include "modes/campaign/run/campaign_service.h"
#include "words/money_drop_message.h"

namespace {

// Items lie a little askew. Wide ones stand almost upright to save space, unless the player has turned them.
float RandomTilt(const InventoryItem& item) {
    constexpr float slight = 10, steepest = 75, steep = 60;
    constexpr int wide = 3;
    Random& random = Single<LooksRandom>();
    return item.Width() >= wide && item.Orientation() == Orientation::Up ? random.Range(steep, steepest)
                                                                         : random.Range(-slight, slight);
}

}

void ItemUnused::AddItem(InventoryItem& item, int index) {
    if (std::exchange(item.IsWaiting, true)) return;
    item.GetObject().SetParent(GetObject());
    auto place = _items.end();
    if (index < 0) {
        place = std::ranges::find_if(_items, [&](const InventoryItem* other) {
            return other->GetObject().Position().x > item.GetObject().Position().x;
        });
    } else if (index < static_cast<int>(_items.size())) {
        place = _items.begin() + index;
    }
    _items.insert(place, &item);
    _tilts[&item] = RandomTilt(item);
    ShortItemUnused();
}

void ItemUnused::RemoveItem(InventoryItem& item) {
    if (!std::exchange(item.IsWaiting, false)) return;
    std::erase(_items, &item);
    _tilts.erase(&item);
    ShortItemUnused();
}

void ItemUnused::RemoveAllItems() {
    for (InventoryItem* item : std::exchange(_items, {})) item->ClearItem();
    _tilts.clear();
}

// Sells the items: coins fly from each one to the counter.
void ItemUnused::RemoveAllItemsOnPlay() {
    constexpr int fewestCoins = 1, mostCoins = 3;
    for (const InventoryItem* item : _items) {
        int price = Single<WeaponService>().GetWeaponLevelConfig(item->ID(), item->level).goldChange;
        int gold = UtilityGame::ToInt(static_cast<float>(price) * Single<CampaignService>().GoldMultiplier());
        WorldMessenger::Pub(MoneyDropMessage{MoneyType::gold, gold, item->GetObject().WorldPosition(),
                                             fewestCoins, mostCoins});
        if (gold > 0) FxText::Spawn(item->GetObject(), TypeFxText::Sold, gold);
    }
    RemoveAllItems();
}

// ---- how they lie ----

// Returns the size of the upright box around the tilted item.
Vector2 ItemUnused::BoxOf(const InventoryItem& item) const {
    float angle = _tilts.at(&item) * std::numbers::pi_v<float> / 180;
    float sine = std::abs(std::sin(angle)), cosine = std::abs(std::cos(angle));
    auto width = static_cast<float>(item.Width()), height = static_cast<float>(item.Height());
    return Vector2{width * cosine + height * sine, width * sine + height * cosine} * InventoryItem::CELL;
}

// Items that are too high for the row become smaller. The more items there are, the closer they lie; if even
// that is not enough, all of them become smaller.
void ItemUnused::ShortItemUnused() {
    constexpr float closest = 10, farthest = 70;
    Vector2 room = GetObject().Find<UiRect>()->size;
    auto sizeOf = [&](const InventoryItem* item) { return std::min(1.0f, room.y / BoxOf(*item).y); };
    float widths = 0, gaps = static_cast<float>(_items.size()) - 1;
    for (const InventoryItem* item : _items) widths += BoxOf(*item).x * sizeOf(item);
    float gap = gaps > 0 ? std::clamp((room.x - widths) / gaps, closest, farthest) : 0;
    float crowded = std::min(1.0f, (room.x - gap * gaps) / widths);
    float left = -(widths * crowded + gap * gaps) / 2;
    for (const InventoryItem* item : _items) {
        Object& object = item->GetObject();
        float size = sizeOf(item) * crowded, width = BoxOf(*item).x * size;
        TweenMove(object, {left + width / 2, 0}, timeToMove).SetEase(Ease::linear);
        TweenRotate(object, _tilts.at(item), timeToMove).SetEase(Ease::linear);
        TweenScale(object, {size, size}, timeToMove);
        left += width + gap;
    }
}
