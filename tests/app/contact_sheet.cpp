#include "tests/app/contact_sheet.h"

#include <SDL_image.h>

#include "engine/page_file.h"
#include "engine/text.h"

namespace {

struct Ender {
    void operator()(SDL_Surface* surface) const { SDL_FreeSurface(surface); }
};
using Surface = std::unique_ptr<SDL_Surface, Ender>;

constexpr uint32_t BACKGROUND = 0xff4a3363;
constexpr int WIDTH = 180, HEIGHT = 320, GAP = 12, NAME_HEIGHT = 30, COLUMNS = 10;

Surface MakeSurface(int width, int height) {
    return Surface(SDL_CreateRGBSurfaceWithFormat(0, width, height, 32, SDL_PIXELFORMAT_ARGB8888));
}

// Lays out a name. All names have the same size, and the end of a long one is cut off.
TextLayout FittingName(std::string name) {
    TextFormat format{.font = "body", .size = 15};
    TextLayout text(name, format);
    while (text.Size().x > WIDTH) {
        name.pop_back();
        text = TextLayout(name + "…", format);
    }
    return text;
}

// Draws the name with the letters of the game.
void WriteName(SDL_Surface* sheet, const std::string& name, int x, int y) {
    static std::map<int, Surface> pages;
    TextLayout text = FittingName(name);
    for (const TextLayout::Letter& letter : text.Letters()) {
        const PagePart& part = letter.glyph->fill;
        const Page& page = Single<AssetStorage>().Pages()[part.page];
        Surface& drawn = pages[part.page];
        if (!drawn) {
            drawn = MakeSurface(page.width, page.height);
            PageFile(page).UnpackAll(static_cast<uint32_t*>(drawn->pixels));
        }
        auto onPage = [](float share, int size) {
            return static_cast<int>(std::lround(share * static_cast<float>(size)));
        };
        SDL_Rect from{onPage(part.left, page.width), onPage(part.top, page.height),
                      onPage(part.right - part.left, page.width),
                      onPage(part.bottom - part.top, page.height)};
        auto pixel = [](float units) { return static_cast<int>(std::lround(units)); };
        SDL_Rect to{x + WIDTH / 2 + pixel(letter.pen.x + part.place.x * letter.scale),
                    y + NAME_HEIGHT / 2 - pixel(letter.pen.y + part.place.Top() * letter.scale),
                    pixel(part.place.width * letter.scale), pixel(part.place.height * letter.scale)};
        SDL_BlitScaled(drawn.get(), &from, sheet, &to);
    }
}

}

void DrawContactSheet(const std::vector<SheetPicture>& pictures, const std::string& file) {
    int rows = (static_cast<int>(pictures.size()) + COLUMNS - 1) / COLUMNS;
    Surface sheet = MakeSurface(COLUMNS * (WIDTH + GAP) + GAP, rows * (HEIGHT + NAME_HEIGHT + GAP) + GAP);
    SDL_FillRect(sheet.get(), nullptr, BACKGROUND);
    int place = 0;
    for (const SheetPicture& picture : pictures) {
        Surface drawn(IMG_Load(picture.file.c_str()));
        if (!drawn) continue;
        int x = GAP + place % COLUMNS * (WIDTH + GAP),
            y = GAP + place / COLUMNS * (HEIGHT + NAME_HEIGHT + GAP);
        Surface converted(SDL_ConvertSurfaceFormat(drawn.get(), SDL_PIXELFORMAT_ARGB8888, 0));
        Surface small = MakeSurface(WIDTH, HEIGHT);
        SDL_SoftStretchLinear(converted.get(), nullptr, small.get(), nullptr);
        SDL_Rect to{x, y, WIDTH, HEIGHT};
        SDL_BlitSurface(small.get(), nullptr, sheet.get(), &to);
        WriteName(sheet.get(), picture.name, x, y + HEIGHT);
        ++place;
    }
    if (IMG_SavePNG(sheet.get(), file.c_str()) != 0) throw std::runtime_error(SDL_GetError());
}

void JoinPictures(const std::vector<std::string>& pictures, const std::string& jpegFile) {
    constexpr int quality = 85;
    Surface joined;
    int x = GAP;
    for (const std::string& picture : pictures) {
        Surface drawn(IMG_Load(picture.c_str()));
        if (!drawn) throw std::runtime_error(SDL_GetError());
        if (!joined) {
            int count = static_cast<int>(pictures.size());
            joined = MakeSurface(count * (drawn->w + GAP) + GAP, drawn->h + 2 * GAP);
            SDL_FillRect(joined.get(), nullptr, BACKGROUND);
        }
        SDL_Rect to{x, GAP, drawn->w, drawn->h};
        SDL_BlitSurface(drawn.get(), nullptr, joined.get(), &to);
        x += drawn->w + GAP;
    }
    if (IMG_SaveJPG(joined.get(), jpegFile.c_str(), quality) != 0) throw std::runtime_error(SDL_GetError());
}
