#include "modes/bag/item_grid.h"

#include "base/messenger.h"
#include "battle/fighters/mode/battle_messages.h"
#include "battle/fighters/mode/manager_mode_base.h"
#include "battle/weapons/weapon_service.h"
#include "core/assets/load_sprite_service.h"
#include "core/assets/pool_service.h"
#include "engine/tables.h"
#include "growth/heroes/hero_service.h"

// ---- building ----

const Sprite* ItemGrid::BagPicture(std::string_view part) {
    return LoadSpriteService::LoadSprite(
        fmt::format("{}{}", PlayerService::HeroService().GetHeroEquipped(), part),
        PathConstants::SIGBAG_SPRITE_ATLAS);
}

// Each hero has a different bag. Its picture grows with the number of cells.
void ItemGrid::Build(GridCell size, std::vector<GridCell> locked) {
    constexpr float half = 0.5f;
    constexpr Vector2 leather{104, 82};
    _gridBase.emplace(size, std::move(locked));
    GetObject().Find<SpriteView>()->sprite = BagPicture("");
    _flapLeft->sprite = _flapRight->sprite = BagPicture("_flap");
    Vector2 cells = Vector2{static_cast<float>(size.x), static_cast<float>(size.y)} * InventoryItem::CELL;
    Box()->size = cells + leather;
    for (int index = 0; index < size.x * size.y; ++index) {
        CellGrid& view = *InstantiateCopy(_cellPrefabs->GetObject(), *_rootSpawnCell).Find<CellGrid>();
        Vector2 fromMiddle{static_cast<float>(index % size.x) + half - static_cast<float>(size.x) * half,
                           static_cast<float>(size.y) * half - half - static_cast<float>(index / size.x)};
        view.GetObject().Find<UiRect>()->position = fromMiddle * InventoryItem::CELL;
        view.SetPicture(BagPicture("_cell"));
        view.ChangeType(CellType::Normal);
        view.GetObject().SetActive(true);
        _cells.push_back(&view);
    }
}

// ---- items ----

InventoryItem& ItemGrid::SpawnItem(const ShortDataWeapon& weapon, Object& parent) const {
    auto& item = PoolService::Spawn<InventoryItem>(PoolType::INVENTORY, PathService::GetItemInventoryPath(),
                                                   parent.WorldPosition(), parent);
    item.Initialize(*this, Single<Tables>().Load<DataItemGridConfigCsv>().itemsData.GetOrFirst(weapon.id),
                    weapon);
    return item;
}

bool ItemGrid::PlaceWhereItFits(InventoryItem& item, GridCell position) {
    bool fits = _gridBase->CheckItemFits(item, position);
    if (fits) PlaceItem(item, position);
    return fits;
}

void ItemGrid::PlaceItem(InventoryItem& item, GridCell position) {
    _gridBase->PlaceItem(item, position);
    item.StandUpright();
    item.GetObject().SetParent(*_rootSpawnItem);
    item.GetObject().SetPosition(PlaceOf(item, position));
    weaponsInBag.push_back(&item);
    CaculateSortingOrder(item);
    OnItemPlaced();
}

// Items in the notch of another item are drawn above it.
void ItemGrid::CaculateSortingOrder(const InventoryItem& item) const {
    std::vector<GridItem*> inNotch;
    for (GridCell cell : item.ignorePos) {
        GridItem* other = _gridBase->GetItem(cell);
        if (other && std::ranges::find(inNotch, other) == inNotch.end()) inNotch.push_back(other);
    }
    auto raise = [this](const InventoryItem& raised) {
        raised.GetObject().SetSiblingIndex(_rootSpawnItem->Children().size() - 1);
    };
    raise(item);
    for (GridItem* other : inNotch) raise(static_cast<InventoryItem&>(*other));
}

// ---- places ----

// Returns the cell at `point`, counted from the centre of the grid; rows grow downwards. If the number of
// columns or rows is even, the centre lies between two cells.
GridCell ItemGrid::GetTiledGridPosition(Vector2 point) const {
    constexpr float half = 0.5f;
    Vector2 cells = _rootSpawnItem->World().Inverse().Apply(point) * (1 / InventoryItem::CELL);
    GridCell size = _gridBase->Size();
    float x = size.x % 2 ? std::ceil(cells.x - half) : std::ceil(cells.x) - 1;
    float y = size.y % 2 ? std::ceil(cells.y - half) : std::ceil(cells.y);
    return {static_cast<int>(x), -static_cast<int>(y)};
}

Vector2 ItemGrid::PlaceOf(const InventoryItem& item, GridCell position) const {
    constexpr float half = 0.5f;
    GridCell size = _gridBase->Size();
    float x = static_cast<float>(position.x) + static_cast<float>(item.Width()) * half;
    float y = static_cast<float>(position.y) + static_cast<float>(item.Height()) * half;
    if (size.x % 2) x -= half;
    if (size.y % 2) y -= half;
    return Vector2{x, -y} * InventoryItem::CELL;
}

// ---- a fight ----

void ItemGrid::HandOverToFight() const {
    PlayGameMessage message;
    for (InventoryItem* item : weaponsInBag) message.weapons.push_back({item->ID(), item->level, item});
    WorldMessenger::Pub<GameplayScope>(message);
}

void ItemGrid::ResetAllWeapon() {
    for (InventoryItem* item : weaponsInBag) item->ResetWeapon();
}

std::map<WeaponEffectType, float> ItemGrid::ValuesOf(const std::vector<InventoryItem*>& items,
                                                     int levelsMore) {
    std::map<WeaponEffectType, float> values;
    const ManagerModeBase* mode = ManagerModeBase::instance();
    const Stats stats = mode && mode->Player ? mode->Player->CharacterStatsBridge->AllStats() : Stats();
    for (WeaponEffectType type : WeaponService::valueStatsShow) {
        float& sum = values[type];
        for (const InventoryItem* item : items) {
            sum += Single<WeaponService>().GetValueWeaponPerSecond(item->ID(), item->level + levelsMore, type,
                                                                   stats);
        }
    }
    return values;
}

void ItemGrid::CheckPlaceChangeValueStats() const {
    WorldMessenger::Pub(ChangeStatMessage{ValuesOf(weaponsInBag)});
}
