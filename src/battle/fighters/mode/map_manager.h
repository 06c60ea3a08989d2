#pragma once
#include "battle/stage/stage_view.h"
#include "engine/template.h"
#include "engine/tween.h"

// The way through a stage: the land goes by while the hero walks, and makes room when he fights.
class MapManager : public Component {
public:
    Part<Object> field;       // all who stand on the ground
    Part<Object> chestTrans;  // what waits at the next stop

    void Initialize(const std::string& bgPath);  // the land, "bg_1"
    // On to the next stop, with all that has been left behind.
    void MoveBackground(Object& leftBehind, float seconds);
    // Between packing, when the bag fills the screen, and the fight.
    Tween SlideTo(bool isFight, float seconds);

    FIELDS(field, chestTrans)

private:
    void ShowFight(float part);
    static void EndLastHits(const Object& leftBehind);

    StageView* _land = nullptr;
};
