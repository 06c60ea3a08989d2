#pragma once
#include "app/lessons/lesson_kind.h"
#include "lobby/tutorial/tutorial_step_updater.h"

// Leads the player through one row of a lesson, whatever he does meanwhile.
class Lesson : public TutorialUpdater, public Mortal {
public:
    explicit Lesson(const LessonKind& kind) : _kind(kind) {}
    ~Lesson() override { Lift(nullptr); }

    void Begin(const TutorialData& row) override;
    // The home is free, and the lessons have their turn. False when none needs it.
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
    double _rest = 0;        // after a tap, until what it opens is there
    double _vainly = 0;      // how long the player has been at home with nothing to press for him
    Handle<CurrencyUI> _money;
};
