#pragma once
#include "engine/device.h"
#include "engine/draw.h"

// The portrait window: shows what was painted and reads what the player does. The only place, with the sound
// player, that knows SDL. Tests open a hidden one to take pictures.
class Window {
public:
    struct Options {
        std::string title = "Tumblepack";
        int width = 0;  // 0: as large as the display allows, 9:16
        int height = 0;
        bool isHidden = false;
    };
    explicit Window(const Options& options);
    ~Window();

    void SetTargetFrameRate(int framesPerSecond) { _frameRate = framesPerSecond; }
    // Without a graphics card the processor works out every pixel: a game that rests is then shown half as
    // often.
    void SetResting(bool isResting) { _isResting = isResting; }
    void SetVerticalSync(bool on);
    void SetSleepTimeout(int seconds);  // -1: the screen never dims while the game runs

    // Reads what happened into Single<Input>().
    void ReadEvents();
    // Hands the list to the graphics, which may read it until Present; nothing is visible before.
    void Draw(const DrawList& list);
    void Present();
    // Sleeps until the next frame is due and tells how long the last one took, in seconds.
    double WaitForNextFrame();

    void SavePicture(const std::string& pngPath);

private:
    struct Impl;
    std::unique_ptr<Impl> _impl;
    int _frameRate = 60;
    bool _isResting = false;
    double _lastFrame = 0;
    double _nextFrame = 0;  // when it is due
};

// The clipboard and the browser of this machine; they need an open window.
std::unique_ptr<DeviceActions> OpenDeviceActions();
