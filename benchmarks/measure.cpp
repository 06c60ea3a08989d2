#include "benchmarks/measure.h"

#include <ctime>
#include <new>

namespace {
int64_t allocations = 0;

void* Allocate(size_t size) {
    ++allocations;
    if (void* memory = std::malloc(size)) return memory;
    throw std::bad_alloc();
}

double ThreadSeconds() {
    timespec time{};
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return static_cast<double>(time.tv_sec) + static_cast<double>(time.tv_nsec) * 1e-9;
}
}

void* operator new(size_t size) { return Allocate(size); }
void* operator new[](size_t size) { return Allocate(size); }
void operator delete(void* memory) noexcept { std::free(memory); }
void operator delete[](void* memory) noexcept { std::free(memory); }
void operator delete(void* memory, size_t) noexcept { std::free(memory); }
void operator delete[](void* memory, size_t) noexcept { std::free(memory); }

int64_t AllocationCount() { return allocations; }

double CpuSeconds(const std::function<void()>& call) {
    double start = ThreadSeconds();
    call();
    return ThreadSeconds() - start;
}

double MedianCpuSeconds(int runs, const std::function<void()>& call) {
    std::vector<double> times;
    for (int run = 0; run < runs; ++run) times.push_back(CpuSeconds(call));
    std::ranges::nth_element(times, times.begin() + runs / 2);
    return times[runs / 2];
}

int main(int argumentCount, char** arguments) {
    std::string_view wish = argumentCount > 1 ? arguments[1] : "";
    if (wish == "robot" && argumentCount > 2 && std::string_view(arguments[2]) == "dungeon") {
        return RunDungeons({arguments + 3, arguments + argumentCount}), 0;
    }
    bool isTower = wish == "robot" && argumentCount > 2 && std::string_view(arguments[2]) == "tower";
    std::vector<int> levels;
    for (int index = isTower ? 3 : 2; index < argumentCount; ++index) {
        levels.push_back(std::atoi(arguments[index]));
    }
    if (isTower) return RunTowers(std::move(levels)), 0;
    if (wish == "robot") return RunRobot(std::move(levels)), 0;
    if (wish == "players") return RunPlayers(std::move(levels)), 0;
    if (wish == "fight") return RunFight(std::move(levels)), 0;
    if (wish == "fair") return RunFairness(levels.empty() ? 3 : levels.front()), 0;
    bool isWithin = true, isKnown = false;
    struct Scenes {
        std::string_view name;
        std::vector<Measure> (*measure)();
    };
    // The shortest measurements come first, before memory is fragmented.
    for (const Scenes& scenes : {Scenes{"frame", MeasureFrame},
                                 {"engine", MeasureEngine},
                                 {"battle", MeasureBattle},
                                 {"tower", MeasureTower},
                                 {"growth", MeasureGrowth},
                                 {"idle_reward", MeasureIdleReward},
                                 {"lessons", MeasureLessons},
                                 {"mine", MeasureMine},
                                 {"shop", MeasureShop},
                                 {"quests", MeasureQuests},
                                 {"windows", MeasureWindows},
                                 {"save", MeasureSave},
                                 {"start", MeasureStart}}) {
        if (!wish.empty() && wish != scenes.name) continue;
        isKnown = true;
        for (const Measure& row : scenes.measure()) {
            bool fits = row.value <= row.budget;
            isWithin = isWithin && fits;
            fmt::print("{:<20} {:>10.4g} {:>8} {}{}\n", row.name, row.value, row.budget, row.unit,
                       fits ? "" : "   OVER");
            std::fflush(stdout);
        }
    }
    if (!isKnown) fmt::print(stderr, "There is no scene {}.\n", wish);
    return isWithin && isKnown ? 0 : 1;
}
