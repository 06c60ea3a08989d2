#pragma once
#include "engine/particle_view.h"
#include "engine/skeleton_view.h"
#include "lobby/mine/array_2d_point.h"
#include "lobby/mine/mine_service.h"
#include "ui/widget_list.h"

class TouchBlock;

// The board of a floor. It plays everything that happens there: the pickaxe hits the tapped cell, bricks
// break, bombs burn and explode, and the chest appears cell by cell.
class GameplayMineUI : public Component {
public:
    float step = 180;         // distance between two cells
    Part<Array2DPoint> cell;  // hidden template for the cells of the board
    Part<Object> cells;
    Part<UiRect> chestUI;  // drawn behind the cells
    Part<BaseButtonUI> buttonChest;
    Part<SpriteView> iconChest;
    Part<Object> shineChest;  // shown once the chest can be opened
    Part<BaseButtonUI> gateButton;
    Part<SkeletonView> animAxe;
    std::string animeAxeUse;
    Part<ParticleView> impact;  // hidden template for the bursts
    Part<Object> impacts;

    struct Handlers {
        std::function<void()> onClickReward, onClickChest, onClickGate;
    };
    Event<> onOpen;  // a brick was hit, and its pickaxe is paid
    void InitMatrix(const Handlers& handlers);
    void ShowData();
    void ReloadData(float untilCloudsAreClosed);
    void OpenIndexes(const std::vector<Array2DIndex>& indexes);
    // Explodes the bombs that were still burning when the player left the mine.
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
    std::weak_ptr<TouchBlock> _touchBlock;  // shared by all burning bombs
    Tween _shake;
};
