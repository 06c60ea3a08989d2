#pragma once
#include "engine/device.h"
#include "engine/draw.h"

// The game's portrait window: draws frames and reads the player's input. Only this class and the sound player
// use SDL. Tests open a hidden window to take pictures.
class Window {
public:
    static constexpr const char* TITLE = "Tumblepack";
    struct Options {
        std::string title = TITLE;
        int width = 0;  // 0: as large as the display allows, 9:16
        int height = 0;
        bool isHidden = false;
    };
    explicit Window(const Options& options);
    ~Window();

    void SetTargetFrameRate(int framesPerSecond) { _frameRate = framesPerSecond; }
    // For times when little moves. Without a graphics card the processor draws every pixel, so such a game is
    // then drawn half as often.
    void SetResting(bool isResting) { _isResting = isResting; }
    void SetVerticalSync(bool on);
    void SetSleepTimeout(int seconds);  // -1: the screen never dims. Otherwise the desktop decides

    // Adds what happened since the last call to Single<Input>().
    void ReadEvents();
    // Draws `list`, which must not change until Present(). Nothing is visible before that.
    void Draw(const DrawList& list);
    void Present();
    // Sleeps until the next frame is due. Returns the seconds since the last call.
    double WaitForNextFrame();

    void SavePicture(const std::string& pngPath);

    // Shows a sentence in a small window of its own until the player closes it. Without a display it returns
    // at once.
    static void ShowMessage(const std::string& text);

private:
    struct Impl;
    std::unique_ptr<Impl> _impl;
    int _frameRate = 60;
    bool _isResting = false;
    double _lastFrame = 0;
    double _nextFrame = 0;  // when it is due
};

// The clipboard, browser and keyboard of this machine. They need an open window.
std::unique_ptr<DeviceActions> OpenDeviceActions();
