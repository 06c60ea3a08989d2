#include "battle/fighters/actor/dame_text.h"

#include "battle/fighters/actor/character_bridge.h"
#include "battle/fighters/mode/battle_world.h"
#include "core/assets/path_constants.h"
#include "core/assets/pool_service.h"
#include "core/text/localize_service.h"
#include "core/text/utility_game.h"

DameText& DameText::Spawn(const CharacterBridge& character) {
    return Spawn(character, character.CharacterDamageBridge->HitPosition());
}

DameText& DameText::Spawn(const CharacterBridge& character, Vector2 position) {
    constexpr float gap = 0.55f;
    auto& text = PoolService::Spawn<DameText>(PoolType::GAMEPLAY, std::string(PathConstants::DAME_TEXT),
                                              position, *character.GetObject().Parent());
    // Above the fighter's bar, so that it does not cover the bar.
    float bar = character.CharacterStatsBridge->HeathBarPos().y;
    text.objAll->GetObject().SetPosition({0, std::max(bar + gap - position.y, 0.0f)});
    return text;
}

void DameText::FillData(float amount, bool isHeal, TypeDame typeDame, bool isCritical, float size) {
    constexpr float usual = 0.6f, critical = 1.2f, healing = 0.9f;
    if (amount < 0) return PoolService::Despawn(GetObject());
    std::string text = UtilityGame::ToSuffixString(amount);
    Show(text, isHeal ? ADD : typeDame == TypeDame::Poison ? POISON : NORMAL);
    _size = size;
    bool isShownCritical = !isHeal && isCritical && typeDame == TypeDame::Normal;
    if (!isHeal) {
        cursedIcon->SetActive(typeDame == TypeDame::Cursed);
        poisonIcon->SetActive(typeDame == TypeDame::Poison);
        critDame->SetActive(isShownCritical);
        dameTxt->GetObject().SetActive(!isShownCritical);
        dameTxtCrit->GetObject().SetActive(isShownCritical);
        dameTxtCrit->SetText(text);
        if (isShownCritical) critTxt->SetText(Localized("critical_hit"));
    }
    Rise(isHeal ? healing : isShownCritical ? critical : usual);
}

void DameText::FillData(std::string_view text, std::string_view color) {
    constexpr float seconds = 0.8f;
    Show(text, color);
    Rise(seconds);
}

// Hides everything that the text showed before it returned to its pool.
void DameText::Show(std::string_view text, std::string_view color) {
    objAll->alpha = _size = 1;
    for (const Part<Object>* part : {&cursedIcon, &poisonIcon, &critDame}) (*part)->SetActive(false);
    dameTxtCrit->GetObject().SetActive(false);
    dameTxt->GetObject().SetActive(true);
    dameTxt->SetText(fmt::format("<color={}>{}</color>", color, text));
}

// A random step to the side keeps numbers apart that appear at the same moment.
void DameText::Rise(float seconds) {
    constexpr float side = 0.35f;
    _start = GetObject().Position() + Vector2{Single<LooksRandom>().Range(-side, side), 0};
    _seconds = seconds;
    MoveTo(0);
    _rising = TweenValue(Life(), 0.0f, seconds, seconds, [this](float time) { MoveTo(time); });
    _rising.SetEase(Ease::linear).OnComplete([this] { PoolService::Despawn(GetObject()); });
}

// The text is large at first, then rises and fades.
void DameText::MoveTo(float time) {
    constexpr float settled = 0.18f, large = 1.3f, height = 0.65f, fading = 0.45f;
    float size = Lerp(large, 1, ApplyEase(Ease::out_quad, std::min(time / settled, 1.0f)));
    float part = time / _seconds;
    objAll->GetObject().SetScale(size * _size * BattleWorld::UNITS_PER_PIXEL);
    objAll->alpha = 1 - std::max(part - fading, 0.0f) / (1 - fading);
    GetObject().SetPosition(_start + Vector2{0, height * ApplyEase(Ease::out_quad, part)});
}

void DameText::FadeOut(float seconds) {
    _rising.Kill();
    _rising =
        TweenValue(Life(), objAll->alpha, 0.0f, seconds, [this](float alpha) { objAll->alpha = alpha; });
    _rising.OnComplete([this] { PoolService::Despawn(GetObject()); });
}
