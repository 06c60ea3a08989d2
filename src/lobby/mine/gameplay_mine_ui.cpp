#include "lobby/mine/gameplay_mine_ui.h"

#include "core/assets/load_sprite_service.h"
#include "windows/service/ui_service.h"

void GameplayMineUI::InitMatrix(const Handlers& handlers) {
    _matrix.Fill(_service.GetMineWebs(), *cell, *cells, [&](Array2DPoint& point, const auto& web) {
        const Array2DIndex& index = web.first;
        point.GetObject().SetName(KeyToText(index));
        point.GetObject().Find<UiRect>()->position = PlaceOf(index);
        point.Initialize([this, index] { ShowAnimUseAxe(index); }, handlers.onClickReward);
    });
    buttonChest->onClick.Listen(*this, handlers.onClickChest);
    gateButton->onClick.Listen(*this, handlers.onClickGate);
    ShowData();
}

void GameplayMineUI::ShowData() {
    for (const auto& [index, web] : _service.GetMineWebs()) RefreshPoint(index);
    _isChestFound = _service.IsUnLockChest();
    ReloadChest();
}

void GameplayMineUI::ReloadData(float untilCloudsAreClosed) {
    Single<Delays>().After(*this, untilCloudsAreClosed, [this] { ShowData(); });
}

void GameplayMineUI::RefreshPoint(const Array2DIndex& index) const {
    PointAt(index).RefreshData(_service.GetMineWebs().At(index), _service.GetCurrentRoomType());
}

Array2DPoint& GameplayMineUI::PointAt(const Array2DIndex& index) const {
    return _matrix[static_cast<size_t>(index.Row * MineConstant::COLUMN + index.Col)];
}

Vector2 GameplayMineUI::PlaceOf(const Array2DIndex& index) const {
    constexpr Vector2 middle{(MineConstant::COLUMN - 1) / 2.0f, (MineConstant::ROW - 1) / 2.0f};
    return Vector2{static_cast<float>(index.Col) - middle.x, middle.y - static_cast<float>(index.Row)} * step;
}

// ---- digging ----

void GameplayMineUI::ShowAnimUseAxe(const Array2DIndex& index) {
    if (!_service.CanAuto()) return UIService::ShowLogicCodePopup(ToNumber(LogicCode::NOT_ENOUGH_RESOURCES));
    Object& axe = animAxe->GetObject();
    if (axe.IsActiveSelf()) return HandleOnClick(index);  // it still swings: fast taps need not wait for it
    axe.SetPosition(PlaceOf(index));
    axe.SetActive(true);
    animAxe->onEvent = [this, index](std::string_view, std::string_view) { HandleOnClick(index); };
    animAxe->Play(SkeletonView::ACTOR_TRACK, animeAxeUse, false).OnComplete([&axe] { axe.SetActive(false); });
}

void GameplayMineUI::HandleOnClick(const Array2DIndex& index) {
    LogicCode code = _service.OnClickWeb(index).LogicCode;
    if (code == LogicCode::SUCCESS) OpenIndexes({index});
    if (code == LogicCode::MINI_GAME_NOT_ENOUGH_TORCH) UIService::ShowLogicCodePopup(ToNumber(code));
}

void GameplayMineUI::OpenIndexes(const std::vector<Array2DIndex>& indexes) {
    for (const Array2DIndex& index : indexes) {
        bool isIceBroken = _service.GetMineWebs().At(index).IsActiveItemSpecial;
        AudioUtils::PlaySound(isIceBroken ? AudioClipName::ice_crack : AudioClipName::pick_hit).Forget();
        Open(index);
    }
    ReloadChest();
    onOpen.Raise();
}

void GameplayMineUI::Open(const Array2DIndex& index) {
    constexpr float untilSeen = 0.7f;
    const PlayerMineWeb& web = _service.GetMineWebs().At(index);
    bool isIceBroken = web.IsIce() && web.IsActiveItemSpecial;
    Burst(PlaceOf(index), isIceBroken ? "mine_ice" : "mine_brick_" + ToText(_service.GetCurrentRoomType()));
    RefreshPoint(index);
    // Auto mode claims the reward at once; the cell shows it a little longer.
    if (_service.IsAuto()) Single<Delays>().After(*this, untilSeen, [this, index] { RefreshPoint(index); });
    if (web.IsBurning()) FireBomb(index).Forget();
}

void GameplayMineUI::Burst(Vector2 place, std::string_view effect) {
    for (ParticleView* view : _impacts.All()) {
        if (view->IsOver()) view->GetObject().SetActive(false);
    }
    ParticleView& burst = _impacts.Lend(*impact, *impacts);
    burst.SetEffect(effect);
    burst.GetObject().SetPosition(place);
    burst.GetObject().SetActive(true);
    burst.Animate(0);  // shows the burst in the frame in which the brick disappears
}

// ---- bombs ----

void GameplayMineUI::FireLeftBombs() {
    for (const auto& [index, web] : _service.GetMineWebs()) {
        if (web.IsBurning()) FireBomb(index).Forget();
    }
}

// In auto mode, the bomb explodes at once. Otherwise it burns for a second, the blast spreads outwards, and
// touches are blocked until it is over.
Task<> GameplayMineUI::FireBomb(Array2DIndex index) {
    constexpr float burning = 1, blast = 0.05f;
    std::shared_ptr<TouchBlock> block;
    if (!_service.IsAuto()) {
        block = BlockTouch();
        AudioUtils::PlaySound(AudioClipName::bomb_fuse).Forget();
        PointAt(index).SwellBomb(burning);
        co_await Seconds(burning, Life());
    }
    std::vector<Array2DIndex> hit = _service.OnUseMagicWand(index);
    AudioUtils::PlaySound(AudioClipName::bomb_blast).Forget();
    Burst(PlaceOf(index), "boom_explosion");
    RefreshPoint(index);
    _shake.Kill(true);
    _shake = TweenShakePosition(*cells, 14, 18, 0.4f);
    for (int distance = 1; distance < MineConstant::ROW; ++distance) {
        if (block) co_await Seconds(blast, Life());
        for (const Array2DIndex& cell : hit) {
            if (std::abs(cell.Row - index.Row) + std::abs(cell.Col - index.Col) == distance) Open(cell);
        }
        ReloadChest();
    }
}

std::shared_ptr<TouchBlock> GameplayMineUI::BlockTouch() {
    std::shared_ptr<TouchBlock> block = _touchBlock.lock();
    if (!block) _touchBlock = block = std::make_shared<TouchBlock>();
    return block;
}

// ---- chest and gate ----

void GameplayMineUI::ReloadChest() {
    const MineFloorChestConfig& size = _service.GetChestConfig();
    const std::vector<Array2DIndex>& own = _service.GetIndexesOwnChest();
    Vector2 first = PlaceOf(own.front()), last = PlaceOf(own.back());
    chestUI->position = (first + last) * 0.5f;
    chestUI->GetObject().SetActive(_service.IsShowChest());
    buttonChest->SetInteractable(_service.IsUnLockChest(), false);
    iconChest->sprite = LoadSpriteService::LoadChestMine(size.chestSizeX, size.chestSizeY);
    shineChest->SetActive(_service.IsUnLockChest());
    if (_service.IsUnLockChest() && !std::exchange(_isChestFound, true)) {
        Burst(chestUI->position, "chest_burst");
    }
    gateButton->GetObject().Find<UiRect>()->position = first;
    gateButton->GetObject().SetActive(_service.IsClaimedRewardChest());
    gateButton->SetInteractable(true, false);
}
