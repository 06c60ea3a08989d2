#pragma once
#include "base/enum_text.h"
#include "engine/draw.h"
#include "engine/text.h"

#define TYPE_FX_TEXTS(X) X(None, 0) X(Upgrade, 1) X(Lucky, 2) X(LuckyChest, 3) X(Sold, 4)
DEFINE_ENUM(TypeFxText, TYPE_FX_TEXTS)

// A text that pops up over an item or a chest, rises and fades. Then it returns to its pool.
class FxText : public Component {
public:
    Part<DrawGroup> objAll;
    Part<TextView> txt;
    Part<Object> upgradeIcon;
    Part<Object> luckyIcon;

    // `value` is the level of the item, or the gold that it was sold for.
    static void Spawn(Object& over, TypeFxText type, int value);
    void FillData(TypeFxText typeFxText, int value, Object& over);

    FIELDS(objAll, txt, upgradeIcon, luckyIcon)

private:
    void MoveTo(float part);

    Handle<Object> _over;
    Vector2 _start;  // last known position of `_over`
    Vector2 _place;  // distance from there, so that the text does not cover the thing itself
};
