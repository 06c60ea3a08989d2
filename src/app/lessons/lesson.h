#pragma once
#include "app/lessons/lesson_kind.h"
#include "lobby/tutorial/tutorial_step_updater.h"

// Leads the player through one row of a lesson, whatever else the player does in the meantime.
class Lesson : public TutorialUpdater, public Mortal {
public:
    explicit Lesson(const LessonKind& kind) : _kind(kind) {}
    ~Lesson() override { Lift(nullptr); }

    void Begin(const TutorialData& row) override;
    // Called when the home screen is free for a lesson. Returns false if no lesson needs it.
    static bool TakeHomeTurn();

private:
    Task<> Lead();
    void Look();
    bool IsOver() const;
    void Point();
    void Show();
    void Hide();
    void Rest();
    void Press(const Aim& aim);
    void Lift(Handle<CurrencyUI> money);

    const LessonKind& _kind;
    const TutorialData* _row = nullptr;
    Aim _aim;
    bool _isDone = false;
    bool _isShown = false;
    bool _wasShown = false;  // at least once
    double _rest = 0;        // seconds until the hand can show again
    double _vainly = 0;      // seconds in the main menu without anything to press
    Handle<CurrencyUI> _money;
};
