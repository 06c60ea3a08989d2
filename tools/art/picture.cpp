#include "tools/art/picture.h"

#include <unistd.h>
#include <zlib.h>

#include <algorithm>
#include <cmath>
#include <fstream>
#include <limits>

namespace {

constexpr float far = 1e12f;

// One line of the exact distance transform: the lower envelope of the parabolas that stand on each sample.
void SquaredDistances(const float* from, float* to, int count, std::vector<int>& roots,
                      std::vector<float>& edges) {
    int last = 0;
    roots[0] = 0;
    edges[0] = -far;
    edges[1] = far;
    for (int q = 1; q < count; q++) {
        auto meet = [&](int p) {
            return ((from[q] + float(q) * q) - (from[p] + float(p) * p)) / (2.f * (q - p));
        };
        float edge = meet(roots[last]);
        while (last > 0 && edge <= edges[last]) edge = meet(roots[--last]);
        roots[++last] = q;
        edges[last] = edge;
        edges[last + 1] = far;
    }
    for (int q = 0, at = 0; q < count; q++) {
        while (edges[at + 1] < q) at++;
        to[q] = float(q - roots[at]) * (q - roots[at]) + from[roots[at]];
    }
}

// Returns the squared distance of each pixel to the silhouette.
std::vector<float> DistanceField(const Picture& picture) {
    const int width = picture.width, height = picture.height, longer = std::max(width, height);
    std::vector<float> field(picture.pixels.size()), line(longer), result(longer), edges(longer + 1);
    std::vector<int> roots(longer);
    for (int x = 0; x < width; x++) {
        for (int y = 0; y < height; y++) line[y] = picture.Row(y)[x] >> 24 >= 128 ? 0 : far / 4;
        SquaredDistances(line.data(), result.data(), height, roots, edges);
        for (int y = 0; y < height; y++) field[size_t(y) * width + x] = result[y];
    }
    for (int y = 0; y < height; y++) {
        float* row = field.data() + size_t(y) * width;
        std::copy_n(row, width, line.data());
        SquaredDistances(line.data(), row, width, roots, edges);
    }
    return field;
}

uint32_t Faded(uint32_t colour, uint32_t alpha) {
    uint32_t result = 0;
    for (int shift = 0; shift < 32; shift += 8)
        result |= ((colour >> shift & 255) * alpha + 127) / 255 << shift;
    return result;
}

}  // namespace

void PaintOn(Picture& picture, const std::function<void(cairo_t*)>& draw) {
    cairo_surface_t* surface = cairo_image_surface_create_for_data(
        reinterpret_cast<unsigned char*>(picture.pixels.data()), CAIRO_FORMAT_ARGB32, picture.width,
        picture.height, picture.width * 4);
    cairo_t* context = cairo_create(surface);
    draw(context);
    cairo_destroy(context);
    cairo_surface_finish(surface);
    cairo_surface_destroy(surface);
}

double PixelsPerUnit(cairo_t* target) {
    cairo_matrix_t matrix;
    cairo_get_matrix(target, &matrix);
    return std::sqrt(std::abs(matrix.xx * matrix.yy - matrix.xy * matrix.yx));
}

void PaintPicture(cairo_t* target, const Picture& picture) {
    // Cairo asks for a writable pointer, but only reads a source.
    auto* data = reinterpret_cast<unsigned char*>(const_cast<uint32_t*>(picture.pixels.data()));
    cairo_surface_t* surface = cairo_image_surface_create_for_data(data, CAIRO_FORMAT_ARGB32, picture.width,
                                                                   picture.height, picture.width * 4);
    cairo_set_source_surface(target, surface, 0, 0);
    cairo_pattern_set_filter(cairo_get_source(target), CAIRO_FILTER_GOOD);
    cairo_paint(target);
    cairo_set_source_rgb(target, 0, 0, 0);
    cairo_surface_finish(surface);
    cairo_surface_destroy(surface);
}

Picture Reduce(const Picture& picture, int factor) {
    // Adds two colour channels at a time, one in each half of a word. Sums of up to 256 pixels fit.
    constexpr uint32_t pair = 0x00FF00FF;
    Picture result(picture.width / factor, picture.height / factor);
    const uint32_t area = factor * factor, half = area / 2;
    for (int y = 0; y < result.height; y++) {
        uint32_t* to = result.Row(y);
        for (int x = 0; x < result.width; x++) {
            uint32_t even = 0, odd = 0;
            for (int v = 0; v < factor; v++) {
                const uint32_t* row = picture.Row(y * factor + v) + x * factor;
                for (int u = 0; u < factor; u++) {
                    even += row[u] & pair;
                    odd += row[u] >> 8 & pair;
                }
            }
            auto mean = [&](uint32_t sum) { return (sum + half) / area; };
            to[x] = mean(even & 0xFFFF) | mean(odd & 0xFFFF) << 8 | mean(even >> 16) << 16 |
                    mean(odd >> 16) << 24;
        }
    }
    return result;
}

Picture Widen(const Picture& picture, double radius, double drop, uint32_t colour) {
    const int lower = int(std::lround(drop)), reach = int(std::ceil(radius)) + 1;
    // Most pictures have wide empty margins, and distances are slow to calculate.
    const PixelBox seen = VisibleBox(picture);
    const int left = std::max(seen.x - reach, 0), top = std::max(seen.y - reach, 0);
    const int right = std::min(seen.x + seen.width + reach, picture.width);
    const int bottom = std::min(seen.y + seen.height + reach + lower, picture.height);
    const int width = right - left;
    const std::vector<float> field = DistanceField(Cut(picture, {left, top, width, bottom - top}));
    Picture result(picture.width, picture.height);
    for (int y = top; y < bottom; y++) {
        const float* row = field.data() + size_t(y - top) * width;
        const float* above = y - top >= lower ? row - size_t(lower) * width : row;
        for (int x = 0; x < width; x++) {
            const double inside = radius + 0.5 - std::sqrt(std::min(row[x], above[x]));
            if (inside > 0) result.Row(y)[left + x] = Faded(colour, uint32_t(std::min(inside, 1.0) * 255));
        }
    }
    return result;
}

PixelBox VisibleBox(const Picture& picture) {
    int left = picture.width, top = picture.height, right = 0, bottom = 0;
    for (int y = 0; y < picture.height; y++) {
        const uint32_t* row = picture.Row(y);
        for (int x = 0; x < picture.width; x++) {
            if (row[x] >> 24 == 0) continue;
            left = std::min(left, x);
            right = std::max(right, x + 1);
            top = std::min(top, y);
            bottom = y + 1;
        }
    }
    return right == 0 ? PixelBox{} : PixelBox{left, top, right - left, bottom - top};
}

Picture Cut(const Picture& picture, const PixelBox& box) {
    Picture result(box.width, box.height);
    for (int y = 0; y < box.height; y++)
        std::copy_n(picture.Row(box.y + y) + box.x, box.width, result.Row(y));
    return result;
}

void SavePicture(const Picture& picture, const std::filesystem::path& file) {
    uLongf size = compressBound(picture.pixels.size() * 4);
    std::vector<char> packed(size);
    compress2(reinterpret_cast<Bytef*>(packed.data()), &size,
              reinterpret_cast<const Bytef*>(picture.pixels.data()), picture.pixels.size() * 4, 1);
    // Writes to another name and renames the file, so that a second run never reads half a picture.
    const std::filesystem::path draft = file.string() + "." + std::to_string(getpid());
    {
        std::ofstream out(draft, std::ios::binary);
        out.write(reinterpret_cast<const char*>(&picture.width), sizeof picture.width);
        out.write(reinterpret_cast<const char*>(&picture.height), sizeof picture.height);
        out.write(packed.data(), std::streamsize(size));
    }
    std::filesystem::rename(draft, file);
}

Picture LoadPicture(const std::filesystem::path& file) {
    std::ifstream in(file, std::ios::binary);
    int width = 0, height = 0;
    in.read(reinterpret_cast<char*>(&width), sizeof width);
    in.read(reinterpret_cast<char*>(&height), sizeof height);
    if (!in || width <= 0 || height <= 0 || width > 16384 || height > 16384) return {};
    const std::string packed((std::istreambuf_iterator<char>(in)), {});
    Picture picture(width, height);
    uLongf size = picture.pixels.size() * 4;
    const int error = uncompress(reinterpret_cast<Bytef*>(picture.pixels.data()), &size,
                                 reinterpret_cast<const Bytef*>(packed.data()), packed.size());
    return error == Z_OK && size == picture.pixels.size() * 4 ? picture : Picture{};
}
