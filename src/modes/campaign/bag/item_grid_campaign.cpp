#include "modes/campaign/bag/item_grid_campaign.h"

#include "base/messenger.h"
#include "battle/bonuses/hero_config_data.h"
#include "battle/fighters/mode/gameplay_mode_controller.h"
#include "battle/fighters/mode/manager_mode_base.h"
#include "battle/grid/data_grid_map_config.h"
#include "battle/weapons/weapon_service.h"
#include "core/assets/path_service.h"
#include "core/assets/pool_service.h"
#include "engine/tables.h"
#include "words/feature_calls.h"
#include "words/game_play_constant.h"

void ItemGridCampaign::Created() {
    WorldMessenger::Listen<GrabItemMessage>(
        *this, [this](const GrabItemMessage& message) { TakeOut(*message.item); });
    WorldMessenger::Listen<UnusedItemMessage>(
        *this, [this](const UnusedItemMessage& message) { TakeOut(*message.item); });
    WorldMessenger::Listen<MergeItemMessage>(*this, &ItemGridCampaign::CheckPlaceChangeValueStats);
}

// ---- a run ----

void ItemGridCampaign::InitCampaign() {
    std::vector<GridCell> locked;
    const GridMapDataCsv& map = Single<Tables>().Load<DataGridMapConfig>().GetCurrentConfigMap(
        GamePlayConstant::NUMBER_SLOTS_START, locked);
    _gridBase.emplace(GridCell{map.sizeX, map.sizeY}, locked);
    for (int index = 0; index < map.sizeX * map.sizeY; ++index) {
        GridCell cell{index % map.sizeX, index / map.sizeX};
        auto& view = *InstantiateCopy(_cellPrefabs->GetObject(), *_rootSpawnCell).Find<CellGrid>();
        view.SetLocked(std::ranges::find(locked, cell) != locked.end());
        constexpr float half = 0.5f;
        Vector2 fromMiddle{static_cast<float>(cell.x) + half - static_cast<float>(map.sizeX) * half,
                           static_cast<float>(map.sizeY) * half - half - static_cast<float>(cell.y)};
        view.GetObject().Find<UiRect>()->position = fromMiddle * InventoryItem::CELL;
    }
    SpawnItemOnStartGame();
}

// The hero's own weapon lies in the lower left corner.
void ItemGridCampaign::SpawnItemOnStartGame() {
    int heroId = Single<FeatureCalls>().GetHeroEquipped();
    const HeroBaseStatsCsv& hero =
        Single<Tables>().Load<HeroConfigData>().heroBaseStatsMap.GetOrFirst(heroId);
    InventoryItem& item = SpawnItem({.id = hero.idWeapon}, GetObject().WorldPosition(), *_rootSpawnItem);
    GridCell size = _gridBase->Size();
    GridCell corner{-(size.x / 2), size.y - size.y / 2 - 2};
    if (_gridBase->CheckItemFits(item, corner)) {
        PlaceItem(item, corner);
    } else {
        item.ClearItem();
    }
}

void ItemGridCampaign::EnterWay(const EnterWayMessage& message) {
    for (const ShortDataWeapon& weapon : message.itemSpawn) {
        Object& waiting = _itemUnused->GetObject();
        _itemUnused->AddItem(SpawnItem(weapon, waiting.WorldPosition(), waiting));
    }
    WorldMessenger::Pub(ShowInventoryAfterOpenChestMessage());
}

void ItemGridCampaign::PlayGame() {
    _itemUnused->RemoveAllItems();
    PlayGameMessage message;
    for (InventoryItem* item : weaponsInBag) message.weapons.push_back({item->ID(), item->level, item});
    WorldMessenger::Pub<GameplayScope>(message);
}

void ItemGridCampaign::ResetAllWeapon() {
    for (InventoryItem* item : weaponsInBag) item->SetCoolDownWeapon(0);
}

InventoryItem& ItemGridCampaign::SpawnItem(const ShortDataWeapon& weapon, Vector2 position,
                                           Object& parent) const {
    auto& item = PoolService::Spawn<InventoryItem>(PoolType::INVENTORY, PathService::GetItemInventoryPath(),
                                                   position, parent);
    item.Initialize(Single<Tables>().Load<DataItemGridConfigCsv>().itemsData.GetOrFirst(weapon.id),
                    weapon.level);
    return item;
}

// ---- items ----

bool ItemGridCampaign::Drop(const PointerEvent&, Object& dragged) {
    auto* item = dragged.Find<InventoryItem>();
    if (!item || !item->IsDragging() || !Single<GameplayModeController>().CanMerge()) return false;
    GridCell position = GetTiledGridPosition(item->PosToCheckInGrid());
    if (!_gridBase->CheckItemFits(*item, position)) return false;
    PlaceItem(*item, position);
    return true;
}

void ItemGridCampaign::PlaceItem(InventoryItem& item, GridCell position) {
    _gridBase->PlaceItem(item, position);
    item.GetObject().SetParent(*_rootSpawnItem);
    item.GetObject().SetPosition(PlaceOf(item));
    weaponsInBag.push_back(&item);
    WorldMessenger::Pub(UsedItemMessage());
    CheckPlaceChangeValueStats();
}

void ItemGridCampaign::TakeOut(InventoryItem& item) {
    if (!std::erase(weaponsInBag, &item)) return;
    _gridBase->RemoveTilesItem(item);
    CheckPlaceChangeValueStats();
}

void ItemGridCampaign::CheckPlaceChangeValueStats() const {
    const ManagerModeBase* mode = ManagerModeBase::instance();
    if (!mode || !mode->Player) return;
    ChangeStatMessage message;
    for (WeaponEffectType type : WeaponService::valueStatsShow) {
        float& sum = message.dtStats[type];
        for (const InventoryItem* item : weaponsInBag) {
            sum += Single<WeaponService>().GetValueWeaponPerSecond(
                item->ID(), item->level, type, mode->Player->CharacterStatsBridge->AllStats());
        }
    }
    WorldMessenger::Pub(message);
}

// ---- places ----

// Rows grow downwards. A grid with an even number of cells has its middle between two of them.
GridCell ItemGridCampaign::GetTiledGridPosition(Vector2 point) const {
    constexpr float half = 0.5f;
    Vector2 cells = _rootSpawnItem->World().Inverse().Apply(point) * (1 / InventoryItem::CELL);
    GridCell size = _gridBase->Size();
    float x = size.x % 2 ? std::ceil(cells.x - half) : std::ceil(cells.x) - 1;
    float y = size.y % 2 ? std::ceil(cells.y - half) : std::ceil(cells.y);
    return {static_cast<int>(x), -static_cast<int>(y)};
}

Vector2 ItemGridCampaign::PlaceOf(const InventoryItem& item) const {
    constexpr float half = 0.5f;
    GridCell size = _gridBase->Size();
    float x = static_cast<float>(item.Position.x) + static_cast<float>(item.Width()) * half;
    float y = static_cast<float>(item.Position.y) + static_cast<float>(item.Height()) * half;
    if (size.x % 2) x -= half;
    if (size.y % 2) y -= half;
    return Vector2{x, -y} * InventoryItem::CELL;
}
