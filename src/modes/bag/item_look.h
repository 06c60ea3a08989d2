#pragma once
#include "battle/grid/grid_item.h"
#include "engine/particle_view.h"
#include "engine/tween.h"
#include "ui/ui_rect.h"
#include "words/weapon_types.h"

// A dark copy of the tile over an item: as much of it, from the top, as its weapon still has to reload.
class CoolDownShade : public SpriteView {
public:
    float fillAmount = 0;
    void Draw(DrawList& list) const override;
};

// What shows of an item of the bag. It moves and pulses by itself, within the size and the turn that the
// item's place gives to the item.
class ItemLook : public Component {
public:
    Part<SpriteView> _tile;
    Part<SpriteView> _rim;  // tells the level, with the diamonds
    Part<SpriteView> _image;
    Part<CoolDownShade> _imageFade;
    Part<Object> mergeableEffect;  // says that the item has a twin
    Part<Object> _levels;          // a diamond for each level
    Part<SpriteView> freezeTapObj;
    Part<SpriteView> _crack;
    Part<Object> PosVfx;
    Part<Object> _twinkle;                 // now and then, on the highest level
    Part<SpriteView> _other, _otherImage;  // the twin that it merges with
    Part<Object> _streak;                  // behind it, while it flies
    Part<ParticleView> _rays;              // the same, of a rare one

    void Show(const GridItem& item, float cell);
    void ShowLevel(const GridItem& item);
    // Over a place that it does not fit.
    void ShowRefused(const GridItem& item, bool isRefused);
    void ShowCoolDown(float value);
    // Each tap adds a crack.
    void ShowIce(bool isFrozen, int taps);

    // ---- movements ----
    void ShowAnimCanMerge();  // breathes until it is told to rest
    void ShowAnimHover();
    void ShowAnimScale(float size = 1.1f);
    void Rest();  // at the end of whatever it does

    // ---- moments ----
    // It has just grown by a twin that came from there, and shows its new level.
    void ShowMerge(const GridItem& item, Vector2 twin);
    // It was just turned, and is seen to get there.
    void ShowTurn();
    // Jumps out of a chest to where its item lies.
    void ShowArrival(Vector2 chest, float delay);
    void Hurry();  // lands at once
    bool IsArriving() const { return _flight.IsRunning(); }
    static constexpr float FLIGHT = 0.38f;

    void Bind() override { _group = GetObject().Find<DrawGroup>(); }
    FIELDS(_tile, _rim, _image, _imageFade, mergeableEffect, _levels, freezeTapObj, _crack, PosVfx, _twinkle,
           _other, _otherImage, _streak, _rays)

private:
    void SpawnVfx(int weaponId);
    void MergeAt(float time);
    void Shine(float strength);
    void ArriveAt(float time);
    void Land();

    DrawGroup* _group = nullptr;
    const GridItem* _grown = nullptr;  // shows its old level for a moment more
    Vector2 _start;                    // of the twin beside it, or of its flight
    RarityEnum _rarity = RarityEnum::COMMON;
    Tween _flight;
    std::string _rows;  // the form of its tile
    bool _isRefused = false;
    Handle<Object> _fxItem;
};
