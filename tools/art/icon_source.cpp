#include "tools/art/icon_source.h"

#include <fmt/format.h>
#include <librsvg/rsvg.h>

#include <cmath>
#include <future>
#include <map>
#include <mutex>
#include <stdexcept>

#include "tools/art/looks.h"
#include "tools/art/picture.h"

namespace {

// A full-colour icon's outline, as a share of its size.
constexpr double defaultOutline = 0.026;

void RenderSvg(const std::string& svg, Picture& picture) {
    GError* error = nullptr;
    RsvgHandle* handle =
        rsvg_handle_new_from_data(reinterpret_cast<const guint8*>(svg.data()), svg.size(), &error);
    bool drawn = handle != nullptr;
    if (drawn) {
        const RsvgRectangle viewport{0, 0, double(picture.width), double(picture.height)};
        PaintOn(picture, [&](cairo_t* context) {
            drawn = rsvg_handle_render_document(handle, context, &viewport, &error);
        });
        g_object_unref(handle);
    }
    if (drawn) return;
    const std::string reason = error ? error->message : "unknown";
    g_clear_error(&error);
    throw std::runtime_error("librsvg: " + reason);
}

}  // namespace

struct IconSource::Impl {
    LookMaker looks;
    std::filesystem::path cache;
    std::mutex lock;
    std::map<std::string, std::shared_future<Picture>> pictures;

    Impl(const std::filesystem::path& packages, const std::filesystem::path& cache)
        : looks(packages), cache(cache) {}

    // Draws the icon into a square of `size` pixels, with `margin` more on each side.
    Picture Render(const std::string& recipe, int size, int margin, double outline) {
        const Look look = looks.Compose(recipe);
        const double unit = iconBox / size;
        const std::string svg =
            fmt::format("<svg xmlns='http://www.w3.org/2000/svg' viewBox='{0} {0} {1} {1}'>{2}</svg>",
                        -margin * unit, iconBox + 2 * margin * unit, look.svg);
        // Draws at twice the size and reduces the result: otherwise small gradients and blurs get ragged
        // edges.
        Picture large((size + 2 * margin) * 2, (size + 2 * margin) * 2);
        RenderSvg(svg, large);
        if (look.outline && outline > 0) {
            Picture outlined = Widen(large, outline * 2, 0, inkColour);
            PaintOn(outlined, [&](cairo_t* context) {
                // With ATOP, the faint shadows of some icons end at the outline.
                cairo_set_operator(context, CAIRO_OPERATOR_ATOP);
                PaintPicture(context, large);
            });
            large = std::move(outlined);
        }
        return Reduce(large, 2);
    }

    Picture Make(const std::string& key, const std::string& recipe, int size, int margin, double outline) {
        const std::filesystem::path file = cache / fmt::format("{:016x}", std::hash<std::string>{}(key));
        Picture picture = LoadPicture(file);
        if (picture.width == 0) {
            picture = Render(recipe, size, margin, outline);
            SavePicture(picture, file);
        }
        return picture;
    }

    // Draws each picture once. Other threads that ask for it meanwhile wait.
    const Picture& Find(const std::string& recipe, int size, int margin, double outline) {
        const std::string key = fmt::format("{} {} {:.2f} {}", ICON_LOOKS, size, outline, recipe);
        std::promise<Picture> promise;
        std::shared_future<Picture> picture;
        bool first = false;
        {
            std::lock_guard guard(lock);
            const auto [at, added] = pictures.try_emplace(key);
            if (added) at->second = promise.get_future().share();
            picture = at->second;
            first = added;
        }
        if (first) {
            try {
                promise.set_value(Make(key, recipe, size, margin, outline));
            } catch (...) {
                promise.set_exception(std::current_exception());
            }
        }
        return picture.get();
    }
};

IconSource::IconSource(const std::filesystem::path& packages, const std::filesystem::path& cache)
    : _impl(std::make_unique<Impl>(packages, cache)) {
    std::filesystem::create_directories(cache);
}

IconSource::~IconSource() = default;

void IconSource::DrawIcon(cairo_t* target, std::string_view recipe, double x, double y, double size,
                          double outline) const {
    constexpr std::string_view over = " + ";
    if (const size_t split = recipe.find(over); split != std::string_view::npos) {
        DrawIcon(target, recipe.substr(0, split), x, y, size, outline);
        return DrawIcon(target, recipe.substr(split + over.size()), x, y, size, outline);
    }
    if (const size_t place = recipe.find(" at "); place != std::string_view::npos) {
        double centreX = 0, centreY = 0, part = 0;
        if (sscanf(std::string(recipe.substr(place)).c_str(), " at %lf,%lf size %lf", &centreX, &centreY,
                   &part) != 3)
            throw std::runtime_error(fmt::format("icon \"{}\": a place reads \"at .3,.6 size .5\"", recipe));
        return DrawIcon(target, recipe.substr(0, place), x + (centreX - part / 2) * size,
                        y + (centreY - part / 2) * size, size * part,
                        outline < 0 ? size * defaultOutline : outline);
    }
    const int pixels = std::max(1, int(std::lround(size * PixelsPerUnit(target)))), margin = pixels / 8 + 1;
    const double width = (outline < 0 ? size * defaultOutline : outline) * pixels / size;
    try {
        const Picture& picture = _impl->Find(std::string(recipe), pixels, margin, width);
        cairo_save(target);
        cairo_translate(target, x, y);
        cairo_scale(target, size / pixels, size / pixels);
        cairo_translate(target, -margin, -margin);
        PaintPicture(target, picture);
        cairo_restore(target);
    } catch (const std::exception& error) {
        throw std::runtime_error(fmt::format("icon \"{}\": {}", recipe, error.what()));
    }
}
