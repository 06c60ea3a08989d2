#include "lobby/tutorial/tutorial_step_updater.h"

#include "base/game.h"

void TutorialUpdater::UpdateProgress(int numberAdd) {
    _progress += numberAdd;
    bool isEnough =
        _row->requireNumber != TutorialConstant::INFINITY_REQUIRE && _progress >= _row->requireNumber;
    if (!isEnough) return;
    if (auto onFinish = std::exchange(_onFinish, nullptr)) onFinish();
}

void TutorialStepUpdater::Begin() {
    if (_step.isSequential) return Activate(*_step.tutorialData.begin());
    for (const TutorialData& row : _step.tutorialData) Activate(row);
}

void TutorialStepUpdater::Activate(const TutorialData& row) {
    std::unique_ptr<TutorialUpdater> updater = Single<TutorialLeaders>().Create(row.tutorialType);
    if (!updater) {
        LogHelper::LogErrorFormat("[TUTORIAL] not have {}", ToText(row.tutorialType));
        if (_step.isSequential) OnFinish(row);
        return;
    }
    updater->_row = &row;
    updater->_onFinish = [this, &row] { OnFinish(row); };
    TutorialUpdater& begun = *(_tutorialUpdaters[row.subStepId] = std::move(updater));
    begun.Begin(row);
}

void TutorialStepUpdater::OnFinish(const TutorialData& row) {
    std::unique_ptr<TutorialUpdater> finished = std::move(_tutorialUpdaters[row.subStepId]);
    const TutorialData* next = _step.isSequential ? _step.tutorialData.Find(row.subStepId + 1) : nullptr;
    if (row.finishStep) {
        auto onComplete = _onComplete;
        onComplete();
    } else if (next) {
        Activate(*next);
    }
}
