#include "battle/fighters/actor/dame_text.h"

#include "battle/fighters/actor/character_bridge.h"
#include "core/assets/path_constants.h"
#include "core/assets/pool_service.h"
#include "core/text/utility_game.h"

DameText& DameText::Spawn(const CharacterBridge& character) {
    return Spawn(character, character.CharacterDamageBridge->HitPosition());
}

DameText& DameText::Spawn(const CharacterBridge& character, Vector2 position) {
    constexpr float gap = 0.55f;
    auto& text = PoolService::Spawn<DameText>(PoolType::GAMEPLAY, std::string(PathConstants::DAME_TEXT),
                                              position, *character.GetObject().Parent());
    // Where it can be read: above the fighter's bar, never on it.
    float bar = character.CharacterStatsBridge->HeathBarPos().y;
    text.objAll->GetObject().SetPosition({0, std::max(bar + gap - position.y, 0.0f)});
    return text;
}

void DameText::FillData(float amount, bool isHeal, TypeDame typeDame, bool isCritical) {
    constexpr float longestDelay = 0.75f;
    if (amount < 0) return PoolService::Despawn(GetObject());
    std::string text = UtilityGame::ToSuffixString(amount);
    Show(text, isHeal ? ADD : typeDame == TypeDame::Poison ? POISON : NORMAL);
    if (!isHeal) {
        cursedIcon->SetActive(typeDame == TypeDame::Cursed);
        poisonIcon->SetActive(typeDame == TypeDame::Poison);
        bool isShownCritical = isCritical && typeDame == TypeDame::Normal;
        critDame->SetActive(isShownCritical);
        dameTxt->GetObject().SetActive(!isShownCritical);
        dameTxtCrit->GetObject().SetActive(isShownCritical);
        dameTxtCrit->SetText(text);
    }
    Rise(Single<LooksRandom>().Range(0.0f, longestDelay));
}

void DameText::FillData(std::string_view text, std::string_view color) {
    Show(text, color);
    Rise(0);
}

// Whatever it showed in its last life is gone.
void DameText::Show(std::string_view text, std::string_view color) {
    objAll->alpha = 1;
    for (const Part<Object>* part : {&cursedIcon, &poisonIcon, &critDame}) (*part)->SetActive(false);
    dameTxtCrit->GetObject().SetActive(false);
    dameTxt->GetObject().SetActive(true);
    dameTxt->SetText(fmt::format("<color={}>{}</color>", color, text));
}

void DameText::Rise(float delay) {
    constexpr float shortest = 0.85f, longest = 1.25f, height = 2;
    float seconds = Single<LooksRandom>().Range(shortest, longest);
    _fade = TweenValue(Life(), 1.0f, 0.0f, seconds, [this](float alpha) { objAll->alpha = alpha; });
    _fade.SetDelay(delay);
    TweenMoveY(GetObject(), GetObject().Position().y + height, seconds).SetDelay(delay).OnComplete([this] {
        PoolService::Despawn(GetObject());
    });
}

void DameText::FadeOut(float seconds) {
    _fade.Kill();
    _fade = TweenValue(Life(), objAll->alpha, 0.0f, seconds, [this](float alpha) { objAll->alpha = alpha; });
    _fade.OnComplete([this] { PoolService::Despawn(GetObject()); });
}
