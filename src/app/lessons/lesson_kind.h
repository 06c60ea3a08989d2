#pragma once
#include "economy/money/currency_ui.h"
#include "lobby/tutorial/tutorial_data_config.h"
#include "windows/overlays/activity_tutorial.h"

// Where the hand of a lesson points now.
struct Aim {
    Handle<const UiRect> target = {};  // null: there is nothing to press at the moment
    bool isWay = false;                // only leads to where it goes on
    Handle<const UiRect> hand = {};    // the part of the target that is meant
    Handle<CurrencyUI> money = {};     // what it costs, to be seen above the darkness
    Handle<Object> dragged = {};       // what belongs there
    bool isTab = false;                // in the bar below, on the way to all the others
};

// What the player is led to do by all rows of one type.
//
// The hand shows whenever its target can be pressed, and a tap does what it always does. The row is over when
// that was done, or when there is nothing to do.
struct LessonKind {
    using Row = const TutorialData&;

    std::function<Aim(Row row)> aim = {};  // without one it waits for what it has begun
    std::function<bool(Row row)> isDone = {};
    // Whether he has what it leads to: then nobody leads him there any more.
    std::function<bool()> isKnown = {};
    std::function<void(Row row, std::function<void()> done)> begin = {};
    std::function<void()> press = {};  // instead of what the button does

    std::string_view text = {};  // else that of the row
    TutorialHandDirection hand = TutorialHandDirection::right_down;
    BoardPosition board = BoardPosition::middle;
    bool canPass = false;      // a tap beside it will do, too
    bool isSoft = false;       // nothing is dark, and he may do what he likes
    bool isForBattle = false;  // nothing at home waits for it
    double joy = 0;            // for how long he enjoys what he got, before the next hand

    static const LessonKind* Find(TutorialType type);
    // Whether the player has all that a step leads to.
    static bool IsKnown(const TutorialStepCsv& step);
};

using LessonKinds = std::map<TutorialType, LessonKind>;

// Each in a file of its own.
LessonKinds HomeLessons();
LessonKinds GrowthLessons();
LessonKinds BattleLessons();
