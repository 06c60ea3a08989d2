#include "tools/art/contact_sheet.h"

#include <algorithm>
#include <map>

#include "tools/art/parallel.h"
#include "tools/art/picture.h"

namespace {

void DrawLabel(cairo_t* target, const Letters& font, const std::string& text, double x, double y,
               double width) {
    double length = 0;
    auto find = [&](char code) {
        return std::find_if(font.letters.begin(), font.letters.end(),
                            [&](const auto& letter) { return letter.code == char32_t(code); });
    };
    for (char code : text) length += find(code)->advance;
    const double scale = std::min(0.6, width / length);
    cairo_save(target);
    cairo_translate(target, x, y);
    cairo_scale(target, scale, scale);
    for (char code : text) {
        cairo_save(target);
        find(code)->shape.draw(target);
        cairo_restore(target);
        cairo_translate(target, find(code)->advance, 0);
    }
    cairo_restore(target);
}

// A picture with several names stands there once, with the first of them and their number.
struct Place {
    std::string label;
    const Cutout* cutout;
    int names = 1;
};

std::vector<Place> Distinct(const std::vector<SheetPicture>& pictures) {
    std::vector<Place> places;
    for (const SheetPicture& picture : pictures) {
        const auto known = std::find_if(places.begin(), places.end(), [&](const Place& place) {
            return place.cutout->pixels.width == picture.cutout->pixels.width &&
                   place.cutout->pixels.pixels == picture.cutout->pixels.pixels;
        });
        if (known == places.end())
            places.push_back({picture.shape->name, picture.cutout});
        else
            known->names++;
    }
    for (Place& place : places)
        if (place.names > 1) place.label += " x" + std::to_string(place.names);
    return places;
}

void WriteSheet(const std::filesystem::path& file, const std::vector<SheetPicture>& pictures,
                const Letters& font) {
    const std::vector<Place> places = Distinct(pictures);
    int width = 120, height = 60;
    for (const Place& place : places) {
        width = std::max(width, place.cutout->pixels.width + 24);
        height = std::max(height, place.cutout->pixels.height + 56);
    }
    const int columns = std::clamp(1600 / width, 1, int(places.size()));
    const int rows = int(places.size() + columns - 1) / columns;
    Picture sheet(width * columns, height * rows);
    PaintOn(sheet, [&](cairo_t* target) {
        cairo_set_source_rgb(target, 0.55, 0.6, 0.72);
        cairo_paint(target);
        for (int i = 0; i < int(places.size()); i++) {
            const Picture& picture = places[i].cutout->pixels;
            const int x = width * (i % columns), y = height * (i / columns);
            cairo_save(target);
            cairo_translate(target, x + (width - picture.width) / 2, y + (height - 40 - picture.height) / 2);
            if (picture.width > 0) PaintPicture(target, picture);
            cairo_restore(target);
            DrawLabel(target, font, places[i].label, x + 6, y + height - 34, width - 12);
        }
        cairo_surface_write_to_png(cairo_get_target(target), file.c_str());
    });
}

}  // namespace

void WriteSheets(const std::filesystem::path& folder, const std::vector<SheetPicture>& pictures,
                 const Letters& font) {
    std::filesystem::create_directories(folder);
    std::map<std::string, std::vector<SheetPicture>> atlases;
    for (const SheetPicture& picture : pictures) atlases[picture.shape->atlas].push_back(picture);
    const std::vector<std::pair<std::string, std::vector<SheetPicture>>> list(atlases.begin(), atlases.end());
    ForEachParallel(list.size(),
                    [&](size_t i) { WriteSheet(folder / (list[i].first + ".png"), list[i].second, font); });
}
