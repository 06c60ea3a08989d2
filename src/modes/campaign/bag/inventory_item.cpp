#include "modes/campaign/bag/inventory_item.h"

#include "base/messenger.h"
#include "battle/fighters/mode/gameplay_mode_controller.h"
#include "battle/weapons/weapon_service.h"
#include "core/assets/load_sprite_service.h"
#include "core/assets/pool_service.h"
#include "modes/campaign/bag/bag_messages.h"

void InventoryItem::Bind() {
    TouchTarget::Bind();
    _dimming = _imageFade->GetObject().Find<UiRect>();
    _group = GetObject().Find<DrawGroup>();
}

void InventoryItem::Initialize(const ItemData& itemData, int newLevel) {
    _itemData = itemData;
    level = newLevel;
    isInGrid = false;
    currentPos.clear();
    ignorePos.clear();
    SetDragging(false);
    Box()->size = Vector2{static_cast<float>(Width()), static_cast<float>(Height())} * CELL;
    GetObject().SetScale(1);
    SetCoolDownWeapon(0);
    LoadTile();
    LoadIconWeapon();
}

// Named after its rows: "common_11-10".
void InventoryItem::LoadTile() {
    std::string rows;
    for (int index = 0; index < Width() * Height(); ++index) {
        if (index > 0 && index % Width() == 0) rows += '-';
        rows += OccupiedGridRotated()[index] ? '1' : '0';
    }
    RarityEnum rarity = Single<WeaponService>().GetWeaponConfig(ID()).weaponRarity;
    _tile->SetSprite(fmt::format("grid/{}_{}", PathService::LowerName(rarity), rows));
}

void InventoryItem::LoadIconWeapon() {
    _image->sprite = LoadSpriteService::LoadSprite(PathService::GetSpriteInventory(ID(), level),
                                                   PathConstants::WEAPON_SPRITE_ATLAS);
}

void InventoryItem::ClearItem() { PoolService::Despawn(GetObject()); }

Vector2 InventoryItem::PosToCheckInGrid() const {
    constexpr float half = 0.5f;
    Vector2 corner{static_cast<float>(1 - Width()) * half, static_cast<float>(Height() - 1) * half};
    return GetObject().World().Apply(corner * CELL);
}

// ---- in the grid ----

void InventoryItem::MergeItem(GridItem& itemMerge) {
    auto& merged = static_cast<InventoryItem&>(itemMerge);
    ++level;
    LoadIconWeapon();
    merged.ClearItem();
    WorldMessenger::Pub(MergeItemMessage{this, &merged});
}

void InventoryItem::LeaveGrid() { WorldMessenger::Pub(UnusedItemMessage{this}); }

void InventoryItem::SetCoolDownWeapon(float value) {
    _imageFade->GetObject().SetActive(value > 0);
    _dimming->anchorMin.y = 1 - value;
}

// ---- on a finger ----

void InventoryItem::BeginDrag(const PointerEvent& event) {
    if (!Single<GameplayModeController>().CanMerge()) return;
    SetDragging(true);
    _distanceDrag = event.pressPosition - GetObject().WorldPosition();
    WorldMessenger::Pub(GrabItemMessage{this});
}

void InventoryItem::Drag(const PointerEvent& event) {
    if (_isDragging) GetObject().SetWorldPosition(event.position - _distanceDrag);
}

// A drop came first: what nobody took goes back to the others.
void InventoryItem::EndDrag(const PointerEvent&) {
    if (!_isDragging) return;
    SetDragging(false);
    if (!isInGrid) WorldMessenger::Pub(UnusedItemMessage{this});
}

// Above all others, and out of the way of the finger that looks for a place.
void InventoryItem::SetDragging(bool isDragging) {
    constexpr int above = 500;
    _isDragging = isDragging;
    _group->hasOrder = isDragging;
    _group->order = above;
    _group->canTouch = !isDragging;
}
