#pragma once
#include "engine/frame_loop.h"
#include "tests/app/played_game.h"
#include "tests/picture_folder.h"

// Saves a picture for each of the milliseconds in MOMENTS, counted from now on. MOMENTS=0,120 saves
// NAME_0.png and NAME_120.png.
inline void SaveMoments(PlayedGame& game, const std::string& name) {
    constexpr double frame = 1 / 60.0;
    const char* moments = std::getenv("MOMENTS");
    std::istringstream times(moments ? moments : "0,100,200,400");
    double start = Single<FrameLoop>().RealTime();
    for (std::string time; std::getline(times, time, ',');) {
        while (Single<FrameLoop>().RealTime() - start < std::stod(time) / 1000) game.PassFrame(frame);
        game.SavePicture(PictureFolder() / fmt::format("{}_{}.png", name, time));
    }
}
