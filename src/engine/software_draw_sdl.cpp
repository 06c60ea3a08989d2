#include "engine/software_draw_sdl.h"

#include <SDL.h>

namespace {

// SDL counts the area of a turned picture times its place on the page in 32 bits. Pieces of this size are
// safe on pages of 2048 pixels.
constexpr float LARGEST_TURNED = 200'000;

bool IsUpright(std::span<const DrawVertex> quad) {
    return quad[0].y == quad[1].y && quad[0].x == quad[3].x && quad[0].x <= quad[1].x &&
           quad[0].y <= quad[3].y;
}

// Neighbours that share an edge share its pixel, so that no gap shows between them.
SDL_Rect WholePixels(float left, float top, float right, float bottom) {
    // Thousands of these in a frame: rounds without a call, for places left of and above the window too.
    auto round = [](float pixel) { return static_cast<int>(pixel + 16384.5f) - 16384; };
    int x = round(left), y = round(top);
    return {x, y, std::max(round(right) - x, 1), std::max(round(bottom) - y, 1)};
}

}

void SoftwareDraw::Draw(SDL_Renderer* renderer, SDL_Texture* texture, std::span<const DrawVertex> quads) {
    int pageWidth = 0, pageHeight = 0;
    SDL_QueryTexture(texture, nullptr, nullptr, &pageWidth, &pageHeight);
    auto width = static_cast<float>(pageWidth), height = static_cast<float>(pageHeight);
    std::optional<SDL_Color> color;  // that the texture is tinted with; unknown after triangles
    for (size_t first = 0; first < quads.size(); first += 4) {
        std::span quad = quads.subspan(first, 4);
        if (!IsUpright(quad)) {
            Turned(renderer, texture, quad);
            color.reset();
            continue;
        }
        const DrawVertex& from = quad[0];
        const DrawVertex& to = quad[2];
        if (!color || color->r != from.r || color->g != from.g || color->b != from.b || color->a != from.a) {
            SDL_SetTextureColorMod(texture, from.r, from.g, from.b);
            SDL_SetTextureAlphaMod(texture, from.a);
            color = {from.r, from.g, from.b, from.a};
        }
        SDL_Rect source = WholePixels(from.u * width, from.v * height, to.u * width, to.v * height);
        SDL_Rect place = WholePixels(from.x, from.y, to.x, to.y);
        SDL_RenderCopy(renderer, texture, &source, &place);
    }
    // Triangles have colours of their own, and the next batch begins with white.
    SDL_SetTextureColorMod(texture, 255, 255, 255);
    SDL_SetTextureAlphaMod(texture, 255);
}

void SoftwareDraw::Turned(SDL_Renderer* renderer, SDL_Texture* texture, std::span<const DrawVertex> quad) {
    Vector2 right{quad[1].x - quad[0].x, quad[1].y - quad[0].y};
    Vector2 down{quad[3].x - quad[0].x, quad[3].y - quad[0].y};
    float area = std::abs(right.x * down.y - right.y * down.x);
    int parts = std::max(static_cast<int>(std::ceil(std::sqrt(area / LARGEST_TURNED))), 1);
    _pieces.clear();
    _indices.clear();
    for (int piece = 0; piece < parts * parts; ++piece) {
        int first = static_cast<int>(_pieces.size());
        for (int corner : {0, 1, 2, 0, 2, 3}) _indices.push_back(first + corner);
        for (auto [x, y] : {std::pair{0, 0}, {1, 0}, {1, 1}, {0, 1}}) {
            float across = static_cast<float>(piece % parts + x) / static_cast<float>(parts);
            float along = static_cast<float>(piece / parts + y) / static_cast<float>(parts);
            DrawVertex& corner = _pieces.emplace_back(quad[0]);
            for (float DrawVertex::* part :
                 {&DrawVertex::x, &DrawVertex::y, &DrawVertex::u, &DrawVertex::v}) {
                corner.*part +=
                    across * (quad[1].*part - quad[0].*part) + along * (quad[3].*part - quad[0].*part);
            }
        }
    }
    static_assert(sizeof(DrawVertex) == sizeof(SDL_Vertex));
    SDL_RenderGeometry(renderer, texture, reinterpret_cast<const SDL_Vertex*>(_pieces.data()),
                       static_cast<int>(_pieces.size()), _indices.data(), static_cast<int>(_indices.size()));
}
