#pragma once
#include "engine/particle_view.h"
#include "engine/skeleton_view.h"
#include "lobby/mine/array_2d_point.h"
#include "lobby/mine/mine_service.h"
#include "ui/widget_list.h"

class TouchBlock;

// The board of a floor. A pickaxe comes down where the player taps, bricks crumble, bombs burn before they
// burst, and the chest comes to light cell by cell.
class GameplayMineUI : public Component {
public:
    float step = 180;         // from cell to cell
    Part<Array2DPoint> cell;  // hidden; the board's cells are its copies
    Part<Object> cells;
    Part<UiRect> chestUI;  // below the cells
    Part<BaseButtonUI> buttonChest;
    Part<SpriteView> iconChest;
    Part<Object> shineChest;  // around it once it can be opened
    Part<BaseButtonUI> gateButton;
    Part<SkeletonView> animAxe;
    std::string animeAxeUse;
    Part<ParticleView> impact;  // hidden; bursts are its copies
    Part<Object> impacts;

    struct Handlers {
        std::function<void()> onClickReward, onClickChest, onClickGate;
    };
    void InitMatrix(const Handlers& handlers);
    void ShowData();
    void ReloadData(float untilCloudsAreClosed);
    void OpenIndexes(const std::vector<Array2DIndex>& indexes);
    // Those that the player has left while they burned.
    void FireLeftBombs();

    FIELDS(step, cell, cells, chestUI, buttonChest, iconChest, shineChest, gateButton, animAxe, animeAxeUse,
           impact, impacts)

private:
    Array2DPoint& PointAt(const Array2DIndex& index) const;
    Vector2 PlaceOf(const Array2DIndex& index) const;
    void ShowAnimUseAxe(const Array2DIndex& index);
    void HandleOnClick(const Array2DIndex& index);
    void RefreshPoint(const Array2DIndex& index) const;
    void Open(const Array2DIndex& index);
    void Burst(Vector2 place, std::string_view effect);
    Task<> FireBomb(Array2DIndex index);
    std::shared_ptr<TouchBlock> BlockTouch();
    void ReloadChest();

    MineService& _service = PlayerService::MineService();
    WidgetList<Array2DPoint> _matrix;
    WidgetList<ParticleView> _impacts;
    bool _isChestFound = false;
    std::weak_ptr<TouchBlock> _touchBlock;  // one for all bombs that burn
    Tween _shake;
};
