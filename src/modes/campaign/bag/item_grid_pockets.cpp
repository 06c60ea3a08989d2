#include "battle/fighters/mode/gameplay_mode_controller.h"
#include "modes/campaign/bag/item_grid_campaign.h"
#include "modes/campaign/run/campaign_service.h"
#include "windows/service/ui_service.h"

// Locked cells of the bag, and how they open.

void ItemGridCampaign::BuildPockets() {
    for (const CellGrid* cell : _cells) {
        Object& pocket = InstantiateCopy(_pocketPrefab->GetObject(), *_rootSpawnCell);
        pocket.Find<UiRect>()->position = cell->GetObject().Find<UiRect>()->position;
        pocket.SetSiblingIndex(0);
        _pockets.push_back(pocket.Find<BagPocket>());
    }
}

void ItemGridCampaign::ShowPockets() const {
    const Sprite *closed = BagPicture("_pocket"), *next = BagPicture("_pocket_next");
    for (int index = 0; BagPocket * pocket : _pockets) {
        GridCell cell{index % _gridBase->Size().x, index / _gridBase->Size().x};
        ++index;
        if (pocket->IsOpening() || std::ranges::count(_newCells, cell)) continue;
        bool isNext = !_cellsIgnore.empty() && _cellsIgnore.front() == cell;
        bool isLocked = std::ranges::count(_cellsIgnore, cell) > 0 && !(isNext && _isShowBonusSlot);
        pocket->Show(!isLocked ? nullptr : isNext && _newCells.empty() ? next : closed);
    }
}

// New cells appear at once while the player can pack, otherwise with the next chest.
void ItemGridCampaign::UnlockNewSlots() {
    if (!_gridBase) return;
    _isShowBonusSlot = false;
    std::vector<GridCell> before = _cellsIgnore;
    Single<CampaignService>().GetDataGrid(_cellsIgnore);
    _gridBase->ChangeCellsIgnore(_cellsIgnore);
    for (CellGrid* view : _cells) view->SetLock(false);
    for (GridCell cell : _cellsIgnore) ViewOf(cell).SetLock(true);
    for (GridCell cell : before) {
        if (std::ranges::count(_cellsIgnore, cell)) continue;
        _newCells.push_back(cell);
        ViewOf(cell).GetObject().SetScale(0);
    }
    ShowPockets();
    if (Single<GameplayModeController>().CanMerge()) ShowNewCells();
}

void ItemGridCampaign::ShowNewCells() {
    constexpr float gap = 0.12f, untilNext = 0.75f;
    if (_newCells.empty()) return;
    float delay = 0;
    for (GridCell cell : std::exchange(_newCells, {})) {
        _pockets[cell.y * _gridBase->Size().x + cell.x]->Open(ViewOf(cell), delay);
        delay += gap;
    }
    Single<Delays>().After(*this, delay - gap + untilNext, [this] { ShowPockets(); });
}

void ItemGridCampaign::SetStateAdsUnlockSlot(bool isOffered) {
    _isShowBonusSlot = isOffered && !_cellsIgnore.empty();
    if (!_cellsIgnore.empty()) ViewOf(_cellsIgnore.front()).SetAds(isOffered);
    ShowPockets();
}

void ItemGridCampaign::OnAdBonusSlotClick() {
    auto onWatched = [](bool isWatched) { Single<CampaignService>().AddNewSlotBonus(isWatched); };
    UIService::OpenModalRewardAdCampaign({.onClick = onWatched}, true).Forget();
}
