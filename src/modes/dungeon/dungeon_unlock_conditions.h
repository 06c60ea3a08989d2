#pragma once
#include "modes/dungeon/dungeon_service.h"
#include "player/unlock/unlock_condition.h"

// For features that unlock when the player has cleared a certain level of a dungeon.
template <::UnlockConditionType TYPE, TypeDungeon DUNGEON>
class DungeonUnlockCondition : public BaseUnlockCondition {
public:
    ::UnlockConditionType UnlockConditionType() const override { return TYPE; }
    bool IsMeetCondition() const override {
        return PlayerService::DungeonService().GetCurrentDungeonLevel(DUNGEON, false) > data.conditionValue;
    }
    void RegisterEvent() override { ReportOnce<DungeonClearMessage>(); }
};

using DungeonTraitUnlockCondition =
    DungeonUnlockCondition<::UnlockConditionType::dungeon_trait, TypeDungeon::trait_dungeon>;
using DungeonRelicUnlockCondition =
    DungeonUnlockCondition<::UnlockConditionType::dungeon_relic, TypeDungeon::relic_dungeon>;
