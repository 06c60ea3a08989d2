#include "app/lessons/lesson_kind.h"

#include "economy/money/money_service.h"

const LessonKind* LessonKind::Find(TutorialType type) {
    static const LessonKinds kinds = [] {
        LessonKinds all = HomeLessons();
        all.merge(GrowthLessons());
        all.merge(BattleLessons());
        return all;
    }();
    auto kind = kinds.find(type);
    return kind == kinds.end() ? nullptr : &kind->second;
}

bool LessonKind::IsKnown(const TutorialStepCsv& step) {
    bool isAnyKnown = false;
    for (const TutorialData& row : step.tutorialData) {
        const LessonKind* kind = Find(row.tutorialType);
        if (!kind || !kind->isKnown) continue;
        if (!kind->isKnown()) return false;
        isAnyKnown = true;
    }
    return isAnyKnown;
}

void RaiseMoney(MoneyType type, int amount) {
    MoneyService& money = PlayerService::MoneyService();
    if (money.GetMoney(type) < amount) money.SetMoney(type, amount);
}
