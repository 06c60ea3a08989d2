#pragma once
#include "engine/draw.h"

// The land that a battle passes through, from the sky down to the panel. Its object stands in the middle of
// the view's lower edge, and one unit is one of the screen. Its layers are the children.
class StageView : public Drawable {
public:
    float walked = 0;  // units; everything moves past the hero, far things slowly
    float fight = 0;   // 0 while the player packs, 1 in the fight: then the panel is low and the land wide

    // Above the view's lower edge.
    float PanelHeight() const { return Lerp(1178.0f, 658.0f, fight); }
    float GroundHeight() const { return PanelHeight() + Lerp(272.0f, 652.0f, fight); }  // its far edge
    float FeetHeight() const { return PanelHeight() + Lerp(87.0f, 277.0f, fight); }  // where the hero stands
    // Fighters look larger when they have room; their templates are made for the fight.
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

// One picture of the land, at some places that come again after each `tile`.
class StageLayer : public Drawable {
public:
    float tile = 1080;
    float speed = 1;                      // share of the hero's way
    float wind = 0;                       // units a second that it moves by itself
    float rise = 1;                       // share of the ground's way up and down
    std::vector<Vector2> places{{0, 0}};  // of the middle of its foot, from the ground's far edge
    float size = 1;
    bool isGround = false;  // reaches from its place down behind the panel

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
