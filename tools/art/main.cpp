// Draws every picture and letter of the game into texture pages and writes their index.
//
//   art PACKAGES RECIPES CACHE TARGET [--sheet FOLDER]
//
// With --sheet it also draws a contact sheet of each atlas, with the names of its pictures.
#include <fmt/format.h>
#include <malloc.h>

#include <algorithm>
#include <fstream>
#include <set>
#include <stdexcept>
#include <tuple>

#include "tools/art/bake.h"
#include "tools/art/contact_sheet.h"
#include "tools/art/icon_source.h"
#include "tools/art/letters.h"
#include "tools/art/pages.h"
#include "tools/art/parallel.h"
#include "tools/art/recipes.h"

namespace {

// Letters are small and have a thin outline, so they need more detail.
constexpr int pictureDetail = 2, letterDetail = 4;

struct Entry {
    const Shape* shape;
    std::array<Baked, densities.size()> baked;
};

// Writes the index of one density. src/engine/atlas.cpp reads it.
class IndexWriter {
public:
    IndexWriter(const std::filesystem::path& file, const PageSet& pages, size_t density)
        : _out(file), _pages(pages), _density(density) {
        for (size_t i = 0; i < pages.Pages().size(); i++) {
            const Page& page = pages.Pages()[i];
            _out << fmt::format("page {} {} {} {}\n", i, page.file, page.width, page.height);
        }
    }

    void Sprite(size_t number, const Entry& entry) {
        const Shape& shape = *entry.shape;
        if (shape.atlas != _atlas) _out << "atlas " << shape.atlas << '\n';
        _atlas = shape.atlas;
        Zoom(shape.zoom);
        _out << fmt::format("sprite {} {} {:g} {:g} {:g} {:g} {:g} {:g}{}\n", shape.name,
                            Place(number, entry, 0), shape.width, shape.height, shape.left, shape.top,
                            shape.right, shape.bottom, Ink(number, entry, 0));
    }

    void Font(const Letters& font) {
        Zoom(1);
        _out << fmt::format("font {} {:g} {:g} {:g} {:g} {:g}\n", font.font, font.size, font.ascent,
                            font.descent, font.lineHeight, font.inkDrop);
    }

    void Glyph(size_t number, const Entry& entry, const Letters& font, const Letters::Letter& letter) {
        _out << fmt::format("glyph {} {} {:.5g}{}\n", unsigned(letter.code),
                            Place(number, entry, font.ascent), letter.advance,
                            Ink(number, entry, font.ascent));
    }

    void Pair(const Letters::Pair& pair) {
        _out << fmt::format("kern {} {} {:.3g}\n", unsigned(pair.first), unsigned(pair.second), pair.delta);
    }

private:
    // Writes the zoom for the lines that follow, if it has changed.
    void Zoom(double zoom) {
        if (zoom != _zoom) _out << fmt::format("zoom {:g}\n", zoom);
        _zoom = zoom;
    }

    // Returns the place and size of the cutout on its page, and its offset from the corner of the box or from
    // the pen position of the letter.
    std::string Box(int x, int y, const Cutout& cutout, double baseline) const {
        const double units = 1 / (densities[_density].pixelsPerUnit * _zoom);
        return fmt::format("{} {} {} {} {:.5g} {:.5g}", x, y, cutout.pixels.width, cutout.pixels.height,
                           cutout.x * units, cutout.y * units - baseline);
    }
    std::string Place(size_t number, const Entry& entry, double baseline) const {
        const Spot& spot = _pages.Find(number);
        return fmt::format("{} {}", spot.page, Box(spot.x, spot.y, entry.baked[_density].fill, baseline));
    }
    std::string Ink(size_t number, const Entry& entry, double baseline) const {
        const Spot& spot = _pages.Find(number);
        return entry.shape->ink ? " " + Box(spot.inkX, spot.inkY, entry.baked[_density].ink, baseline) : "";
    }

    std::ofstream _out;
    const PageSet& _pages;
    size_t _density;
    std::string _atlas;
    double _zoom = 1;
};

void CheckNames(const ShapeList& shapes) {
    std::set<std::pair<std::string, std::string>> known;
    for (const Shape& shape : shapes)
        if (!known.insert({shape.atlas, shape.name}).second)
            throw std::runtime_error(fmt::format("{} has two pictures called {}", shape.atlas, shape.name));
}

std::vector<Entry> BakeAll(const ShapeList& shapes, const std::vector<Letters>& fonts) {
    std::vector<Entry> entries;
    for (const Shape& shape : shapes) entries.push_back({&shape});
    for (const Letters& font : fonts)
        for (const auto& letter : font.letters) entries.push_back({&letter.shape});
    ForEachParallel(entries.size(), [&](size_t i) {
        entries[i].baked = Bake(*entries[i].shape, i < shapes.size() ? pictureDetail : letterDetail);
    });
    return entries;
}

// Writes the pages before the index, because the index makes the game look for them.
void WriteDensity(size_t density, const std::vector<Entry>& entries, const std::vector<Letters>& fonts,
                  const std::filesystem::path& target) {
    const char* name = densities[density].name;
    PageSet pages;
    for (const Entry& entry : entries)
        pages.Add(entry.shape->page, entry.baked[density].fill.pixels, entry.baked[density].ink.pixels);
    pages.Write(target, name);
    IndexWriter index(target / fmt::format("{}.txt", name), pages, density);
    size_t number = 0;
    for (; !entries[number].shape->atlas.empty(); number++) index.Sprite(number, entries[number]);
    for (const Letters& font : fonts) {
        index.Font(font);
        for (const auto& letter : font.letters) {
            index.Glyph(number, entries[number], font, letter);
            number++;
        }
        for (const auto& pair : font.pairs) index.Pair(pair);
    }
}

void Run(const std::vector<std::string>& arguments) {
    const IconSource icons(arguments[0], arguments[2]);
    ShapeList shapes = ReadRecipes(arguments[1], icons);
    for (Shape& shape : AllShapes(icons)) shapes.push_back(std::move(shape));
    CheckNames(shapes);
    std::sort(shapes.begin(), shapes.end(),
              [](auto& a, auto& b) { return std::tie(a.atlas, a.name) < std::tie(b.atlas, b.name); });
    const std::vector<Letters> fonts = AllLetters(arguments[0]);
    const std::vector<Entry> entries = BakeAll(shapes, fonts);
    std::filesystem::create_directories(arguments[3]);
    ForEachParallel(densities.size(), [&](size_t i) { WriteDensity(i, entries, fonts, arguments[3]); });
    if (arguments.size() == 4) return;
    std::vector<SheetPicture> pictures;
    for (size_t i = 0; i < shapes.size(); i++)
        pictures.push_back({entries[i].shape, &entries[i].baked[0].fill});
    WriteSheets(arguments[5], pictures, fonts.back());
}

}  // namespace

int main(int count, char** values) {
    // Thousands of large pictures are created and destroyed. This keeps their memory, because new memory must
    // be cleared each time.
    mallopt(M_MMAP_THRESHOLD, 1 << 30);
    mallopt(M_TRIM_THRESHOLD, 1 << 30);
    const std::vector<std::string> arguments(values + 1, values + count);
    if (arguments.size() != 4 && (arguments.size() != 6 || arguments[4] != "--sheet")) {
        fmt::print(stderr, "art PACKAGES RECIPES CACHE TARGET [--sheet FOLDER]\n");
        return 2;
    }
    try {
        Run(arguments);
        return 0;
    } catch (const std::exception& error) {
        fmt::print(stderr, "art: {}\n", error.what());
        return 1;
    }
}
