#include "modes/campaign/bag/item_unused.h"

#include "base/messenger.h"
#include "base/random.h"
#include "battle/weapons/weapon_service.h"
#include "core/text/utility_game.h"
#include "modes/campaign/run/campaign_service.h"
#include "words/money_drop_message.h"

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
    TiltItem(item);
    ShortItemUnused();
}

void ItemUnused::RemoveItem(InventoryItem& item) {
    if (!std::exchange(item.IsWaiting, false)) return;
    std::erase(_items, &item);
    ShortItemUnused();
}

void ItemUnused::RemoveAllItems() {
    for (InventoryItem* item : std::exchange(_items, {})) item->ClearItem();
}

// Each turns into coins where it lies.
void ItemUnused::RemoveAllItemsOnPlay() {
    constexpr int fewestCoins = 1, mostCoins = 3;
    for (const InventoryItem* item : _items) {
        int price = Single<WeaponService>().GetWeaponLevelConfig(item->ID(), item->level).goldChange;
        int gold = UtilityGame::ToInt(static_cast<float>(price) * Single<CampaignService>().GoldMultiplier());
        WorldMessenger::Pub(MoneyDropMessage{MoneyType::gold, gold, item->GetObject().WorldPosition(),
                                             fewestCoins, mostCoins});
    }
    RemoveAllItems();
}

// Carelessly put down, and never higher than the row.
void ItemUnused::TiltItem(InventoryItem& item) const {
    constexpr float seconds = 0.15f, slight = 10, steepest = 75, steep = 60;
    constexpr int wide = 3;
    Random& random = Single<LooksRandom>();
    float degrees = item.Width() >= wide ? random.Range(steep, steepest) : random.Range(-slight, slight);
    float longest = static_cast<float>(std::max(item.Width(), item.Height())) * InventoryItem::CELL;
    float size = std::min(1.0f, GetObject().Find<UiRect>()->Height() / longest);
    TweenRotate(item.GetObject(), degrees, seconds).SetEase(Ease::linear);
    TweenScale(item.GetObject(), {size, size}, seconds);
}

// Few items stand close together, from four on they fill the row.
void ItemUnused::ShortItemUnused() {
    constexpr float shareOfFew = 3.5f;
    constexpr size_t few = 3;
    float width = GetObject().Find<UiRect>()->Width();
    size_t count = _items.size();
    float gap = count <= few ? width / shareOfFew : width / static_cast<float>(count - 1);
    float left = -gap * static_cast<float>(count - 1) / 2;
    for (size_t index = 0; index < count; ++index) {
        TweenMove(_items[index]->GetObject(), {left + gap * static_cast<float>(index), 0}, timeToMove)
            .SetEase(Ease::linear);
    }
}
