#include "tools/art/pages.h"

#include <zstd.h>

#include <algorithm>
#include <fstream>
#include <map>
#include <stdexcept>
#include <string_view>
#include <tuple>

#include "tools/art/parallel.h"

namespace {

constexpr int largestPage = 2048;  // its width
constexpr int tallestPage = 4096;
// Pixels around each picture that repeat its edge. Without them, neighbouring pictures would shine in, in
// smaller copies, too.
constexpr int apron = 2;

// Remembers how far a page is filled. A new picture goes where its lower edge is nearest to the top.
class Skyline {
public:
    explicit Skyline(int width) : _width(width), _steps{{0, 0}} {}

    // Finds room for the picture and its apron, and sets `x` and `y` to the corner of the picture itself.
    // Returns false if there is no room.
    bool Place(const Picture& picture, int& x, int& y) {
        if (picture.width == 0) return true;
        const int width = picture.width + 2 * apron, height = picture.height + 2 * apron;
        int best = tallestPage + 1;
        size_t bestStep = 0;
        for (size_t i = 0; i < _steps.size(); i++) {
            const int top = Rest(i, width);
            if (top < 0 || top + height > tallestPage || top + height >= best) continue;
            best = top + height;
            bestStep = i;
        }
        if (best > tallestPage) return false;
        x = _steps[bestStep].x + apron;
        y = best - height + apron;
        Raise(bestStep, width, best);
        return true;
    }

    int Bottom() const {
        return std::max_element(_steps.begin(), _steps.end(), [](auto& a, auto& b) { return a.y < b.y; })->y;
    }

private:
    struct Step {
        int x, y;
    };

    // Returns where a picture that starts at this step would lie, or -1 if it is too wide.
    int Rest(size_t i, int width) const {
        const int end = _steps[i].x + width;
        if (end > _width) return -1;
        int top = 0;
        for (; i < _steps.size() && _steps[i].x < end; i++) top = std::max(top, _steps[i].y);
        return top;
    }

    void Raise(size_t i, int width, int height) {
        const int start = _steps[i].x, end = start + width;
        size_t last = i;
        while (last + 1 < _steps.size() && _steps[last + 1].x <= end) last++;
        const int behind = _steps[last].y;
        const bool exact = _steps[last].x == end;
        _steps.erase(_steps.begin() + long(i), _steps.begin() + long(last) + (exact ? 0 : 1));
        if (!exact && end < _width) _steps.insert(_steps.begin() + long(i), {end, behind});
        _steps.insert(_steps.begin() + long(i), {start, height});
    }

    int _width;
    std::vector<Step> _steps;
};

uint32_t Straight(uint32_t pixel) {
    const uint32_t alpha = pixel >> 24;
    if (alpha == 0 || alpha == 255) return pixel;
    uint32_t result = alpha << 24;
    for (int shift = 0; shift < 24; shift += 8)
        result |= std::min(255u, ((pixel >> shift & 255) * 255 + alpha / 2) / alpha) << shift;
    return result;
}

// Gives clear and faint pixels the colour of their stronger neighbours. Their own colour is lost in rounding,
// and linear filtering would show it as seams.
void SpreadColours(Picture& picture) {
    constexpr uint32_t faint = 64;
    for (int pass = 0; pass < 2; pass++) {
        const Picture before = picture;
        for (int y = 0; y < picture.height; y++) {
            for (int x = 0; x < picture.width; x++) {
                const uint32_t alpha = before.Row(y)[x] >> 24;
                if (alpha >= faint) continue;
                uint32_t sums[3] = {}, weights = 0;
                for (int v = std::max(y - 1, 0); v <= std::min(y + 1, picture.height - 1); v++) {
                    for (int u = std::max(x - 1, 0); u <= std::min(x + 1, picture.width - 1); u++) {
                        const uint32_t near = before.Row(v)[u], weight = near == 0 ? 0 : (near >> 24) + 1;
                        weights += weight;
                        for (int channel = 0; channel < 3; channel++)
                            sums[channel] += (near >> channel * 8 & 255) * weight;
                    }
                }
                if (weights == 0) continue;
                uint32_t pixel = alpha << 24;
                for (int channel = 0; channel < 3; channel++) pixel |= sums[channel] / weights << channel * 8;
                picture.Row(y)[x] = pixel;
            }
        }
    }
}

// Copies the picture and its apron to the page, with straight alpha.
void Paste(const Picture& picture, Picture& page, int left, int top) {
    Picture result(picture.width + 2 * apron, picture.height + 2 * apron);
    for (int y = 0; y < result.height; y++) {
        const uint32_t* row = picture.Row(std::clamp(y - apron, 0, picture.height - 1));
        for (int x = 0; x < result.width; x++)
            result.Row(y)[x] = Straight(row[std::clamp(x - apron, 0, picture.width - 1)]);
    }
    SpreadColours(result);
    for (int y = 0; y < result.height; y++)
        std::copy_n(result.Row(y), result.width, page.Row(top - apron + y) + left - apron);
}

// Writes the page in strips from top to bottom, each compressed on its own, so that the game can unpack only
// what it shows. Their compressed sizes come first. src/engine/page_file.cpp reads this.
void WriteStrips(const Picture& picture, const std::filesystem::path& file) {
    constexpr int rows = 256, level = 12;
    std::vector<uint32_t> sizes;
    std::vector<char> packed;
    for (int top = 0; top < picture.height; top += rows) {
        const size_t bytes = size_t(picture.width) * std::min(rows, picture.height - top) * 4;
        const size_t start = packed.size();
        packed.resize(start + ZSTD_compressBound(bytes));
        const size_t size =
            ZSTD_compress(&packed[start], packed.size() - start, picture.Row(top), bytes, level);
        if (ZSTD_isError(size)) throw std::runtime_error("cannot pack " + file.string());
        packed.resize(start + size);
        sizes.push_back(uint32_t(size));
    }
    std::ofstream out(file, std::ios::binary);
    out.write(reinterpret_cast<const char*>(sizes.data()), std::streamsize(sizes.size() * sizeof(uint32_t)));
    out.write(packed.data(), std::streamsize(packed.size()));
    if (!out.flush()) throw std::runtime_error("cannot write " + file.string());
}

}  // namespace

size_t PageSet::Add(const std::string& family, const Picture& picture, const Picture& ink) {
    _entries.push_back({family, &picture, &ink, _entries.size(), {}});
    return _entries.size() - 1;
}

void PageSet::Write(const std::filesystem::path& folder, const std::string& prefix) {
    std::map<std::string, std::vector<size_t>> families;
    std::map<std::tuple<std::string_view, int, std::string_view, std::string_view>, size_t> known;
    auto bytes = [](const Picture& picture) {
        return std::string_view(reinterpret_cast<const char*>(picture.pixels.data()),
                                picture.pixels.size() * 4);
    };
    for (size_t i = 0; i < _entries.size(); i++) {
        Entry& entry = _entries[i];
        if (entry.picture->width == 0) continue;
        const auto [twin, isNew] = known.try_emplace(
            {entry.family, entry.picture->width, bytes(*entry.picture), bytes(*entry.ink)}, i);
        entry.twin = twin->second;
        if (isNew) families[entry.family].push_back(i);
    }
    for (auto& [family, numbers] : families) {
        const int first = int(_pages.size());
        Place(family, std::move(numbers), prefix);
        // A space has no pixels, but must not make the game load another page.
        for (Entry& entry : _entries)
            if (entry.picture->width == 0 && entry.family == family) entry.spot.page = first;
    }
    ForEachParallel(_pages.size(), [&](size_t page) { WritePage(folder, int(page)); });
    for (const auto& old : std::filesystem::directory_iterator(folder)) {
        const std::string name = old.path().filename();
        const bool current =
            std::any_of(_pages.begin(), _pages.end(), [&](const Page& page) { return page.file == name; });
        if (!current && name.find("_" + prefix + "_") != std::string::npos)
            std::filesystem::remove(old.path());
    }
}

PageSet::Packing PageSet::Pack(const std::vector<size_t>& numbers, int width) const {
    Skyline skyline(width);
    Packing packing{width};
    for (size_t number : numbers) {
        const Entry& entry = _entries[number];
        Spot spot{int(_pages.size())};
        const Skyline before = skyline;
        if (skyline.Place(*entry.picture, spot.x, spot.y) &&
            skyline.Place(*entry.ink, spot.inkX, spot.inkY)) {
            packing.spots.emplace_back(number, spot);
        } else {
            skyline = before;
            packing.left.push_back(number);
        }
    }
    packing.height = skyline.Bottom();
    return packing;
}

void PageSet::Place(const std::string& family, std::vector<size_t> numbers, const std::string& prefix) {
    std::sort(numbers.begin(), numbers.end(), [&](size_t a, size_t b) {
        return std::pair(-_entries[a].picture->height, a) < std::pair(-_entries[b].picture->height, b);
    });
    for (int count = 0; !numbers.empty(); count++) {
        // Chooses the smallest page that takes everything. If there is none, fills a whole page and goes on
        // with the next.
        Packing best = Pack(numbers, largestPage);
        for (int width = largestPage - 64; best.left.empty() && width > 0; width -= 64) {
            Packing packing = Pack(numbers, width);
            if (!packing.left.empty()) break;
            if (packing.width * packing.height < best.width * best.height) best = std::move(packing);
        }
        if (best.spots.empty()) throw std::runtime_error(family + " holds a picture larger than a page");
        for (const auto& [number, spot] : best.spots) _entries[number].spot = spot;
        _pages.push_back(
            {family + "_" + prefix + "_" + std::to_string(count) + ".page", best.width, best.height});
        numbers = std::move(best.left);
    }
}

void PageSet::WritePage(const std::filesystem::path& folder, int page) const {
    Picture picture(_pages[page].width, _pages[page].height);
    for (size_t i = 0; i < _entries.size(); i++) {
        const Entry& entry = _entries[i];
        if (entry.picture->width == 0 || entry.twin != i || entry.spot.page != page) continue;
        Paste(*entry.picture, picture, entry.spot.x, entry.spot.y);
        if (entry.ink->width > 0) Paste(*entry.ink, picture, entry.spot.inkX, entry.spot.inkY);
    }
    WriteStrips(picture, folder / _pages[page].file);
}
