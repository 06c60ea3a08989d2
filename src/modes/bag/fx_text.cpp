#include "modes/bag/fx_text.h"

#include "core/assets/path_constants.h"
#include "core/assets/pool_service.h"
#include "core/text/localize_service.h"
#include "engine/tween.h"

void FxText::Spawn(const Object& over, TypeFxText type, int level) {
    PoolService::Spawn<FxText>(PoolType::GAMEPLAY, std::string(PathConstants::FX_TEXT), over.WorldPosition(),
                               *over.Parent())
        .FillData(type, level);
}

void FxText::FillData(TypeFxText typeFxText, int level) {
    constexpr float size = 1.75f, seconds = 2, way = 200;
    GetObject().SetScale(size);
    objAll->alpha = 1;
    upgradeIcon->SetActive(typeFxText == TypeFxText::Upgrade);
    luckyIcon->SetActive(typeFxText == TypeFxText::Lucky || typeFxText == TypeFxText::LuckyChest);
    if (typeFxText == TypeFxText::Upgrade) txt->SetText(fmt::format("Lv.{}", level + 1));
    if (typeFxText == TypeFxText::Lucky) txt->SetText(Localized("lucky"));
    if (typeFxText == TypeFxText::LuckyChest) txt->SetText(Localized("lucky_chest"));
    TweenValue(Life(), 1.0f, 0.0f, seconds, [this](float alpha) { objAll->alpha = alpha; });
    TweenMoveWorld(GetObject(), GetObject().WorldPosition() + Vector2{0, way}, seconds).OnComplete([this] {
        PoolService::Despawn(GetObject());
    });
}
