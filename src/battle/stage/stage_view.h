#pragma once
#include "engine/draw.h"

// The land behind a battle, from the sky down to the panel. Its object is at the middle of the view's lower
// edge, and its units are those of the screen. The children are the layers.
class StageView : public Drawable {
public:
    float walked = 0;  // units that the hero has walked; far layers move more slowly
    float fight = 0;   // 0 while the player packs, 1 in the fight, when the panel is low

    // Heights above the lower edge of the view.
    float PanelHeight() const { return Lerp(1178.0f, 658.0f, fight); }
    float GroundHeight() const { return PanelHeight() + Lerp(272.0f, 652.0f, fight); }  // far edge
    float FeetHeight() const { return PanelHeight() + Lerp(87.0f, 277.0f, fight); }  // where the hero stands
    // Fighters are smaller while the player packs. Their templates have the size for the fight.
    float FighterScale() const { return Lerp(0.83f, 1.0f, fight); }

    void Bind() override;
    void Draw(DrawList& list) const override;

    template <class F>
    void Fields(F& f) {
        f(_atlas, "stage");
        f(walked, "walked");
        f(fight, "fight");
    }

private:
    std::string _atlas = "stage_1";
    const Sprite* _sky = nullptr;
    const Sprite* _glow = nullptr;
};

// One picture of the land. It appears at `places`, and again after each `tile` units.
class StageLayer : public Drawable {
public:
    float tile = 1080;
    float speed = 1;                      // compared with the hero; far layers are slower
    float wind = 0;                       // units a second that it moves by itself
    float rise = 1;                       // share of the ground's movement up and down
    std::vector<Vector2> places{{0, 0}};  // of its lower edge's middle, from the ground's far edge
    float size = 1;
    bool isGround = false;  // extends from its place down behind the panel

    void Bind() override;
    void Animate(float seconds) override { _blown += wind * seconds; }
    void Draw(DrawList& list) const override;

    template <class F>
    void Fields(F& f) {
        f(_picture, "picture");
        FIELD_EACH(tile, speed, wind, rise, places, size, isGround)
    }

private:
    std::string _picture;
    const Sprite* _sprite = nullptr;
    const StageView* _stage = nullptr;
    float _blown = 0;
};
