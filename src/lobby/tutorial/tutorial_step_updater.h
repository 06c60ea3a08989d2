#pragma once
#include "lobby/tutorial/tutorial_data_config.h"

// Leads the player through one row of a step, from its beginning until it is done or thrown away.
class TutorialUpdater {
public:
    virtual ~TutorialUpdater() = default;
    virtual void Begin(const TutorialData& row) = 0;

    // The player has done it. The row may be gone afterwards, and so this object: call it last.
    void UpdateProgress(int numberAdd);

private:
    friend class TutorialStepUpdater;

    const TutorialData* _row = nullptr;
    int _progress = 0;
    std::function<void()> _onFinish;
};

// Who leads and who knows: both look into the windows of every room, so they stand above.
struct TutorialLeaders {
    std::function<std::unique_ptr<TutorialUpdater>(TutorialType type)> Create = [](TutorialType) {
        return nullptr;
    };
    // Whether the player has what the step leads to.
    std::function<bool(const TutorialStepCsv& step)> IsKnown = [](const TutorialStepCsv&) { return false; };
};

// One step of a lesson: its rows, one after the other or all at once.
class TutorialStepUpdater {
public:
    // It may be thrown away within the call.
    TutorialStepUpdater(const TutorialStepCsv& step, std::function<void()> onComplete)
        : _step(step), _onComplete(std::move(onComplete)) {}
    void Begin();

private:
    void Activate(const TutorialData& row);
    void OnFinish(const TutorialData& row);

    const TutorialStepCsv& _step;
    std::function<void()> _onComplete;
    std::map<int, std::unique_ptr<TutorialUpdater>> _tutorialUpdaters;
};
