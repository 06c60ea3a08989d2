#pragma once
#include "battle/grid/grid_item.h"
#include "engine/particle_view.h"
#include "engine/tween.h"
#include "ui/ui_rect.h"
#include "words/weapon_types.h"

// A dark copy of the item's tile. It covers the upper part of the item: `fillAmount` is the share of the
// reload time that is left.
class CoolDownShade : public SpriteView {
public:
    float fillAmount = 0;
    void Draw(DrawList& list) const override;
};

// The pictures of an item in the bag. They move relative to the item, whose own position, size and rotation
// come from its place.
class ItemLook : public Component {
public:
    Part<SpriteView> _tile;
    Part<SpriteView> _rim;      // shows the level, together with `_levels`
    Part<SpriteView> _outline;  // pulses behind a weapon that is rare or epic
    Part<SpriteView> _image;
    Part<CoolDownShade> _imageFade;
    Part<Object> mergeableEffect;  // shown while the item has a twin
    Part<Object> _levels;          // a diamond for each level
    Part<SpriteView> freezeTapObj;
    Part<SpriteView> _crack;
    Part<Object> PosVfx;
    Part<Object> _twinkle;                 // sparkles now and then, from the third level on
    Part<SpriteView> _other, _otherImage;  // the twin that it merges with
    Part<Object> _streak;                  // trail of a flying item
    Part<ParticleView> _rays;              // rays of a flying item that is rare or epic

    void Show(const GridItem& item, float cell);
    void ShowLevel(const GridItem& item);
    // Shows a red rim: the item does not fit where it is held, or would be pushed off.
    void ShowRefused(const GridItem& item, bool isRefused);
    void ShowCoolDown(float value);
    // `taps` is the number of taps on the ice so far. Each one adds to the crack.
    void ShowIce(bool isFrozen, int taps);

    // ---- movements ----
    void ShowAnimCanMerge();  // grows and shrinks until Rest()
    void ShowAnimHover();
    void ShowAnimScale(float size = 1.1f);
    void Rest();  // ends every movement

    // ---- short animations ----
    // Shows a twin that comes from the point `twin`, and then the new level of `item`. Call it after the
    // level has risen.
    void ShowMerge(const GridItem& item, Vector2 twin);
    // Shows the item turning into its new orientation.
    void ShowTurn();
    // Shows the item jumping out of a chest to its place.
    void ShowArrival(Vector2 chest, float delay);
    void Hurry();  // ends a flight at once
    bool IsArriving() const { return _flight.IsRunning(); }
    static constexpr float FLIGHT = 0.38f;

    void Bind() override { _group = GetObject().Find<DrawGroup>(); }
    FIELDS(_tile, _rim, _outline, _image, _imageFade, mergeableEffect, _levels, freezeTapObj, _crack, PosVfx,
           _twinkle, _other, _otherImage, _streak, _rays)

private:
    void SpawnVfx(int weaponId);
    void MergeAt(float time);
    void Shine(float strength);
    void ArriveAt(float time);
    void Land();

    DrawGroup* _group = nullptr;
    const GridItem* _grown = nullptr;  // not null while the picture still shows the old level
    Vector2 _start;                    // start of the flight, or of the twin's way
    RarityEnum _rarity = RarityEnum::COMMON;
    Tween _flight;
    std::string _rows;  // shape of the tile, for example "11-10"
    bool _isRefused = false;
    Handle<Object> _fxItem;
};
