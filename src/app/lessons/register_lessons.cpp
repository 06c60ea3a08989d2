#include "app/lessons/lesson.h"
#include "lobby/popups/home_line.h"

void RegisterLessons() {
    auto& leaders = Single<TutorialLeaders>();
    leaders.Create = [](TutorialType type) -> std::unique_ptr<TutorialUpdater> {
        const LessonKind* kind = LessonKind::Find(type);
        return kind ? std::make_unique<Lesson>(*kind) : nullptr;
    };
    leaders.IsKnown = LessonKind::IsKnown;
    HomeLine::Join(HomeTurn::lesson, Lesson::TakeHomeTurn);
}
