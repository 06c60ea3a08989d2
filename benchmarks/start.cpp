#include <sys/wait.h>
#include <unistd.h>

#include "base/date_time.h"
#include "benchmarks/measure.h"

// From the start of the process to the splash on the screen.
std::vector<Measure> MeasureStart() {
    DeviceClock clock;
    std::vector<double> times;
    for (int run = 0; run < 7; ++run) {
        double start = clock.Seconds();
        pid_t child = fork();
        if (child == 0) {
            execl(GAME_PROGRAM, GAME_PROGRAM, "--frames", "1", nullptr);
            _exit(127);
        }
        int status = 0;
        waitpid(child, &status, 0);
        if (status != 0) throw std::runtime_error("the game did not start");
        times.push_back(clock.Seconds() - start);
    }
    std::ranges::nth_element(times, times.begin() + 3);
    return {{"first_frame_ms", times[3] * 1000, 400, "ms"}};
}
