#include "engine/geometry.h"

#include <charconv>

namespace {
constexpr float DEGREES = 180 / std::numbers::pi_v<float>;
}

Placement Placement::From(Vector2 position, float degrees, Vector2 scale) {
    float cosine = 1, sine = 0;
    if (degrees != 0) {
        cosine = std::cos(degrees / DEGREES);
        sine = std::sin(degrees / DEGREES);
    }
    return {cosine * scale.x, sine * scale.x, -sine * scale.y, cosine * scale.y, position.x, position.y};
}

Rect Placement::Around(const Rect& box) const {
    Vector2 middle = Apply(box.Center());
    float width = std::abs(box.width * xx) + std::abs(box.height * yx);
    float height = std::abs(box.width * xy) + std::abs(box.height * yy);
    return {middle.x - width / 2, middle.y - height / 2, width, height};
}

Placement Placement::operator*(const Placement& inner) const {
    Vector2 origin = Apply({inner.x, inner.y});
    return {inner.xx * xx + inner.xy * yx,
            inner.xx * xy + inner.xy * yy,
            inner.yx * xx + inner.yy * yx,
            inner.yx * xy + inner.yy * yy,
            origin.x,
            origin.y};
}

Placement Placement::Inverse() const {
    float area = xx * yy - xy * yx;
    if (area == 0) return {0, 0, 0, 0, 0, 0};
    Placement inverse{yy / area, -xy / area, -yx / area, xx / area, 0, 0};
    Vector2 origin = inverse.Apply({x, y});
    inverse.x = -origin.x;
    inverse.y = -origin.y;
    return inverse;
}

Vector2 Placement::Scale() const {
    float height = std::hypot(yx, yy);
    return {std::hypot(xx, xy), xx * yy - xy * yx < 0 ? -height : height};
}

float Placement::Degrees() const { return std::atan2(xy, xx) * DEGREES; }

std::optional<Color> Color::Parse(std::string_view hex) {
    if (hex.starts_with('#')) hex.remove_prefix(1);
    uint32_t bits = 0;
    auto [end, error] = std::from_chars(hex.data(), hex.data() + hex.size(), bits, 16);
    if (error != std::errc() || end != hex.data() + hex.size()) return std::nullopt;
    if (hex.size() == 6) {
        bits = bits << 8 | 0xff;
    } else if (hex.size() != 8) {
        return std::nullopt;
    }
    auto channel = [&](int shift) { return static_cast<float>(bits >> shift & 0xff) / 255; };
    return Color{channel(24), channel(16), channel(8), channel(0)};
}

Color Lerp(const Color& from, const Color& to, float part) {
    return {Lerp(from.r, to.r, part), Lerp(from.g, to.g, part), Lerp(from.b, to.b, part),
            Lerp(from.a, to.a, part)};
}

bool FromValue(const Value& value, Vector2& result) {
    const ValueList* list = value.As<ValueList>();
    return list && list->size() == 2 && (*list)[0].ToNumber(result.x) && (*list)[1].ToNumber(result.y);
}

bool FromValue(const Value& value, Color& result) {
    const std::string* text = value.As<std::string>();
    std::optional<Color> color = text ? Color::Parse(*text) : std::nullopt;
    if (color) result = *color;
    return color.has_value();
}

Value ToValue(Vector2 vector) { return ValueList{vector.x, vector.y}; }

Value ToValue(const Color& color) {
    auto byte = [](float channel) {
        return static_cast<int>(std::lround(std::clamp(channel, 0.0f, 1.0f) * 255));
    };
    return fmt::format("#{:02X}{:02X}{:02X}{:02X}", byte(color.r), byte(color.g), byte(color.b),
                       byte(color.a));
}
