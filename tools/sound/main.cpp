// Turns one recipe or score of assets/sound into a sound file of the game.
#include <fmt/format.h>

#include "effect.h"
#include "music.h"

namespace {

// Writes NAME.ogg, NAME.1.ogg and so on. Removes the next file, which an older recipe may have left: the game
// reads up to the first missing file.
void WriteSteps(std::filesystem::path path, const std::vector<Sound>& sounds) {
    const auto stem = path.stem().string();
    for (size_t step = 0; step < sounds.size(); step++) {
        WriteOgg(path, sounds[step]);
        path.replace_filename(fmt::format("{}.{}.ogg", stem, step + 1));
    }
    std::filesystem::remove(path);
}

}

int main(int count, char** values) {
    const std::vector<std::string> arguments(values + 1, values + count);
    try {
        if (arguments.size() == 3 && arguments[0] == "effect")
            WriteSteps(arguments[2], PlayEffect(arguments[1]));
        else if (arguments.size() == 4 && arguments[0] == "music")
            WriteOgg(arguments[3], PlayMusic(ReadScore(arguments[1]), arguments[2]));
        else if (arguments.size() == 2 && arguments[0] == "check")
            PrintDoubts(ReadScore(arguments[1]));
        else
            throw std::runtime_error("sound_maker effect RECIPE OGG | music SCORE FONT OGG | check SCORE");
    } catch (const std::exception& error) {
        fmt::print(stderr, "{}\n", error.what());
        return 1;
    }
}
