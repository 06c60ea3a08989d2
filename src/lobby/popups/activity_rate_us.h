#pragma once
#include "ui/navigation/window_view.h"
#include "windows/buttons/base_button_ui.h"

// Asks the player for his stars, or for what he misses.
class ActivityRateUs : public ActivityView {
public:
    Part<BaseButtonUI> _rateUs;
    Part<BaseButtonUI> _maybeLater;  // leads to the form for what is missing, if there is one
    Part<BaseButtonUI> _closeBtn;

    Task<> Initialize(const Args& args) override;
    void DidEnter(const Args& args) override;
    bool GoBack() override;

    FIELDS(_rateUs, _maybeLater, _closeBtn)

private:
    Task<> Rate();
    static void Close();
};

// Stands for the store's own question where there is no store.
class StoreReview : public ActivityView {
public:
    std::vector<Part<BaseButtonUI>> stars;
    std::vector<Part<Object>> lights;  // on those that he gives
    Part<BaseButtonUI> sendBtn, laterBtn;

    // Gives 0 when the player does not want to.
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
