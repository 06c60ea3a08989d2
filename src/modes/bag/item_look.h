#pragma once
#include "battle/grid/grid_item.h"
#include "ui/ui_rect.h"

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
    void Rest();

    FIELDS(_tile, _rim, _image, _imageFade, mergeableEffect, _levels, freezeTapObj, _crack, PosVfx)

private:
    void SpawnVfx(int weaponId);

    std::string _rows;  // the form of its tile
    bool _isRefused = false;
    Handle<Object> _fxItem;
};
