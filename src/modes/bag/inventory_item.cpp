#include "modes/bag/inventory_item.h"

#include "base/messenger.h"
#include "battle/fighters/mode/gameplay_helper.h"
#include "battle/fighters/mode/gameplay_mode_controller.h"
#include "core/assets/path_constants.h"
#include "core/sound/audio_utils.h"
#include "economy/ads/ads_service.h"
#include "growth/collection/collection_service.h"
#include "modes/bag/bag_messages.h"
#include "modes/bag/fx_text.h"
#include "modes/bag/item_grid.h"
#include "windows/service/ui_service.h"

void InventoryItem::Bind() {
    TouchTarget::Bind();
    Box()->isPlaced = true;
    _group = GetObject().Find<DrawGroup>();
}

void InventoryItem::Initialize(const ItemGrid& grid, const ItemData& itemData,
                               const ShortDataWeapon& weapon) {
    _grid = &grid;
    _itemData = itemData;
    level = std::clamp(weapon.level, 0, itemData.levelMax);
    IsExtraItem = weapon.isExtra;
    isInGrid = IsSaveSlot = IsWaiting = false;
    currentPos.clear();
    ignorePos.clear();
    SetDragging(false);
    _isFrezze = false;
    _numberClickFreeze = 0;
    _unfreezeWeapon = {};
    StandUpright();
    ShowShape();
    _look->mergeableEffect->SetActive(false);
    _turnMark->SetActive(false);
    imageBubleExtraItem->GetObject().SetActive(IsExtraItem);
    imageBubleExtraItem->alpha = 1;
    constexpr float arriving = 0.3f;  // seconds until the item has moved to its place
    if (weapon.isLucky) SayLuckyAfter(arriving);
    PlayerService::CollectionService().UnlockWeapon(ID(), level);
}

void InventoryItem::ShowShape() {
    Box()->size = Vector2{static_cast<float>(Width()), static_cast<float>(Height())} * CELL;
    _look->Show(*this, CELL);
    float turned = -static_cast<float>(ToNumber(Orientation()));
    _look->_image->GetObject().SetRotation(turned);
    _look->_outline->GetObject().SetRotation(turned);
}

void InventoryItem::SayLuckyAfter(float seconds) {
    _luckyText.Stop();
    _luckyText = Single<Delays>().After(*this, seconds,
                                        [this] { FxText::Spawn(GetObject(), TypeFxText::Lucky, level); });
}

void InventoryItem::ArriveFrom(Vector2 chest, float delay) {
    Single<Tweens>().KillAll(GetObject(), true);  // ends movements: the item is in its place at once
    _look->ShowArrival(chest, delay);
    if (_luckyText) SayLuckyAfter(delay + ItemLook::FLIGHT);
}

void InventoryItem::ClearItem() { PoolService::Despawn(GetObject()); }

Vector2 InventoryItem::PosToCheckInGrid() const {
    constexpr float half = 0.5f;
    Vector2 corner{static_cast<float>(1 - Width()) * half, static_cast<float>(Height() - 1) * half};
    return GetObject().World().Apply(corner * CELL);
}

void InventoryItem::SetLevelItem(int newLevel) {
    level = std::clamp(newLevel, 0, LevelMax());
    _look->ShowLevel(*this);
    PlayerService::CollectionService().UnlockWeapon(ID(), level);
    WorldMessenger::Pub(MergeItemMessage{this, nullptr});
}

// ---- merging ----

// If one of the two is an extra item, the merge costs a video.
void InventoryItem::MergeItem(GridItem& itemMerge) {
    auto& merged = static_cast<InventoryItem&>(itemMerge);
    if (!IsExtraItem && !merged.IsExtraItem) return Grow(merged);
    AskForVideo([this, other = Handle<InventoryItem>(merged)](bool isWatched) {
        if (other) UnlockExtraItemBuyMerge(isWatched, *other);
    });
}

void InventoryItem::UnlockExtraItemBuyMerge(bool isUnlock, InventoryItem& itemMerge) {
    if (!isUnlock || !CanMerge(itemMerge)) {
        if (!itemMerge.HasPlace() && !itemMerge.IsDragging())
            WorldMessenger::Pub(UnusedItemMessage{&itemMerge});
        return;
    }
    if (IsExtraItem) DisableExtraItem();
    Grow(itemMerge);
    _grid->OnItemFreed(*this);
}

void InventoryItem::Grow(InventoryItem& itemMerge) {
    constexpr float seconds = 1;
    constexpr int usual = 2;  // size of the effect, in cells
    Vector2 twin = itemMerge.GetObject().WorldPosition();
    ++level;
    PlayerService::CollectionService().UnlockWeapon(ID(), level);
    WorldMessenger::Pub(MergeItemMessage{this, &itemMerge});
    itemMerge.ClearItem();
    _look->ShowMerge(*this, twin);
    Object& effect = GameplayHelper::SpawnVfx(std::string(PathConstants::MERGE_ITEM_VFX),
                                              GetObject().WorldPosition(), GetObject(), seconds);
    effect.SetScale(static_cast<float>(std::max({Width(), Height(), usual})) / usual);
    FxText::Spawn(GetObject(), TypeFxText::Upgrade, level);
    AudioUtils::PlayUISound(AudioClipName::merge_item).Forget();
}

// ---- extra items ----

void InventoryItem::AskForVideo(std::function<void(bool isWatched)> onDone) {
    PlayerService::AdsService().ShowAd(
        [item = Handle<InventoryItem>(this), onDone = std::move(onDone)](bool isWatched) {
            if (item) onDone(isWatched);
        },
        AdPlacementType::campaign_extra_item);
}

void InventoryItem::UnlockExtraItem(bool isUnlock) {
    if (!isUnlock || !IsExtraItem) return;
    DisableExtraItem();
    _grid->OnItemFreed(*this);
}

void InventoryItem::DisableExtraItem() {
    constexpr float seconds = 1;
    IsExtraItem = false;
    LifeHandle bubble = imageBubleExtraItem->Life();  // not the item's own life: moves would end the fade
    TweenValue(bubble, 1.0f, 0.0f, seconds, [this](float alpha) {
        imageBubleExtraItem->alpha = alpha;
    }).OnComplete([this] { imageBubleExtraItem->GetObject().SetActive(false); });
}

// ---- in the grid ----

void InventoryItem::LeaveGrid() { WorldMessenger::Pub(UnusedItemMessage{this}); }

void InventoryItem::SetCoolDownWeapon(float value) {
    if (value == 0) _look->ShowAnimScale();
    _look->ShowCoolDown(value);
}

void InventoryItem::ResetWeapon() {
    FreezeWeapon(false, {});
    _look->ShowCoolDown(0);
    _look->Rest();
}

void InventoryItem::FreezeWeapon(bool isActive, std::function<void()> unfreezeCallback) {
    _isFrezze = isActive;
    _numberClickFreeze = 0;
    _unfreezeWeapon = std::move(unfreezeCallback);
    _freezeTapWindow.Stop();
    _look->ShowIce(isActive, 0);
}

// Three taps within a second free a frozen weapon.
void InventoryItem::TapToUnfreezeWeapon() {
    constexpr float seconds = 1, size = 0.9f;
    constexpr int taps = 3;
    if (_numberClickFreeze == 0) {
        _freezeTapWindow = Single<Delays>().After(*this, seconds, [this] {
            _numberClickFreeze = 0;
            _look->ShowIce(_isFrezze, 0);
        });
    }
    _look->ShowIce(true, ++_numberClickFreeze);
    _look->ShowAnimScale(size);
    if (_numberClickFreeze < taps) return;
    std::function<void()> onFree = std::move(_unfreezeWeapon);
    FreezeWeapon(false, {});
    if (onFree) onFree();
}

// ---- turning ----

// Not in the first level: new players have enough to learn.
bool InventoryItem::CanTurn() const { return _itemData.CanTurn() && _grid->TellsAboutItems(); }

void InventoryItem::Rotate() {
    _itemData.Rotate();
    ShowShape();
}

void InventoryItem::Turn() {
    if (!CanTurn()) return;
    if (IsWaiting) WorldMessenger::Pub(GrabItemMessage{this});
    Rotate();
    if (_isDragging) {
        _distanceDrag = {_distanceDrag.y, -_distanceDrag.x};
        Input& input = Single<Input>();  // as if the finger had moved: updates cells and numbers
        input.Add({.kind = InputEvent::Kind::PointerMove, .position = input.PointerPosition()});
    } else {
        WorldMessenger::Pub(UnusedItemMessage{this});
    }
    _look->ShowTurn();
    AudioUtils::PlayUISound(AudioClipName::put_item).Forget();
}

// Keeps the marks upright and equally large, however the item lies in the waiting row. The mark for turning
// also stays in its place while the item turns, so that the next tap hits it, too.
void InventoryItem::ShowMarks() {
    constexpr Vector2 below{0, -134};
    const Object& item = GetObject();
    for (Object* mark : {&*_turnMark, &*_look->mergeableEffect, &imageBubleExtraItem->GetObject()}) {
        mark->SetRotation(-item.Rotation());
        mark->SetScale(1 / item.Scale().x);
    }
    _turnMark->SetActive(IsWaiting && CanTurn() && !_look->IsArriving());
    if (_turnMark->IsActive()) {
        _turnMark->SetWorldPosition(item.Parent()->World().Apply(item.Position() + below));
    }
}

bool InventoryItem::IsOnTurnMark(Vector2 point) const {
    return _turnMark->IsActive() && (point - _turnMark->WorldPosition()).Length() < FINGER / 2;
}

// ---- on a finger ----

// In the bag only the item's own cells count, so that the player can take an item that lies in its notch.
bool InventoryItem::Covers(Vector2 point) const {
    constexpr float half = 0.5f;
    if (IsOnTurnMark(GetObject().World().Apply(point))) return true;
    if (!isInGrid) return TouchTarget::Covers(point) || IsBeside(point);
    if (!TouchTarget::Covers(point)) return false;
    int column = static_cast<int>(point.x / CELL + static_cast<float>(Width()) * half);
    int row = static_cast<int>(static_cast<float>(Height()) * half - point.y / CELL);
    return OccupiedGridRotated()[std::clamp(row, 0, Height() - 1) * Width() +
                                 std::clamp(column, 0, Width() - 1)];
}

// An item that is only one cell wide or high is hard to hit. Outside the bag it also reacts to touches beside
// it, where no other item lies.
bool InventoryItem::IsBeside(Vector2 point) const {
    auto reaches = [](float way, int cells) {
        constexpr float half = 0.5f, easier = 1.5f;
        return std::abs(way) <= std::max(static_cast<float>(cells), easier) * half * CELL;
    };
    Vector2 place = GetObject().World().Apply(point);
    return reaches(point.x, Width()) && reaches(point.y, Height()) &&
           std::ranges::none_of(_grid->AllItems(), [place](const InventoryItem* other) {
               return other->TouchTarget::Covers(other->GetObject().World().Inverse().Apply(place));
           });
}

void InventoryItem::PointerDown(const PointerEvent& event) { _isTurnPressed = IsOnTurnMark(event.position); }

void InventoryItem::BeginDrag(const PointerEvent& event) {
    bool isHeld = isInGrid && _grid->BlockPickItemInGrid;
    if (isHeld || !Single<GameplayModeController>().CanMerge()) return Click(event);
    SetDragging(true);
    _timeDrag = 0;
    StandUpright();
    _distanceDrag = event.pressPosition - GetObject().WorldPosition();
    for (InventoryItem* item : _grid->AllItems()) item->_placeAtGrab = item->GetObject().WorldPosition();
    WorldMessenger::Pub(GrabItemMessage{this});
}

// Ends all movements of the item and shows it upright at full size.
void InventoryItem::StandUpright() {
    Single<Tweens>().KillAll(GetObject());
    GetObject().SetRotation(0);
    GetObject().SetScale(1);
}

void InventoryItem::Update(float seconds) {
    if (_isDragging) _timeDrag += seconds;
    ShowMarks();
}

void InventoryItem::Drag(const PointerEvent& event) {
    if (_isDragging) GetObject().SetWorldPosition(event.position - _distanceDrag);
}

// Whether the finger is still where it went down. On the turn mark, it can move further.
bool InventoryItem::HasStayed(const PointerEvent& event) const {
    constexpr float shortWay = 5;
    return (event.position - event.pressPosition).Length() < (_isTurnPressed ? FINGER / 2 : shortWay);
}

// Runs after Drop(). An item without a place returns to the waiting row. A short drag over a short distance
// counts as a tap.
void InventoryItem::EndDrag(const PointerEvent& event) {
    constexpr float shortTime = 0.15f;
    if (!_isDragging) return;
    SetDragging(false);
    _look->ShowRefused(*this, false);
    bool hasStayed = HasStayed(event), isTap = hasStayed && (_isTurnPressed || _timeDrag < shortTime);
    if (!HasPlace()) {
        if (InventoryItem* twin = hasStayed ? nullptr : TwinBelow()) return twin->MergeItem(*this);
        WorldMessenger::Pub(UnusedItemMessage{this});
        if (!isTap) AudioUtils::PlayUISound(AudioClipName::put_item).Forget();
    }
    if (isTap && !(IsExtraItem && isInGrid)) Click(event);
}

// Returns an item below this one that it can merge with, or null. The player need not hit it exactly: in the
// bag the centre of the other item must be covered. Waiting items move aside when one of them is lifted. So
// there it is enough if the two touch, or if the place is covered where the other one lay before.
InventoryItem* InventoryItem::TwinBelow() const {
    constexpr float half = 0.5f;
    auto reaches = [this](Vector2 place, float reach) {
        Vector2 way = GetObject().World().Inverse().Apply(place) * (1 / CELL);
        return std::abs(way.x) < static_cast<float>(Width()) * reach &&
               std::abs(way.y) < static_cast<float>(Height()) * reach;
    };
    for (InventoryItem* other : _grid->AllItems()) {
        bool isTouched = reaches(other->GetObject().WorldPosition(), other->isInGrid ? half : 1) ||
                         (other->IsWaiting && reaches(other->_placeAtGrab, half));
        if (isTouched && !IsExtraItem && !other->IsExtraItem && other->CanMerge(*this)) return other;
    }
    return nullptr;
}

void InventoryItem::Click(const PointerEvent&) {
    if (std::exchange(_isTurnPressed, false)) {
        Turn();
    } else if (_isFrezze) {
        TapToUnfreezeWeapon();
    } else if (IsExtraItem && Single<GameplayModeController>().CanMerge()) {
        AskForVideo([this](bool isWatched) { UnlockExtraItem(isWatched); });
    } else {
        ShowInfoItem();
    }
}

void InventoryItem::ShowInfoItem() const {
    if (!_grid->TellsAboutItems()) return;
    UIService::OpenModalAsync(ModalType::modal_info_item, Args(ID(), level, level)).Forget();
}

// Only a waiting item takes a twin that is dropped on it. In the bag the grid handles the drop, because it
// also knows the cells around. If the finger has stayed, the player did not aim at this item: it moved below
// the finger when its twin was lifted.
bool InventoryItem::Drop(const PointerEvent& event, Object& dragged) {
    auto* item = dragged.Find<InventoryItem>();
    bool canTake = item && item != this && item->IsDragging() && !item->HasStayed(event) && IsWaiting &&
                   CanMerge(*item) && Single<GameplayModeController>().CanMerge();
    if (canTake) MergeItem(*item);
    return canTake;
}

// A dragged item is drawn above all others. It takes no touches, so that the place below it gets the drop.
void InventoryItem::SetDragging(bool isDragging) {
    constexpr int above = 500;
    _isDragging = isDragging;
    _group->hasOrder = isDragging;
    _group->order = above;
    _group->canTouch = !isDragging;
}
