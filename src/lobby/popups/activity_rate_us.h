#pragma once
#include "ui/navigation/window_view.h"
#include "windows/buttons/base_button_ui.h"

// Asks the player to rate the game, or to say what is missing.
class ActivityRateUs : public ActivityView {
public:
    Part<BaseButtonUI> _rateUs;
    Part<BaseButtonUI> _maybeLater;  // opens the feedback form; hidden if there is none
    Part<BaseButtonUI> _closeBtn;

    Task<> Initialize(const Args& args) override;
    void DidEnter(const Args& args) override;
    bool GoBack() override;

    FIELDS(_rateUs, _maybeLater, _closeBtn)

private:
    Task<> Rate();
    static void Close();

    bool _isRating = false;
};

// Replaces the rating window of a store: the desktop has none.
class StoreReview : public ActivityView {
public:
    std::vector<Part<BaseButtonUI>> stars;
    std::vector<Part<Object>> lights;  // shown on the chosen stars
    Part<BaseButtonUI> sendBtn, laterBtn;

    // Returns the chosen number of stars, 0 if the player declines. `stars` is the number chosen at first.
    static Task<int> Ask(int stars);

    Task<> Initialize(const Args& args) override;
    bool GoBack() override;
    void Cleanup() override { _answer.Set(0); }

    FIELDS(stars, lights, sendBtn, laterBtn)

private:
    void Choose(int stars);

    int _chosen = 0;
    Completion<int> _answer;
};
