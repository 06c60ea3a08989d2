#pragma once
#include "lobby/quests/base_quest.h"
#include "words/direction_types.h"

// What moves the quests of one kind; the table of all kinds stands in quest_kinds.cpp.
struct QuestKind {
    DirectionType direction = DirectionType::none;  // where such a quest is worked on
    void (*RegisterEvents)(BaseQuest& quest) = [](BaseQuest&) {};
    void (*TriggerAfterInitData)(BaseQuest& quest) = [](BaseQuest&) {};  // takes a value to start with
    int directionId = -1;                                                // the place there, if it has several

    static const QuestKind& Get(QuestType type);
};
