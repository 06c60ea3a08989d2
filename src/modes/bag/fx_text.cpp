#include "modes/bag/fx_text.h"

#include "core/assets/path_constants.h"
#include "core/assets/pool_service.h"
#include "core/text/localize_service.h"
#include "engine/tween.h"

void FxText::Spawn(Object& over, TypeFxText type, int value) {
    PoolService::Spawn<FxText>(PoolType::GAMEPLAY, std::string(PathConstants::FX_TEXT), over.WorldPosition(),
                               *over.Parent())
        .FillData(type, value, over);
}

void FxText::FillData(TypeFxText typeFxText, int value, Object& over) {
    constexpr float untilMerged = 0.2f, brief = 0.7f, usual = 1.2f, above = 150, besideSign = -120;
    bool isUpgrade = typeFxText == TypeFxText::Upgrade;
    upgradeIcon->SetActive(isUpgrade);
    luckyIcon->SetActive(typeFxText == TypeFxText::Lucky || typeFxText == TypeFxText::LuckyChest);
    if (isUpgrade) txt->SetText(Localized(LocalizeConstant::LV_X, value + 1));
    if (typeFxText == TypeFxText::Lucky) txt->SetText(Localized("lucky"));
    if (typeFxText == TypeFxText::LuckyChest) txt->SetText(Localized("lucky_chest"));
    if (typeFxText == TypeFxText::Sold) txt->SetText(fmt::format("<color=#FFE36B>+{}</color>", value));
    _over = over;
    _start = over.WorldPosition();
    _place = {typeFxText == TypeFxText::LuckyChest ? besideSign : 0,
              typeFxText == TypeFxText::Sold ? 0 : above};
    objAll->alpha = 0;
    TweenValue(Life(), 0.0f, 1.0f, isUpgrade ? brief : usual, [this](float part) { MoveTo(part); })
        .SetEase(Ease::linear)
        .SetDelay(isUpgrade ? untilMerged : 0)
        .OnComplete([this] { PoolService::Despawn(GetObject()); });
}

void FxText::MoveTo(float part) {
    constexpr float way = 50, fading = 0.6f;
    static const Curve size{{{0, 1}, {0.12f, 1.75f}, {0.25f, 1.4f}}};
    GetObject().SetScale(size.At(part));
    if (_over) _start = _over->WorldPosition();
    GetObject().SetWorldPosition(_start + _place + Vector2{0, way * ApplyEase(Ease::out_quad, part)});
    objAll->alpha = 1 - std::max(part - fading, 0.0f) / (1 - fading);
}
