#pragma once
#include "economy/money/currency_ui.h"
#include "lobby/tutorial/tutorial_data_config.h"
#include "windows/overlays/activity_tutorial.h"

// Where the hand of a lesson points now.
struct Aim {
    Handle<const UiRect> target = {};  // null: there is nothing to press at the moment
    bool isWay = false;                // leads to the next target; does not end the row
    Handle<const UiRect> hand = {};    // the part of the target at which the hand points
    Handle<CurrencyUI> money = {};     // the currency to pay with; stays bright
    Handle<Object> dragged = {};       // the object to drag to the target
    bool isTab = false;                // a tab in the bottom bar, on the way to the other targets
};

// What the player is led to do in all rows of one type.
//
// The hand shows while its target can be pressed. A tap has its normal effect. The row ends when the player
// has done it, or when there is nothing to do.
struct LessonKind {
    using Row = const TutorialData&;

    std::function<Aim(Row row)> aim = {};  // without it, the row waits for what it has begun
    std::function<bool(Row row)> isDone = {};
    // True if the player already has what the row leads to. Then the row ends.
    std::function<bool()> isKnown = {};
    std::function<void(Row row, std::function<void()> done)> begin = {};
    std::function<void()> press = {};  // replaces the action of the button

    std::string_view text = {};  // empty: the text of the row
    TutorialHandDirection hand = TutorialHandDirection::right_down;
    BoardPosition board = BoardPosition::middle;
    bool canPass = false;      // a tap beside the target also ends the row
    bool isSoft = false;       // does not darken the screen or block other taps
    bool isForBattle = false;  // nothing on the home screen waits for it
    double joy = 0;            // seconds to enjoy the result, before the next hand

    static const LessonKind* Find(TutorialType type);
    // True if the player already has everything that the step leads to.
    static bool IsKnown(const TutorialStepCsv& step);
};

// Gives the player what is missing to this amount.
void RaiseMoney(MoneyType type, int amount);

using LessonKinds = std::map<TutorialType, LessonKind>;

// Each is defined in its own file.
LessonKinds HomeLessons();
LessonKinds GrowthLessons();
LessonKinds BattleLessons();
