#include "engine/software_draw.h"

#include <future>

namespace {

// ---- a pixel ----

constexpr uint32_t OPAQUE = 0xff000000;

// All channels of two neighbouring pixels, to be calculated at once. A single pixel is the first of them.
using Channels = uint16_t __attribute__((vector_size(16)));
using Bytes = uint8_t __attribute__((vector_size(8)));
Channels ChannelsOf(uint64_t pixels) {
    return __builtin_convertvector(std::bit_cast<Bytes>(pixels), Channels);
}
uint32_t FirstPixel(Channels channels) {
    return static_cast<uint32_t>(std::bit_cast<uint64_t>(__builtin_convertvector(channels, Bytes)));
}

// Turns 0 to 255 into 0 to 256, so that 255 means the whole.
uint32_t Of256(uint32_t part) { return part + (part >> 7); }

Channels Mix(Channels below, Channels above, uint32_t part) {
    return (below * static_cast<uint16_t>(256 - part) + above * static_cast<uint16_t>(part)) >> 8;
}
uint32_t Mix(uint32_t below, uint32_t above, uint32_t part) {
    return FirstPixel(Mix(ChannelsOf(below), ChannelsOf(above), part));
}

// Keeps the alpha of `below`.
uint32_t Add(uint32_t below, uint32_t above, uint32_t part) {
    Channels sum = ChannelsOf(below) + (ChannelsOf(above & ~OPAQUE) * static_cast<uint16_t>(part) >> 8);
    constexpr Channels most{255, 255, 255, 255};
    return FirstPixel(__builtin_elementwise_min(sum, most));
}

struct Tint {
    Channels parts;  // 0 to 256

    explicit Tint(const DrawVertex& corner) : parts{corner.b, corner.g, corner.r, corner.a} {
        parts += parts >> 7;
    }
    bool IsWhite() const { return (parts[0] & parts[1] & parts[2] & parts[3]) == 256; }
    uint32_t Apply(uint32_t pixel) const { return FirstPixel(ChannelsOf(pixel) * parts >> 8); }
};

// ---- a row ----

// A position on a page in 65,536ths of a pixel, and the step to the next drawn pixel.
struct PagePlace {
    int at, step;

    // Keeps both ends on the page despite rounding. Soft positions count from the middle of a pixel.
    PagePlace(float first, float last, int size, int count, bool isSoft) {
        auto place = [&](float pixel) {
            float half = isSoft ? 0.5f : 0, end = static_cast<float>(size) - 2 * half - 0.01f;
            return static_cast<int>(std::min(std::max(0.0f, pixel - half), end) * 65536);
        };
        at = place(first);
        step = count > 1 ? (place(last) - at) / (count - 1) : 0;
    }
    PagePlace After(int pixels) const {
        PagePlace place = *this;
        place.at += step * pixels;
        return place;
    }
};

void FillRow(std::span<uint32_t> row, uint32_t above) {
    uint32_t alpha = above >> 24;
    if (alpha == 255) std::ranges::fill(row, above);
    if (alpha == 0 || alpha == 255) return;
    using FourBytes = uint8_t __attribute__((vector_size(16)));
    using FourChannels = uint16_t __attribute__((vector_size(32)));
    uint32_t part = Of256(alpha);
    uint32_t opaque = above | OPAQUE;
    FourBytes four = std::bit_cast<FourBytes>(std::array{opaque, opaque, opaque, opaque});
    FourChannels added = __builtin_convertvector(four, FourChannels) * static_cast<uint16_t>(part);
    auto rest = static_cast<uint16_t>(256 - part);
    size_t at = 0;
    for (; at + 4 <= row.size(); at += 4) {
        std::memcpy(&four, &row[at], sizeof(four));
        FourChannels mixed = (__builtin_convertvector(four, FourChannels) * rest + added) >> 8;
        four = __builtin_convertvector(mixed, FourBytes);
        std::memcpy(&row[at], &four, sizeof(four));
    }
    for (; at < row.size(); ++at) row[at] = Mix(row[at], opaque, part);
}

// The colour at a position between four pixels: the one at `at`, its right neighbour and the two below them.
uint32_t Between(const uint32_t* at, int width, int u, int v) {
    uint64_t upper, lower;
    std::memcpy(&upper, at, sizeof(upper));
    std::memcpy(&lower, at + width, sizeof(lower));
    if (upper == lower && upper >> 32 == *at) return *at;
    Channels both = Mix(ChannelsOf(upper), ChannelsOf(lower), v >> 8 & 0xff);
    Channels right = __builtin_shufflevector(both, both, 4, 5, 6, 7, 0, 1, 2, 3);
    return FirstPixel(Mix(both, right, u >> 8 & 0xff));
}

// Returns how many of the next drawn pixels have the colour of `*at`, because the page has no other colour
// around them. Most of a picture is transparent or of one colour.
int CountEqual(const uint32_t* at, const Pixels& page, const PagePlace& u) {
    if (at[1] != *at || at[page.width] != *at) return 0;
    using Four = uint32_t __attribute__((vector_size(16)));
    Four colour{*at, *at, *at, *at}, upper, lower;
    int equal = 0;
    for (int last = page.width - (u.at >> 16) - 4; equal <= last; equal += 4) {
        std::memcpy(&upper, at + equal, sizeof(upper));
        std::memcpy(&lower, at + equal + page.width, sizeof(lower));
        if (std::bit_cast<unsigned __int128>((upper ^ colour) | (lower ^ colour)) != 0) break;
    }
    return equal == 0 ? 0 : ((equal - 1) * 65536 - (u.at & 0xffff) - 1) / u.step + 1;
}

template <bool isPlain, bool isSoft>
void DrawRow(std::span<uint32_t> row, const Pixels& page, PagePlace u, PagePlace v, Tint tint, Blend blend) {
    bool canFill = isSoft && v.step == 0 && u.step > 0 && blend == Blend::Normal;
    for (size_t place = 0; place < row.size();) {
        const uint32_t* at = page.first + (v.at >> 16) * page.width + (u.at >> 16);
        if (int equal = canFill ? CountEqual(at, page, u) : 0) {
            size_t count = std::min<size_t>(equal, row.size() - place);
            FillRow(row.subspan(place, count), isPlain ? *at : tint.Apply(*at));
            u = u.After(static_cast<int>(count));
            place += count;
            continue;
        }
        uint32_t above = isSoft ? Between(at, page.width, u.at, v.at) : *at;
        uint32_t& pixel = row[place++];
        u.at += u.step;
        v.at += v.step;
        if constexpr (!isPlain) above = tint.Apply(above);
        uint32_t alpha = above >> 24;
        if (alpha == 0) continue;
        if (!isPlain && blend == Blend::Add) {
            pixel = Add(pixel, above, Of256(alpha));
        } else {
            // Mixing with full alpha keeps soft edges on pages that cameras draw.
            pixel = alpha == 255 ? above : Mix(pixel, above | OPAQUE, Of256(alpha));
        }
    }
}

// How many drawn pixels in a row show the same pixel of the page.
int CountShown(const PagePlace& place) {
    int part = place.at & 0xffff;
    if (place.step == 0) return std::numeric_limits<int>::max();
    return (place.step > 0 ? (0xffff - part) / place.step : part / -place.step) + 1;
}

// True for pictures drawn at more than three times their size, like skies, lights and rays.
bool IsStretched(PagePlace u, PagePlace v) {
    constexpr int largest = 65536 / 3;
    return std::abs(u.step) < largest && std::abs(v.step) < largest;
}

void DrawStretchedRow(std::span<uint32_t> row, Pixels page, PagePlace u, PagePlace v, Tint tint) {
    while (!row.empty()) {
        int count = std::min({CountShown(u), CountShown(v), static_cast<int>(row.size())});
        const uint32_t* at = page.first + (v.at >> 16) * page.width + (u.at >> 16);
        FillRow(row.first(count), tint.Apply(*at));
        u.at += u.step * count;
        v.at += v.step * count;
        row = row.subspan(count);
    }
}

// ---- a quad ----

struct Box {
    int left, top, right, bottom;
};

// The window is divided into squares of this many pixels. Only those that have changed are drawn.
constexpr int TILE = 16;
int TilesIn(int pixels) { return (pixels + TILE - 1) / TILE; }

// A picture that is drawn into, and the parts of it to draw.
struct Target : Pixels {
    struct Run {
        int first, end;  // columns of pixels
    };
    std::vector<std::vector<Run>> changed;  // for each row of tiles
};

// The first pixel whose middle lies beyond `place`, limited to `from` and `to`. Not-a-number gives `from`.
int PixelPast(float place, int from, int to) {
    if (!(place > static_cast<float>(from))) return from;
    return place < static_cast<float>(to) ? static_cast<int>(std::ceil(place - 0.5f)) : to;
}

// The pixels inside `box` that the quad can reach.
Box BoxAround(std::span<const DrawVertex> quad, const Box& box) {
    auto [left, right] = std::minmax({quad[0].x, quad[1].x, quad[2].x, quad[3].x});
    auto [top, bottom] = std::minmax({quad[0].y, quad[1].y, quad[2].y, quad[3].y});
    return {PixelPast(left, box.left, box.right), PixelPast(top, box.top, box.bottom),
            PixelPast(right, box.left, box.right), PixelPast(bottom, box.top, box.bottom)};
}

// A side of a quad. Neighbouring quads calculate the same positions for the side that they share, so that no
// pixel is left out and none is drawn twice.
struct Side {
    float top, bottom, x, slope;

    Side(const DrawVertex& from, const DrawVertex& to) {
        const DrawVertex& upper = from.y <= to.y ? from : to;
        const DrawVertex& lower = from.y <= to.y ? to : from;
        top = upper.y, bottom = lower.y, x = upper.x;
        slope = (lower.x - upper.x) / std::max(bottom - top, 1e-6f);
    }
};

// Finds the position on the page for a pixel of the target, in one direction: across (u) or along (v).
struct OnPage {
    float x, y, place, perX, perY;

    OnPage(std::span<const DrawVertex> quad, float DrawVertex::* part, int size)
        : x(quad[0].x - 0.5f), y(quad[0].y - 0.5f), place(quad[0].*part * static_cast<float>(size)) {
        Vector2 right{quad[1].x - quad[0].x, quad[1].y - quad[0].y};
        Vector2 down{quad[3].x - quad[0].x, quad[3].y - quad[0].y};
        float scale = static_cast<float>(size) / (right.x * down.y - right.y * down.x);
        float toRight = (quad[1].*part - quad[0].*part) * scale;
        float toBottom = (quad[3].*part - quad[0].*part) * scale;
        perX = toRight * down.y - toBottom * right.y;
        perY = toBottom * right.x - toRight * down.x;
    }
    float At(int column, int row) const {
        return place + (static_cast<float>(column) - x) * perX + (static_cast<float>(row) - y) * perY;
    }
};

// Whether to mix neighbouring pixels of the page. Turned or resized pictures would otherwise get ragged
// edges. Panels, skies and lights are stretched from a few pixels and need no mixing.
bool IsSoft(const OnPage& across, const OnPage& along) {
    constexpr float exact = 0.01f, least = 0.3f;
    float right = std::hypot(across.perX, along.perX), down = std::hypot(across.perY, along.perY);
    if (right < least || down < least) return false;
    bool isTurned = std::abs(along.perX) > exact && std::abs(across.perY) > exact;
    return isTurned || (std::abs(right - 1) > exact && std::abs(down - 1) > exact);
}

void DrawQuad(std::span<const DrawVertex> quad, Blend blend, const Pixels& page, const Target& target,
              const Box& clip) {
    Box box = BoxAround(quad, clip);
    if (box.left >= box.right || box.top >= box.bottom) return;

    const Side sides[] = {{quad[0], quad[1]}, {quad[1], quad[2]}, {quad[2], quad[3]}, {quad[3], quad[0]}};
    OnPage across(quad, &DrawVertex::u, page.width), along(quad, &DrawVertex::v, page.height);
    Tint tint(quad[0]);
    bool isPlain = tint.IsWhite() && blend == Blend::Normal;
    bool isSoft = page.width > 1 && page.height > 1 && IsSoft(across, along);
    auto draw = isSoft ? (isPlain ? DrawRow<true, true> : DrawRow<false, true>)
                       : (isPlain ? DrawRow<true, false> : DrawRow<false, false>);
    for (int row = box.top; row < box.bottom; ++row) {
        if (target.changed[row / TILE].empty()) continue;
        float middle = static_cast<float>(row) + 0.5f;
        auto left = static_cast<float>(box.right), right = static_cast<float>(box.left);
        for (const Side& side : sides) {
            if (middle < side.top || middle >= side.bottom) continue;
            float x = side.x + (middle - side.top) * side.slope;
            left = std::min(left, x), right = std::max(right, x);
        }
        int first = PixelPast(left, box.left, box.right), end = PixelPast(right, box.left, box.right);
        if (first >= end) continue;
        PagePlace u(across.At(first, row), across.At(end - 1, row), page.width, end - first, isSoft);
        PagePlace v(along.At(first, row), along.At(end - 1, row), page.height, end - first, isSoft);
        for (const Target::Run& run : target.changed[row / TILE]) {
            int from = std::max(first, run.first), to = std::min(end, run.end);
            if (from >= to) continue;
            std::span pixels(target.Row(row) + from, static_cast<size_t>(to - from));
            PagePlace fromU = u.After(from - first), fromV = v.After(from - first);
            if (!isSoft && blend == Blend::Normal && IsStretched(u, v)) {
                DrawStretchedRow(pixels, page, fromU, fromV, tint);
            } else {
                draw(pixels, page, fromU, fromV, tint, blend);
            }
        }
    }
}

// ---- a frame ----

using Batches = std::span<const DrawList::Batch>;

Box BoxOf(const DrawList& list, const DrawList::Batch& batch, const Pixels& target) {
    if (batch.clip < 0) return {0, 0, target.width, target.height};
    const Rect& clip = list.clips[batch.clip];
    return {PixelPast(clip.x, 0, target.width), PixelPast(clip.y, 0, target.height),
            PixelPast(clip.Right(), 0, target.width), PixelPast(clip.Top(), 0, target.height)};
}

void DrawBatches(const DrawList& list, Batches batches, std::span<const Pixels> pages, const Target& target) {
    for (const DrawList::Batch& batch : batches) {
        Box box = BoxOf(list, batch, target);
        for (size_t first = batch.first; first < batch.first + batch.count; first += 4) {
            DrawQuad({&list.vertices[first], 4}, batch.blend, pages[batch.page], target, box);
        }
    }
}

// Divides the rows of tiles among as many cores as the changed pixels are worth.
void DrawTogether(const DrawList& list, Batches batches, std::span<const Pixels> pages,
                  const Target& target) {
    constexpr int pixelsOfCore = 500'000;
    int pixels = 0;
    for (const auto& runs : target.changed) {
        for (auto [first, end] : runs) pixels += (end - first) * TILE;
    }
    int cores = std::max(pixels / pixelsOfCore, 1);
    auto draw = [&](int core) {
        Target share = target;
        for (int row = 0; row < static_cast<int>(share.changed.size()); ++row) {
            if (row % cores != core) share.changed[row].clear();
        }
        DrawBatches(list, batches, pages, share);
    };
    std::vector<std::future<void>> others;
    for (int core = 1; core < cores; ++core) others.push_back(std::async(draw, core));
    draw(0);
    for (std::future<void>& other : others) other.get();
}

uint32_t PixelOf(const Color& color) {
    auto byte = [](float channel) { return static_cast<uint32_t>(std::clamp(channel, 0.0f, 1.0f) * 255); };
    return byte(color.a) << 24 | byte(color.r) << 16 | byte(color.g) << 8 | byte(color.b);
}

// ---- what has changed ----

template <class T>
size_t HashOf(const T* values, size_t count = 1) {
    return std::hash<std::string_view>()({reinterpret_cast<const char*>(values), count * sizeof(T)});
}
void AddHash(size_t& sum, size_t next) { sum = (sum ^ next) * 0x9e3779b97f4a7c15; }

TileHashes HashTiles(const DrawList& list, const Pixels& window) {
    std::map<int, size_t> targets;  // what cameras draw into whole pages, and the ground of the window
    for (const auto& [target, color] : list.cleared) AddHash(targets[target], PixelOf(color));
    int columns = TilesIn(window.width);
    TileHashes tiles(static_cast<size_t>(columns) * TilesIn(window.height), targets[-1]);
    for (const DrawList::Batch& batch : list.batches) {
        Box clip = BoxOf(list, batch, window);
        // The pixels of a page change only if a camera draws into it.
        size_t look = targets[batch.page] + batch.page * 2 + static_cast<size_t>(batch.blend);
        if (batch.clip >= 0) look += HashOf(&list.clips[batch.clip]);
        for (size_t first = batch.first; first < batch.first + batch.count; first += 4) {
            const DrawVertex* quad = &list.vertices[first];
            size_t hash = look + HashOf(quad, 4);
            if (batch.target >= 0) {
                AddHash(targets[batch.target], hash);
                continue;
            }
            Box box = BoxAround({quad, 4}, clip);
            for (int row = box.top / TILE; row < TilesIn(box.bottom); ++row) {
                for (int column = box.left / TILE; column < TilesIn(box.right); ++column)
                    AddHash(tiles[row * columns + column], hash);
            }
        }
    }
    return tiles;
}

Target FindChanges(const Pixels& window, const TileHashes& tiles, const TileHashes& shown) {
    Target target{window, {}};
    size_t tile = 0;
    for (int row = 0; row < TilesIn(window.height); ++row) {
        std::vector<Target::Run>& runs = target.changed.emplace_back();
        for (int first = 0; first < window.width; first += TILE, ++tile) {
            if (tile < shown.size() && tiles[tile] == shown[tile]) continue;
            if (runs.empty() || runs.back().end != first) runs.push_back({first, first});
            runs.back().end = std::min(first + TILE, window.width);
        }
    }
    return target;
}

void Clear(const Target& target, uint32_t pixel) {
    for (int row = 0; row < target.height; ++row) {
        for (auto [first, end] : target.changed[row / TILE])
            std::fill_n(target.Row(row) + first, end - first, pixel);
    }
}

}

void DrawPixels(const DrawList& list, const Pixels& window, std::span<const Pixels> pages,
                TileHashes* shown) {
    TileHashes tiles = HashTiles(list, window);
    Target changes = FindChanges(window, tiles, shown ? *shown : TileHashes());
    if (shown) *shown = std::move(tiles);
    auto find = [&](int target) { return target < 0 ? changes : FindChanges(pages[target], {}, {}); };
    Clear(changes, OPAQUE);
    for (const auto& [target, color] : list.cleared) Clear(find(target), PixelOf(color));
    for (Batches left = list.batches; !left.empty();) {
        int target = left.front().target;
        auto end = std::ranges::find_if(left, [&](const auto& batch) { return batch.target != target; });
        auto count = static_cast<size_t>(end - left.begin());
        DrawTogether(list, left.first(count), pages, find(target));
        left = left.subspan(count);
    }
}
