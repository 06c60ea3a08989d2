#pragma once

// After a start, the home screen asks whether the player wants to continue an unfinished run: first an
// exploration, then the campaign. After that, players who have lost old traits are compensated.
class LeftRun {
public:
    void AskOnHome() { _next = Question::Explore; }
    bool Ask();  // true if a window has opened

private:
    enum class Question { Explore, Campaign, Traits, None };

    Question _next = Question::None;
};
