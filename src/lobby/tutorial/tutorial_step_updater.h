#pragma once
#include "lobby/tutorial/tutorial_data_config.h"

// Leads the player through one row of a step, until the row is done or this object is destroyed.
class TutorialUpdater {
public:
    virtual ~TutorialUpdater() = default;
    virtual void Begin(const TutorialData& row) = 0;

    // Counts what the player has done. This can end the row and destroy this object, so call it last.
    void UpdateProgress(int numberAdd);

private:
    friend class TutorialStepUpdater;

    const TutorialData* _row = nullptr;
    int _progress = 0;
    std::function<void()> _onFinish;
};

// These functions look into the windows of all rooms, so app/lessons sets them.
struct TutorialLeaders {
    std::function<std::unique_ptr<TutorialUpdater>(TutorialType type)> Create = [](TutorialType) {
        return nullptr;
    };
    // True if the player already has what the step leads to.
    std::function<bool(const TutorialStepCsv& step)> IsKnown = [](const TutorialStepCsv&) { return false; };
};

// Runs one step of a lesson: its rows one after the other, or all at once.
class TutorialStepUpdater {
public:
    // onComplete can destroy this object.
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
