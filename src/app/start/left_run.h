#pragma once

// After a start the home asks whether the player goes on with a run that he has left: first with the
// exploration, then with the campaign. Who has lost old traits is paid for them, too.
class LeftRun {
public:
    void AskOnHome() { _next = Question::Explore; }
    bool Ask();  // true when one has opened

private:
    enum class Question { Explore, Campaign, Traits, None };

    Question _next = Question::None;
};
