#include "tools/art/letters.h"

#include <fmt/format.h>
#include <hb.h>

#include <algorithm>
#include <cctype>
#include <cmath>
#include <memory>
#include <stdexcept>

namespace {

struct FontFile {
    const char *name, *path;
    bool ink;
    std::vector<double> sizes;
};

const FontFile fontFiles[] = {
    {"title", "@expo-google-fonts/paytone-one/400Regular/PaytoneOne_400Regular.ttf", true, {30, 48, 88}},
    {"body", "@expo-google-fonts/baloo-2/700Bold/Baloo2_700Bold.ttf", false, {30, 46}},
};

// ASCII, Latin-1, Latin Extended-A, and the signs that texts and numbers use.
std::vector<char32_t> Alphabet() {
    std::vector<char32_t> codes;
    for (char32_t code = 0x20; code < 0x7F; code++) codes.push_back(code);
    for (char32_t code = 0xA0; code < 0x180; code++) codes.push_back(code);
    for (char32_t code : U"–—‘’“”…•∞€™←→✓")
        if (code) codes.push_back(code);
    return codes;
}

// Returns whether the letter lies on the page of the buttons, which is nearly always loaded. Other letters
// are loaded when a text needs them.
bool IsCommon(char32_t code) {
    return (code < 0x7F && std::isalnum(int(code))) ||
           std::u32string_view(U" !\"$%&'()*+,-./:;<=>?_€×·–—’“”…•→✓¡¿ÁÉÍÑÓÚÜáéíñóúü").find(code) !=
               std::u32string_view::npos;
}

struct FontDeleter {
    void operator()(hb_font_t* font) const { hb_font_destroy(font); }
};
using Font = std::shared_ptr<hb_font_t>;

Font OpenFont(const std::filesystem::path& file) {
    hb_blob_t* blob = hb_blob_create_from_file_or_fail(file.c_str());
    if (!blob) throw std::runtime_error("cannot read " + file.string());
    hb_face_t* face = hb_face_create(blob, 0);
    Font font(hb_font_create(face), FontDeleter());
    hb_face_destroy(face);
    hb_blob_destroy(blob);
    return font;
}

cairo_t* To(void* data) { return static_cast<cairo_t*>(data); }

// HarfBuzz hands out an outline piece by piece. These functions add the pieces to a cairo path. Quadratic
// curves arrive as cubic ones.
hb_draw_funcs_t* PathPieces() {
    static hb_draw_funcs_t* const pieces = [] {
        auto* funcs = hb_draw_funcs_create();
        hb_draw_funcs_set_move_to_func(
            funcs, [](auto*, void* data, auto*, float x, float y, void*) { cairo_move_to(To(data), x, y); },
            nullptr, nullptr);
        hb_draw_funcs_set_line_to_func(
            funcs, [](auto*, void* data, auto*, float x, float y, void*) { cairo_line_to(To(data), x, y); },
            nullptr, nullptr);
        hb_draw_funcs_set_cubic_to_func(
            funcs,
            [](auto*, void* data, auto*, float ax, float ay, float bx, float by, float x, float y, void*) {
                cairo_curve_to(To(data), ax, ay, bx, by, x, y);
            },
            nullptr, nullptr);
        hb_draw_funcs_set_close_path_func(
            funcs, [](auto*, void* data, auto*, void*) { cairo_close_path(To(data)); }, nullptr, nullptr);
        hb_draw_funcs_make_immutable(funcs);
        return funcs;
    }();
    return pieces;
}

// Draws signs that a font does not have.
void DrawMissing(cairo_t* target, char32_t code, double size) {
    cairo_set_line_width(target, size * 0.13);
    cairo_set_line_join(target, CAIRO_LINE_JOIN_ROUND);
    cairo_set_line_cap(target, CAIRO_LINE_CAP_ROUND);
    auto point = [&](double x, double y) { cairo_line_to(target, x * size, -y * size); };
    switch (code) {
        case U'∞':
            for (double t = 0; t < 2 * M_PI; t += 0.05)
                point(0.45 + 0.34 * std::cos(t), 0.34 + 0.17 * std::sin(2 * t));
            cairo_close_path(target);
            break;
        case U'←':
        case U'→': {
            const double tip = code == U'→' ? 0.74 : 0.12, tail = 0.86 - tip, wing = tip + (tail - tip) * 0.4;
            point(tail, 0.34), point(tip, 0.34);
            cairo_new_sub_path(target);
            point(wing, 0.57), point(tip, 0.34), point(wing, 0.11);
            break;
        }
        case U'✓': point(0.12, 0.34), point(0.33, 0.12), point(0.74, 0.6); break;
        default: break;
    }
    cairo_stroke(target);
}

bool CanDraw(char32_t code) { return std::u32string_view(U"∞←→✓").find(code) != std::u32string_view::npos; }

Letters::Letter MakeLetter(const Font& font, const FontFile& file, const Letters& letters, char32_t code,
                           hb_codepoint_t glyph) {
    const double size = letters.size, ascent = letters.ascent;
    const double units = hb_face_get_upem(hb_font_get_face(font.get()));
    double advance = glyph ? hb_font_get_glyph_h_advance(font.get(), glyph) * size / units : 0.86 * size;
    // Otherwise the outlines of two words would fill the gap between them.
    if (code == U' ' && file.ink) advance += size * 0.09;
    Shape shape;
    shape.page = IsCommon(code) ? "ui" : "letters";
    shape.width = std::ceil(advance);
    shape.height = std::ceil(ascent + letters.descent);
    shape.overflow = size / 4;
    shape.ink = file.ink;
    shape.inkWidth = std::max(2.0, size / 9);
    shape.inkDrop = letters.inkDrop;
    shape.draw = [=](cairo_t* target) {
        cairo_set_source_rgb(target, 1, 1, 1);
        cairo_translate(target, 0, ascent);
        if (!glyph) return DrawMissing(target, code, size);
        cairo_scale(target, size / units, -size / units);
        hb_font_get_glyph_shape(font.get(), glyph, PathPieces(), target);
        cairo_fill(target);
    };
    return {code, advance, std::move(shape)};
}

// Returns the kerning of the letters that most texts use, for a size of 1. HarfBuzz shapes each pair: the
// kerning is the change in the advance of the first letter.
std::vector<Letters::Pair> FindPairs(const Font& font) {
    constexpr char32_t lastCode = 0xFF;
    constexpr double visible = 0.02;
    const double units = hb_face_get_upem(hb_font_get_face(font.get()));
    std::vector<Letters::Pair> pairs;
    hb_buffer_t* buffer = hb_buffer_create();
    const hb_feature_t features[] = {{HB_TAG('l', 'i', 'g', 'a'), 0, 0, ~0u},
                                     {HB_TAG('c', 'a', 'l', 't'), 0, 0, ~0u}};
    for (char32_t first : Alphabet()) {
        hb_codepoint_t glyph = 0;
        if (first > lastCode || !hb_font_get_nominal_glyph(font.get(), first, &glyph)) continue;
        const int advance = hb_font_get_glyph_h_advance(font.get(), glyph);
        for (char32_t second : Alphabet()) {
            if (second > lastCode) continue;
            const uint32_t text[] = {first, second};
            hb_buffer_clear_contents(buffer);
            hb_buffer_add_utf32(buffer, text, 2, 0, 2);
            hb_buffer_set_direction(buffer, HB_DIRECTION_LTR);
            hb_buffer_set_script(buffer, HB_SCRIPT_LATIN);
            hb_shape(font.get(), buffer, features, std::size(features));
            unsigned count = 0;
            const auto* places = hb_buffer_get_glyph_positions(buffer, &count);
            const double delta = count == 2 ? (places[0].x_advance - advance) / units : 0;
            if (std::abs(delta) >= visible) pairs.push_back({first, second, delta});
        }
    }
    hb_buffer_destroy(buffer);
    return pairs;
}

}  // namespace

std::vector<Letters> AllLetters(const std::filesystem::path& packages) {
    std::vector<Letters> all;
    for (const FontFile& file : fontFiles) {
        const Font font = OpenFont(packages / file.path);
        const double units = hb_face_get_upem(hb_font_get_face(font.get()));
        hb_font_extents_t extents;
        hb_font_get_h_extents(font.get(), &extents);
        const std::vector<Letters::Pair> pairs = FindPairs(font);
        for (double size : file.sizes) {
            Letters letters{file.name, size};
            letters.ascent = extents.ascender * size / units;
            letters.descent = -extents.descender * size / units;
            letters.lineHeight = letters.ascent + letters.descent + extents.line_gap * size / units;
            letters.inkDrop = file.ink ? 0.7 * std::max(2.0, size / 9) : 0;
            for (char32_t code : Alphabet()) {
                hb_codepoint_t glyph = 0;
                if (hb_font_get_nominal_glyph(font.get(), code, &glyph) || CanDraw(code))
                    letters.letters.push_back(MakeLetter(font, file, letters, code, glyph));
            }
            for (const auto& pair : pairs)
                letters.pairs.push_back({pair.first, pair.second, pair.delta * size});
            all.push_back(std::move(letters));
        }
    }
    return all;
}

std::string TextAsSvg(const std::filesystem::path& packages, std::string_view text) {
    const Font font = OpenFont(packages / fontFiles[0].path);
    cairo_surface_t* surface = cairo_recording_surface_create(CAIRO_CONTENT_ALPHA, nullptr);
    cairo_t* context = cairo_create(surface);
    for (char letter : text) {
        hb_codepoint_t glyph = 0;
        hb_font_get_nominal_glyph(font.get(), hb_codepoint_t(letter), &glyph);
        hb_font_get_glyph_shape(font.get(), glyph, PathPieces(), context);
        cairo_translate(context, hb_font_get_glyph_h_advance(font.get(), glyph), 0);
    }
    cairo_identity_matrix(context);
    double left, top, right, bottom;
    cairo_path_extents(context, &left, &top, &right, &bottom);
    // Long words get taller letters, because they would look thin beside short words.
    constexpr double box = 512, filled = 480, tallest = 1.4;
    const double scaleX = filled / std::max(right - left, bottom - top);
    const double scaleY = std::min(filled / (bottom - top), scaleX * tallest);
    std::string steps;
    cairo_path_t* path = cairo_copy_path(context);
    for (int i = 0; i < path->num_data; i += path->data[i].header.length) {
        const cairo_path_data_t* piece = path->data + i;
        steps += "MLCZ"[piece->header.type];
        // In the font, y points up.
        for (int point = 1; point < piece->header.length; point++)
            steps +=
                fmt::format("{:.1f} {:.1f} ", box / 2 + (piece[point].point.x - (left + right) / 2) * scaleX,
                            box / 2 - (piece[point].point.y - (top + bottom) / 2) * scaleY);
    }
    cairo_path_destroy(path);
    cairo_destroy(context);
    cairo_surface_destroy(surface);
    return fmt::format("<path fill='currentColor' d='{}'/>", steps);
}
