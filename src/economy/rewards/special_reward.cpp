#include "economy/rewards/special_reward.h"

#include "core/text/color_utils.h"
#include "core/text/gear_utils.h"

void SpecialReward::SetData(ResourceItem& item, ItemReward::Options options) {
    _seq.Kill();
    container->SetScale(minScale);
    cover->color = Color();
    cover->GetObject().SetActive(true);
    options.subFlyReward = true;
    itemReward->SetData(item, options);
    lightEffect->color = RarityColorHelper::GetColor(GearUtils::GetGearRarityByResourceRarity(item.Rarity));
}

void SpecialReward::Setup(bool isShown) {
    _seq.Kill();
    container->SetActive(isShown);
}

Tween SpecialReward::PlayAnim(bool isSkip) {
    Setup(true);
    if (isSkip) {
        container->SetScale(1);
        cover->color.a = lightEffect->color.a = 0;
        return {};
    }
    auto fade = [this](SpriteView& sprite, float seconds) {
        return TweenValue(Life(), sprite.color.a, 0.0f, seconds,
                          [&sprite](float alpha) { sprite.color.a = alpha; });
    };
    constexpr float pop = 0.15f, uncover = 0.05f, glow = 0.5f;
    Sequence sequence(Life());
    sequence.Append(TweenScale(*container, {1, 1}, pop).SetEase(Ease::in_cubic));
    sequence.Append(fade(*cover, uncover).SetEase(Ease::in_cubic));
    sequence.Append(fade(*lightEffect, glow));
    return _seq = sequence.Whole().SetClock(TimeKind::Real);
}
