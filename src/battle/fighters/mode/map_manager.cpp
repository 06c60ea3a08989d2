#include "battle/fighters/mode/map_manager.h"

#include "battle/fighters/actor/dame_text.h"
#include "battle/fighters/mode/battle_world.h"
#include "core/assets/auto_hide_pooled_object.h"

void MapManager::Initialize(const std::string& bgPath) {
    const TemplateNode* node = Single<Templates>().Find(bgPath);
    if (!node) throw std::runtime_error(fmt::format("There is no stage {}", bgPath));
    _land = Instantiate(*node, &GetObject()).Find<StageView>();
    _land->GetObject().SetPosition({0, BattleWorld::VIEW_BOTTOM});
    ShowFight(1);
}

// Numbers and effects of the last hits would otherwise slide over the hero.
void MapManager::EndLastHits(const Object& leftBehind) {
    constexpr float soon = 0.3f;
    for (DameText* text : leftBehind.FindAll<DameText>()) text->FadeOut(soon);
    for (AutoHidePooledObject* effect : leftBehind.FindAll<AutoHidePooledObject>()) effect->Initialize(soon);
}

void MapManager::MoveBackground(Object& leftBehind, float seconds) {
    EndLastHits(leftBehind);
    float walked = _land->walked;
    TweenValue(Life(), walked, walked + BattleWorld::WALK * BattleWorld::PIXELS_PER_UNIT, seconds,
               [this](float now) { _land->walked = now; })
        .SetEase(Ease::linear)
        .OnComplete([this] { effectMove->Stop(); });
    effectMove->Play();
    chestTrans->SetPosition({BattleWorld::WALK, 0});
    TweenMoveX(*chestTrans, 0, seconds).SetEase(Ease::linear);
    TweenMoveX(leftBehind, leftBehind.Position().x - BattleWorld::WALK, seconds).SetEase(Ease::linear);
}

Tween MapManager::SlideTo(bool isFight, float seconds) {
    return TweenValue(Life(), _land->fight, isFight ? 1.0f : 0.0f, seconds,
                      [this](float part) { ShowFight(part); })
        .SetEase(Ease::linear);
}

// Scales and moves the field so that the hero's feet stay on the path.
void MapManager::ShowFight(float part) {
    _land->fight = part;
    float feet = BattleWorld::VIEW_BOTTOM + _land->FeetHeight() * BattleWorld::UNITS_PER_PIXEL;
    field->SetScale(_land->FighterScale());
    field->SetPosition({0, feet - BattleWorld::LANE * _land->FighterScale()});
}
