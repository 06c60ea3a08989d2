#include "modes/bag/fx_text.h"

#include "core/assets/path_constants.h"
#include "core/assets/pool_service.h"
#include "core/text/localize_service.h"
#include "engine/tween.h"

void FxText::Spawn(const Object& over, TypeFxText type, int value) {
    PoolService::Spawn<FxText>(PoolType::GAMEPLAY, std::string(PathConstants::FX_TEXT), over.WorldPosition(),
                               *over.Parent())
        .FillData(type, value);
}

void FxText::FillData(TypeFxText typeFxText, int value) {
    constexpr float size = 1.75f, seconds = 2, way = 200;
    GetObject().SetScale(size);
    objAll->alpha = 1;
    upgradeIcon->SetActive(typeFxText == TypeFxText::Upgrade);
    luckyIcon->SetActive(typeFxText == TypeFxText::Lucky || typeFxText == TypeFxText::LuckyChest);
    if (typeFxText == TypeFxText::Upgrade) txt->SetText(fmt::format("Lv.{}", value + 1));
    if (typeFxText == TypeFxText::Lucky) txt->SetText(Localized("lucky"));
    if (typeFxText == TypeFxText::LuckyChest) txt->SetText(Localized("lucky_chest"));
    if (typeFxText == TypeFxText::Sold) txt->SetText(fmt::format("<color=#FFE36B>+{}</color>", value));
    TweenValue(Life(), 1.0f, 0.0f, seconds, [this](float alpha) { objAll->alpha = alpha; });
    TweenMoveWorld(GetObject(), GetObject().WorldPosition() + Vector2{0, way}, seconds).OnComplete([this] {
        PoolService::Despawn(GetObject());
    });
}
