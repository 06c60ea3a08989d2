#pragma once
#include <SDL.h>

#include "engine/input.h"

// Translates SDL's events into events of Input.
class WindowEvents {
public:
    void Read(const SDL_Event& event, SDL_Window* window);

private:
    void ReadFinger(const SDL_TouchFingerEvent& finger, InputEvent::Kind kind);

    std::vector<SDL_FingerID> _fingers;  // by pointer number; -1 is free
};
