#pragma once
#include "base/enum_text.h"
#include "engine/draw.h"
#include "engine/text.h"

#define TYPE_FX_TEXTS(X) X(None, 0) X(Upgrade, 1) X(Lucky, 2) X(LuckyChest, 3)
DEFINE_ENUM(TypeFxText, TYPE_FX_TEXTS)

// A text that rises from an item or a chest, fades, and goes back to its pool.
class FxText : public Component {
public:
    Part<DrawGroup> objAll;
    Part<TextView> txt;
    Part<Object> upgradeIcon;
    Part<Object> luckyIcon;

    static void Spawn(const Object& over, TypeFxText type, int level);
    void FillData(TypeFxText typeFxText, int level);

    FIELDS(objAll, txt, upgradeIcon, luckyIcon)
};
