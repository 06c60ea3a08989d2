#include "engine/software_draw.h"

#include <future>

namespace {

// ---- a pixel ----

// Selects two of the four channels, to calculate both at once: the gaps between them hold the overflow.
constexpr uint32_t TWO = 0x00ff00ff;
constexpr uint32_t OPAQUE = 0xff000000;

// Turns 0 to 255 into 0 to 256, so that 255 means the whole.
uint32_t Of256(uint32_t part) { return part + (part >> 7); }

uint32_t Mix(uint32_t below, uint32_t above, uint32_t part) {
    uint32_t rest = 256 - part;
    return (((above & TWO) * part + (below & TWO) * rest) >> 8 & TWO) |
           (((above >> 8 & TWO) * part + (below >> 8 & TWO) * rest) & ~TWO);
}

uint32_t AddTwo(uint32_t below, uint32_t above, uint32_t part) {
    uint32_t sum = (below & TWO) + ((above & TWO) * part >> 8 & TWO);
    uint32_t over = sum & 0x01000100;
    return (sum | (over - (over >> 8))) & TWO;
}

struct Tint {
    uint32_t r, g, b, a;

    explicit Tint(const DrawVertex& corner)
        : r(Of256(corner.r)), g(Of256(corner.g)), b(Of256(corner.b)), a(Of256(corner.a)) {}
    bool IsWhite() const { return (r & g & b & a) == 256; }
    uint32_t Apply(uint32_t pixel) const {
        return ((pixel >> 24) * a << 16 & 0xff000000) | ((pixel >> 16 & 0xff) * r << 8 & 0xff0000) |
               ((pixel >> 8 & 0xff) * g & 0xff00) | (pixel & 0xff) * b >> 8;
    }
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
};

// All channels of two neighbouring pixels, to be calculated at once.
using Channels = uint16_t __attribute__((vector_size(16)));
using Bytes = uint8_t __attribute__((vector_size(8)));
Channels ChannelsOf(uint64_t twoPixels) {
    return __builtin_convertvector(std::bit_cast<Bytes>(twoPixels), Channels);
}
Channels MixAll(Channels first, Channels second, int part) {
    return (first * static_cast<uint16_t>(256 - part) + second * static_cast<uint16_t>(part)) >> 8;
}

// The colour at a position between four pixels: the one at `at`, its right neighbour and the two below them.
uint32_t Between(const uint32_t* at, int width, int u, int v) {
    uint64_t upper, lower;
    std::memcpy(&upper, at, sizeof(upper));
    std::memcpy(&lower, at + width, sizeof(lower));
    // Most of a picture is transparent or of one colour.
    if (upper == lower && upper >> 32 == (upper & 0xffffffff)) return *at;
    Channels both = MixAll(ChannelsOf(upper), ChannelsOf(lower), v >> 8 & 0xff);
    Channels right = __builtin_shufflevector(both, both, 4, 5, 6, 7, 0, 1, 2, 3);
    Bytes mixed = __builtin_convertvector(MixAll(both, right, u >> 8 & 0xff), Bytes);
    return static_cast<uint32_t>(std::bit_cast<uint64_t>(mixed));
}

template <bool isPlain, bool isSoft>
void DrawRow(std::span<uint32_t> row, Pixels page, PagePlace u, PagePlace v, Tint tint, Blend blend) {
    for (uint32_t& pixel : row) {
        const uint32_t* at = page.first + (v.at >> 16) * page.width + (u.at >> 16);
        uint32_t above = isSoft ? Between(at, page.width, u.at, v.at) : *at;
        u.at += u.step;
        v.at += v.step;
        if constexpr (!isPlain) above = tint.Apply(above);
        uint32_t alpha = above >> 24;
        if (alpha == 0) continue;
        if (!isPlain && blend == Blend::Add) {
            uint32_t part = Of256(alpha);
            pixel = (pixel & OPAQUE) | AddTwo(pixel, above, part) |
                    (AddTwo(pixel >> 8, above >> 8, part) & 0xff) << 8;
        } else {
            // Mixing with full alpha keeps soft edges on pages that cameras draw.
            pixel = alpha == 255 ? above : Mix(pixel, above | OPAQUE, Of256(alpha));
        }
    }
}

// The pixel that fills the whole row, or null if there are several. Skies, lawns and shades are stretched
// from a few equal pixels.
const uint32_t* OnlyPixel(const Pixels& page, PagePlace u, PagePlace v, int count) {
    constexpr int shortest = 32, widest = 8;
    if (count < shortest || v.step != 0) return nullptr;
    auto [from, to] = std::minmax({u.at >> 16, (u.at + u.step * (count - 1)) >> 16});
    if (to - from >= widest) return nullptr;
    const uint32_t* first = page.first + (v.at >> 16) * page.width + from;
    return std::all_of(first, first + (to - from + 1), [=](uint32_t pixel) { return pixel == *first; })
               ? first
               : nullptr;
}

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

// How many drawn pixels in a row show the same pixel of the page.
int Run(const PagePlace& place) {
    int part = place.at & 0xffff;
    if (place.step == 0) return std::numeric_limits<int>::max();
    return (place.step > 0 ? (0xffff - part) / place.step : part / -place.step) + 1;
}

// True for pictures drawn at more than six times their size, like lights and rays.
bool IsStretched(PagePlace u, PagePlace v) {
    constexpr int largest = 65536 / 6;
    return std::abs(u.step) < largest && std::abs(v.step) < largest;
}

void DrawStretchedRow(std::span<uint32_t> row, Pixels page, PagePlace u, PagePlace v, Tint tint) {
    while (!row.empty()) {
        int count = std::min({Run(u), Run(v), static_cast<int>(row.size())});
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

// The rows that one core draws: every `step`th, so that all cores have equally much to do.
struct Share {
    int first, step;
};

// The first pixel whose middle lies beyond `place`, limited to `from` and `to`. Not-a-number gives `from`.
int PixelPast(float place, int from, int to) {
    if (!(place > static_cast<float>(from))) return from;
    return place < static_cast<float>(to) ? static_cast<int>(std::ceil(place - 0.5f)) : to;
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

void DrawQuad(std::span<const DrawVertex> quad, Blend blend, const Pixels& page, const Pixels& target,
              const Box& box, Share share) {
    auto [top, bottom] = std::minmax({quad[0].y, quad[1].y, quad[2].y, quad[3].y});
    int row = PixelPast(top, box.top, box.bottom), endRow = PixelPast(bottom, box.top, box.bottom);
    row += (share.first + share.step - row % share.step) % share.step;
    if (row >= endRow) return;

    const Side sides[] = {{quad[0], quad[1]}, {quad[1], quad[2]}, {quad[2], quad[3]}, {quad[3], quad[0]}};
    OnPage across(quad, &DrawVertex::u, page.width), along(quad, &DrawVertex::v, page.height);
    Tint tint(quad[0]);
    bool isPlain = tint.IsWhite() && blend == Blend::Normal;
    bool isSoft = page.width > 1 && page.height > 1 && IsSoft(across, along);
    auto draw = isSoft ? (isPlain ? DrawRow<true, true> : DrawRow<false, true>)
                       : (isPlain ? DrawRow<true, false> : DrawRow<false, false>);
    for (; row < endRow; row += share.step) {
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
        std::span pixels(target.Row(row) + first, static_cast<size_t>(end - first));
        const uint32_t* only = blend == Blend::Normal ? OnlyPixel(page, u, v, end - first) : nullptr;
        if (only) {
            FillRow(pixels, tint.Apply(*only));
        } else if (!isSoft && blend == Blend::Normal && IsStretched(u, v)) {
            DrawStretchedRow(pixels, page, u, v, tint);
        } else {
            draw(pixels, page, u, v, tint, blend);
        }
    }
}

// ---- a frame ----

using Batches = std::span<const DrawList::Batch>;

void DrawShare(const DrawList& list, Batches batches, std::span<const Pixels> pages, const Pixels& target,
               Share share) {
    for (const DrawList::Batch& batch : batches) {
        Box box{0, 0, target.width, target.height};
        if (batch.clip >= 0) {
            const Rect& clip = list.clips[batch.clip];
            box = {PixelPast(clip.x, 0, target.width), PixelPast(clip.y, 0, target.height),
                   PixelPast(clip.Right(), 0, target.width), PixelPast(clip.Top(), 0, target.height)};
        }
        for (size_t first = batch.first; first < batch.first + batch.count; first += 4) {
            DrawQuad({&list.vertices[first], 4}, batch.blend, pages[batch.page], target, box, share);
        }
    }
}

// Divides the rows among as many cores as the size of the target is worth.
void DrawBatches(const DrawList& list, Batches batches, std::span<const Pixels> pages, const Pixels& target) {
    constexpr int pixelsOfCore = 500'000;
    int cores = std::max(target.width * target.height / pixelsOfCore, 1);
    auto draw = [&](int core) { DrawShare(list, batches, pages, target, {core, cores}); };
    std::vector<std::future<void>> others;
    for (int core = 1; core < cores; ++core) others.push_back(std::async(draw, core));
    draw(0);
    for (std::future<void>& other : others) other.get();
}

uint32_t PixelOf(const Color& color) {
    auto byte = [](float channel) { return static_cast<uint32_t>(std::clamp(channel, 0.0f, 1.0f) * 255); };
    return byte(color.a) << 24 | byte(color.r) << 16 | byte(color.g) << 8 | byte(color.b);
}

}

void DrawPixels(const DrawList& list, const Pixels& window, std::span<const Pixels> pages) {
    auto find = [&](int target) -> const Pixels& { return target < 0 ? window : pages[target]; };
    auto clear = [](const Pixels& target, uint32_t pixel) {
        std::fill_n(target.first, static_cast<size_t>(target.width) * target.height, pixel);
    };
    clear(window, OPAQUE);
    for (const auto& [target, color] : list.cleared) clear(find(target), PixelOf(color));
    for (Batches left = list.batches; !left.empty();) {
        int target = left.front().target;
        auto end = std::ranges::find_if(left, [&](const auto& batch) { return batch.target != target; });
        auto count = static_cast<size_t>(end - left.begin());
        DrawBatches(list, left.first(count), pages, find(target));
        left = left.subspan(count);
    }
}
