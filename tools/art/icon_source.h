#pragma once

#include <cairo.h>

#include <filesystem>
#include <memory>
#include <string_view>

// Draws the icons of the two packages in the looks of this game. A recipe reads
//
//   gem-stone                       full colour, ink outline
//   g:skeleton-key steel            silhouette forged in a metal, ink outline
//   token g:queen-crown gold        silhouette stamped on a coin of the metal
//   card g:chest-armor              white silhouette on a blueprint sheet
//   ingot g:chest-armor epic        silhouette on a bar in the colours of a rarity
//   text SSS gold                   letters forged in a metal
//   clapper-board + prohibited      one over the other
//   gem-stone at .3,.6 size .5      smaller, around that point; both are shares of the square
//
// Words in front change the drawing: "bare" leaves the outline out (props, parts of figures
// whose outline is baked apart), "mirror" swaps left and right.
class IconSource {
public:
    // `packages` contains the icon and font packages. `cache` keeps finished pictures.
    IconSource(const std::filesystem::path& packages, const std::filesystem::path& cache);
    ~IconSource();

    // Draws into the square at (x, y); the outline may reach a little beyond it. `outline` is the
    // width in the target's units, by default a fixed share of the size. Callable from any thread.
    // Throws on an unknown recipe.
    void DrawIcon(cairo_t* target, std::string_view recipe, double x, double y, double size,
                  double outline = -1) const;

private:
    struct Impl;
    std::unique_ptr<Impl> _impl;
};
