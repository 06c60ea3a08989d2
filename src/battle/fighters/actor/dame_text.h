#pragma once
#include "battle/fighters/actor/damage_transfer.h"
#include "engine/text.h"
#include "engine/tween.h"

// A text that rises from a fighter and fades, like the damage of a hit. Spawn one, then fill it:
//
//   DameText::Spawn(character).FillData("Dodge");
class DameText : public Component {
public:
    static constexpr std::string_view NORMAL = "#FFFFFF";
    static constexpr std::string_view POISON = "#00FF1A";
    static constexpr std::string_view ADD = "#00FFFF";
    static constexpr std::string_view HURT = "#FF7B7B";      // damage to the hero
    static constexpr std::string_view SHIELDED = "#9FDFFF";  // damage to the hero's armour

    Part<DrawGroup> objAll;
    Part<TextView> dameTxt;
    Part<TextView> dameTxtCrit;
    Part<Object> cursedIcon;
    Part<Object> poisonIcon;
    Part<Object> critDame;  // the burst behind a critical hit, with `critTxt`
    Part<TextView> critTxt;

    // Without a position it starts where hits land on the fighter.
    static DameText& Spawn(const CharacterBridge& character);
    static DameText& Spawn(const CharacterBridge& character, Vector2 position);

    void FillData(float amount, bool isHeal, TypeDame typeDame, bool isCritical, float size = 1);
    void FillData(std::string_view text, std::string_view color = NORMAL);
    void FadeOut(float seconds);  // ends it early

    FIELDS(objAll, dameTxt, dameTxtCrit, cursedIcon, poisonIcon, critDame, critTxt)

private:
    void Show(std::string_view text, std::string_view color);
    void Rise(float seconds);
    void MoveTo(float time);

    Vector2 _start;
    float _seconds = 0;
    float _size = 1;
    Tween _rising;
};
