#pragma once
#include "lobby/quests/base_quest.h"
#include "words/direction_types.h"

// What changes the progress of quests of one type. The table of all types is in quest_kinds.cpp.
struct QuestKind {
    DirectionType direction = DirectionType::none;  // where the player can work on the quest
    void (*RegisterEvents)(BaseQuest& quest) = [](BaseQuest&) {};
    void (*TriggerAfterInitData)(BaseQuest& quest) = [](BaseQuest&) {};  // sets the progress at the start
    int directionId = -1;                                                // place there, if there are several

    static const QuestKind& Get(QuestType type);
};
