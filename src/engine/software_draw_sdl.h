#pragma once
#include "engine/draw.h"

struct SDL_Renderer;
struct SDL_Texture;

// Draws quads on a machine without graphics. SDL would do it by itself, but slowly for upright pictures, and
// it crashes on large turned ones.
class SoftwareDraw {
public:
    void Draw(SDL_Renderer* renderer, SDL_Texture* texture, std::span<const DrawVertex> quads);

private:
    void Turned(SDL_Renderer* renderer, SDL_Texture* texture, std::span<const DrawVertex> quad);
    std::vector<DrawVertex> _pieces;
    std::vector<int> _indices;
};
