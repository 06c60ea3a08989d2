#pragma once
#include "battle/stage/stage_view.h"
#include "engine/particle_view.h"
#include "engine/template.h"
#include "engine/tween.h"

// Moves the land past the hero between two stops, and changes the view for the fight.
class MapManager : public Component {
public:
    Part<Object> field;             // parent of everything that stands on the ground
    Part<Object> chestTrans;        // what waits at the next stop
    Part<ParticleView> effectMove;  // dust under the hero's feet while the land moves

    void Initialize(const std::string& bgPath);  // template of the land, like "bg_1"
    // Moves on to the next stop. `leftBehind` moves with the land.
    void MoveBackground(Object& leftBehind, float seconds);
    // Slides between the view for packing, in which the bag fills the screen, and the view for the fight.
    Tween SlideTo(bool isFight, float seconds);

    FIELDS(field, chestTrans, effectMove)

private:
    void ShowFight(float part);
    static void EndLastHits(const Object& leftBehind);

    StageView* _land = nullptr;
};
