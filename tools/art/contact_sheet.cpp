#include "tools/art/contact_sheet.h"

#include <algorithm>
#include <map>
#include <stdexcept>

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

// A picture on the sheet. If it has several names, it appears once, with the first name and their number.
struct Place {
    std::string label;
    const Cutout* cutout;
    int names = 1;
    int x = 0, y = 0, width = 0;
};
struct Point {
    int x, y;
};
constexpr int labelHeight = 40;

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

// Sets the places in rows, each as high as its tallest picture, and returns the size of the sheet.
Point Arrange(std::vector<Place>& places) {
    constexpr int room = 1600;
    int x = 0, y = 0, rowHeight = 0, width = 0;
    for (Place& place : places) {
        place.width = std::max(120, place.cutout->pixels.width + 24);
        if (x > 0 && x + place.width > room) {
            x = 0;
            y += rowHeight;
            rowHeight = 0;
        }
        place.x = x;
        place.y = y;
        x += place.width;
        width = std::max(width, x);
        rowHeight = std::max(rowHeight, place.cutout->pixels.height + labelHeight + 16);
    }
    return {width, y + rowHeight};
}

void WriteSheet(const std::filesystem::path& file, const std::vector<SheetPicture>& pictures,
                const Letters& font) {
    std::vector<Place> places = Distinct(pictures);
    std::sort(places.begin(), places.end(), [](const Place& a, const Place& b) {
        return std::pair(a.cutout->pixels.height / 64, a.label) <
               std::pair(b.cutout->pixels.height / 64, b.label);
    });
    const Point size = Arrange(places);
    Picture sheet(size.x, size.y);
    PaintOn(sheet, [&](cairo_t* target) {
        cairo_set_source_rgb(target, 0.55, 0.6, 0.72);
        cairo_paint(target);
        for (const Place& place : places) {
            const Picture& picture = place.cutout->pixels;
            cairo_save(target);
            cairo_translate(target, place.x + (place.width - picture.width) / 2, place.y + 8);
            if (picture.width > 0) PaintPicture(target, picture);
            cairo_restore(target);
            DrawLabel(target, font, place.label, place.x + 6, place.y + picture.height + 12,
                      place.width - 12);
        }
        const auto status = cairo_surface_write_to_png(cairo_get_target(target), file.c_str());
        if (status != CAIRO_STATUS_SUCCESS)
            throw std::runtime_error(file.string() + ": " + cairo_status_to_string(status));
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
