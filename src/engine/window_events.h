#pragma once
#include <SDL.h>

#include "engine/input.h"

// Tells the game, in its own terms, what the player does with its window.
class WindowEvents {
public:
    void Read(const SDL_Event& event, SDL_Window* window);

private:
    void ReadFinger(const SDL_TouchFingerEvent& finger, InputEvent::Kind kind);

    std::vector<SDL_FingerID> _fingers;  // by their pointer numbers
};
