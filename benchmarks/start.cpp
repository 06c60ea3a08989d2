#include <filesystem>

#include "base/date_time.h"
#include "benchmarks/measure.h"

namespace {

// Returns the seconds from the start of the process until it reports its first frame.
double SecondsToFirstFrame() {
    DeviceClock clock;
    double start = clock.Seconds();
    FILE* game = popen(GAME_PROGRAM " --frames 1", "r");
    char line[16] = "";
    bool isShown = game && std::fgets(line, sizeof(line), game);
    double seconds = clock.Seconds() - start;
    if (game) pclose(game);
    if (!isShown) throw std::runtime_error("the game did not start");
    return seconds;
}

}

std::vector<Measure> MeasureStart() {
    std::string data = (std::filesystem::temp_directory_path() / "tumblepack-bench").string();
    setenv("TUMBLEPACK_DATA", data.c_str(), 1);
    std::vector<double> times(7);
    std::ranges::generate(times, SecondsToFirstFrame);
    std::filesystem::remove_all(data);
    std::ranges::nth_element(times, times.begin() + 3);
    return {{"first_frame_ms", times[3] * 1000, 400, "ms"}};
}
