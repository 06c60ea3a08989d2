#pragma once
#include "engine/window.h"
#include "tests/picture_folder.h"

// Draws a picture on request: PICTURE=fight_3 ./test BattleLooks writes build/pictures/fight_3.png.
class BattlePicture {
public:
    // Returns the number after `name` in PICTURE, or 0 if another picture is wanted.
    static int Wished(const std::string& name) {
        const char* wish = std::getenv("PICTURE");
        int number = 0;
        if (wish) std::sscanf(wish, (name + "_%d").c_str(), &number);
        return number;
    }

    // Saves everything that is drawn at the end of this frame.
    void Save() {
        _window.Draw(Single<Painter>().Paint());
        _window.SavePicture(PictureFolder() / (std::string(std::getenv("PICTURE")) + ".png"));
    }

private:
    Window _window{{.width = 1080, .height = 1920, .isHidden = true}};
};
