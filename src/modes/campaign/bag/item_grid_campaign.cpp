#include "modes/campaign/bag/item_grid_campaign.h"

#include "base/messenger.h"
#include "battle/bonuses/hero_config_data.h"
#include "battle/fighters/mode/battle_messages.h"
#include "battle/fighters/mode/gameplay_mode_controller.h"
#include "battle/grid/data_grid_map_config.h"
#include "core/text/utility_game.h"
#include "engine/input.h"
#include "engine/tables.h"
#include "growth/heroes/hero_service.h"
#include "modes/campaign/campaign_messages.h"
#include "modes/campaign/run/campaign_service.h"
#include "player/save/save_files.h"
#include "player/tracking/firebase_tracker.h"
#include "windows/service/ui_service.h"
#include "words/ad_types.h"
#include "words/money_drop_message.h"

void ItemGridCampaign::Created() {
    WorldMessenger::Listen<GrabItemMessage>(
        *this, [this](const GrabItemMessage& message) { GrabItem(*message.item); });
    WorldMessenger::Listen<UnusedItemMessage>(
        *this, [this](const UnusedItemMessage& message) { UnusedItem(*message.item); });
    WorldMessenger::Listen<AddSaveSLot>(*this, &ItemGridCampaign::OnItemSettled);
    WorldMessenger::Listen<MergeItemMessage>(*this, &ItemGridCampaign::MergeItem);
    WorldMessenger::Listen<UnlockNewSlotMessage>(*this, &ItemGridCampaign::UnlockNewSlots);
    WorldMessenger::Listen<StartBattleMessage>(*this, [this] { ShowMergeableItems(false); });
    WorldMessenger::Listen<BuyShopCampaignMessage>(*this, [this] { CheckPlaceChangeValueStats(); });
    Single<Input>().Listen(*this, [this](const InputEvent& event) {
        if (event.kind != InputEvent::Kind::PointerDown) return;
        for (InventoryItem* item : GetWeaponUnused()) item->Look().Hurry();
        bool isSecond = event.pointer != 0 && _weaponDrag && _weaponDrag->IsDragging();
        if (isSecond) _weaponDrag->Turn();
    });
}

// ---- building ----

void ItemGridCampaign::InitCampaign() {
    const GridMapDataCsv& map = Single<CampaignService>().GetDataGrid(_cellsIgnore);
    Build({map.sizeX, map.sizeY}, _cellsIgnore);
    BuildPockets();
    for (CellGrid* view : _cells) view->btnUnlockSlot->onClick.Listen(*this, [] { OnAdBonusSlotClick(); });
    UnlockNewSlots();
    _saveSlotCampaign->InitCampaign();
    if (Single<CampaignService>().IsOldGame) {
        SpawnItemOldGame();
    } else {
        SpawnItemOnStartGame(map);
        Single<CampaignService>().SaveOldData();
    }
    CheckPlaceChangeValueStats();
}

// ---- filling ----

std::vector<InventoryItem*> ItemGridCampaign::AddItemToWaiting(const std::vector<ShortDataWeapon>& weapons) {
    constexpr int placeOfExtra = 3;
    std::vector<InventoryItem*> added;
    Object& waiting = _itemUnused->GetObject();
    for (const ShortDataWeapon& weapon : weapons) {
        added.push_back(&SpawnItem(weapon, waiting));
        _itemUnused->AddItem(*added.back(), weapon.isExtra ? placeOfExtra : -1);
    }
    ShowMergeableItems(true);
    return added;
}

// The hero's own weapon lies in the lower left corner.
void ItemGridCampaign::SpawnItemOnStartGame(const GridMapDataCsv& map) {
    int heroId = PlayerService::HeroService().GetHeroEquipped();
    const HeroBaseStatsCsv& hero =
        Single<Tables>().Load<HeroConfigData>().heroBaseStatsMap.GetOrFirst(heroId);
    Object& waiting = _itemUnused->GetObject();
    InventoryItem& weapon = SpawnItem({.id = hero.idWeapon}, waiting);
    GridCell size = _gridBase->Size();
    if (!PlaceWhereItFits(weapon, {-(size.x / 2), size.y - size.y / 2 - 2})) weapon.ClearItem();
    for (const ConfigSpawnItem& preset : map.spawnItems) {
        InventoryItem& item = SpawnItem({.id = preset.idItem, .level = preset.level}, waiting);
        if (preset.typeSpawn == SpawnType::InWait) {
            _itemUnused->AddItem(item);
        } else if (!PlaceWhereItFits(item, {preset.xPos, preset.yPos})) {
            item.ClearItem();
        }
    }
}

// Restores the saved items. An item whose cells are locked now goes to the waiting row. So does an extra
// item in the bag: the game was closed before its video had ended.
void ItemGridCampaign::SpawnItemOldGame() {
    const CampaignService& campaign = Single<CampaignService>();
    auto spawn = [this](const DataWeaponSpawnToFirestore& saved) -> InventoryItem& {
        constexpr int quarter = 90, whole = 360;
        InventoryItem& item = SpawnItem({.id = saved.id, .level = saved.level, .isExtra = saved.isExtra},
                                        _itemUnused->GetObject());
        for (int turn = ToNumber(saved.orientation) % whole; turn > 0; turn -= quarter) item.Rotate();
        return item;
    };
    for (const DataWeaponSpawnToFirestore& saved : campaign.GetDataOldWeaponsInGrid()) {
        InventoryItem& item = spawn(saved);
        bool isPlaced = !saved.isExtra && PlaceWhereItFits(item, {saved.posInGridX, saved.posInGridY});
        if (!isPlaced) _itemUnused->AddItem(item);
    }
    for (const DataWeaponSpawnToFirestore& saved : campaign.GetDataOldWeaponsInWait()) {
        _itemUnused->AddItem(spawn(saved), static_cast<int>(_itemUnused->Items().size()));
    }
    const DataWeaponSpawnToFirestore& kept = campaign.GetDataOldWeaponSaveSlot();
    if (campaign.IsUnlockSaveSlot() && kept.id >= 0) _saveSlotCampaign->AddItem(spawn(kept));
    ShowMergeableItems(true);
}

// ---- a wave ----

// Money, items and the empty chest are saved together, so that a chest pays only once.
void ItemGridCampaign::EnterWay(const EnterWayMessage& message, Vector2 chest) {
    constexpr float first = 0.02f, gap = 0.09f;
    CampaignService& campaign = Single<CampaignService>();
    Single<SaveFiles>().WriteTogether([&] {
        SpawnRewardChest(message.chest);
        for (float delay = first; InventoryItem * item : AddItemToWaiting(message.itemSpawn)) {
            item->ArriveFrom(chest, delay);
            delay += gap;
        }
        WorldMessenger::Pub(ShowInventoryAfterOpenChestMessage());
        campaign.SaveOldData();
    });
    ShowNewCells();
    if (campaign.IsDoneTutReroll() && campaign.IsShowAdsMoreSlot()) SetStateAdsUnlockSlot(true);
}

void ItemGridCampaign::SpawnRewardChest(const ChestConfig& chest) const {
    Vector2 place = _itemUnused->GetObject().WorldPosition();
    int gold =
        UtilityGame::ToInt(static_cast<float>(chest.valueGold) * Single<CampaignService>().GoldMultiplier());
    if (gold > 0) WorldMessenger::Pub(MoneyDropMessage{MoneyType::gold, gold, place, 2, 4});
    if (chest.valueChip > 0) {
        WorldMessenger::Pub(MoneyDropMessage{MoneyType::death_coin, chest.valueChip, place, 1, 3});
    }
}

// An item under the player's finger counts as a waiting one.
void ItemGridCampaign::Reroll(const std::vector<ShortDataWeapon>& weapons) {
    if (_weaponDrag) _itemUnused->AddItem(*_weaponDrag);
    _weaponDrag = nullptr;
    _itemUnused->RemoveAllItems();
    WorldMessenger::Pub(RerollItemMessage());
    AddItemToWaiting(weapons);
    Single<CampaignService>().SaveOldData();
}

void ItemGridCampaign::PlayGame() {
    if (_isShowBonusSlot) SetStateAdsUnlockSlot(false);
    if (_weaponDrag) _itemUnused->AddItem(*_weaponDrag);
    _weaponDrag = nullptr;
    ResetHightLight();
    HideAnimCanMerge();
    _itemUnused->RemoveAllItemsOnPlay();
    HandOverToFight();
}

std::optional<Vector2> ItemGridCampaign::FindPlace(InventoryItem& item, bool canPushOff) const {
    auto isMerged = [](const GridItem* other) { return other->level > 0; };
    GridCell size = _gridBase->Size();
    for (int x = -size.x; x <= size.x; ++x) {
        for (int y = -size.y; y <= size.y; ++y) {
            if (!_gridBase->CheckCanPlaceItem(item, {x, y})) continue;
            auto others = _gridBase->GetItemsOverlap(item, {x, y});
            bool isFree = others && others->empty();
            bool isMergedThere = others && std::ranges::any_of(*others, isMerged);
            if (isFree || (canPushOff && !isMergedThere)) {
                return _rootSpawnItem->World().Apply(PlaceOf(item, {x, y}));
            }
        }
    }
    return {};
}

InventoryItem* ItemGridCampaign::GetItemInBagForSaveSlotTutorial() const {
    for (int level : {1, 0, 2}) {
        InventoryItem* largest = nullptr;
        for (InventoryItem* item : weaponsInBag) {
            if (item->level != level) continue;
            if (!largest || item->ItemSize() > largest->ItemSize()) largest = item;
        }
        if (largest) return largest;
    }
    return nullptr;
}

void ItemGridCampaign::UpgradeItemStartToLevelMax() {
    for (InventoryItem* item : weaponsInBag) item->SetLevelItem(item->LevelMax());
}

// ---- called by its items ----

// Not before the reroll in the first level: new players have enough to learn.
bool ItemGridCampaign::TellsAboutItems() const { return Single<CampaignService>().IsDoneTutReroll(); }

void ItemGridCampaign::OnItemFreed(const InventoryItem& item) const {
    CampaignService& campaign = Single<CampaignService>();
    FirebaseTracker::LogBattleAd(campaign.CurrentLevel(), ToText(AdPlacementType::campaign_extra_item),
                                 fmt::format("{}_{}", item.ID(), item.level));
    campaign.SaveOldData();
}

// ---- moving ----

void ItemGridCampaign::TakeOut(InventoryItem& item) {
    _itemUnused->RemoveItem(item);
    _saveSlotCampaign->RemoveItem(item);
    if (std::erase(weaponsInBag, &item)) _gridBase->RemoveTilesItem(item);
}

void ItemGridCampaign::GrabItem(InventoryItem& item) {
    TakeOut(item);
    CheckPlaceChangeValueStats();
    ShowAnimCanMerge(item);
    _weaponDrag = item;
}

void ItemGridCampaign::UnusedItem(InventoryItem& item) {
    if (!item.IsWaiting) TakeOut(item);
    _itemUnused->AddItem(item);
    OnItemSettled();
}

void ItemGridCampaign::MergeItem(const MergeItemMessage& message) {
    if (message.itemMerge) TakeOut(*message.itemMerge);
    OnItemSettled();
}

// The dragged item has a place again: ends everything that was shown for the drag.
void ItemGridCampaign::OnItemSettled() {
    _weaponDrag = nullptr;
    ResetHightLight();
    HideAnimCanMerge();
    ShowMergeableItems(true);
    CheckPlaceChangeValueStats();
}

bool ItemGridCampaign::Drop(const PointerEvent&, Object& dragged) {
    auto* item = dragged.Find<InventoryItem>();
    if (!item || !item->IsDragging() || !Single<GameplayModeController>().CanMerge()) return false;
    ResetHightLight();
    GridCell position = GetTiledGridPosition(item->PosToCheckInGrid());
    std::vector<std::pair<Handle<InventoryItem>, GridCell>> pushedOff;  // with their places
    for (GridItem* other : _gridBase->GetItemsOverlap(*item, position).value_or(std::vector<GridItem*>())) {
        pushedOff.emplace_back(static_cast<InventoryItem&>(*other), other->Position);
    }
    if (!PlaceWhereItFits(*item, position)) return false;
    if (!item->IsExtraItem) return true;
    item->AskForVideo([this, item, pushedOff](bool isWatched) {
        if (!isWatched) {
            WorldMessenger::Pub(UnusedItemMessage{item});
            for (const auto& [other, place] : pushedOff) {
                if (!other || !other->IsWaiting) continue;
                TakeOut(*other);
                if (!PlaceWhereItFits(*other, place)) _itemUnused->AddItem(*other);
            }
        }
        item->UnlockExtraItem(isWatched);
    });
    return true;
}

void ItemGridCampaign::OnItemPlaced() {
    WorldMessenger::Pub(UsedItemMessage());
    OnItemSettled();
    AudioUtils::PlayUISound(AudioClipName::put_item).Forget();
}
