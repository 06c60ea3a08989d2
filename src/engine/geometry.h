#pragma once
#include "base/value.h"

struct Vector2 {
    float x = 0;
    float y = 0;

    bool operator==(const Vector2&) const = default;
    Vector2 operator+(Vector2 other) const { return {x + other.x, y + other.y}; }
    Vector2 operator-(Vector2 other) const { return {x - other.x, y - other.y}; }
    Vector2 operator*(float factor) const { return {x * factor, y * factor}; }
    Vector2 operator*(Vector2 other) const { return {x * other.x, y * other.y}; }
    Vector2& operator+=(Vector2 other) { return *this = *this + other; }
    float Length() const { return std::sqrt(x * x + y * y); }
    Vector2 Normalized() const {
        float length = Length();
        return length > 0 ? *this * (1 / length) : Vector2();
    }
};
inline float Distance(Vector2 from, Vector2 to) { return (to - from).Length(); }
inline float Lerp(float from, float to, float part) { return from + (to - from) * part; }
inline Vector2 Lerp(Vector2 from, Vector2 to, float part) { return from + (to - from) * part; }

// Axis-aligned; y points up.
struct Rect {
    float x = 0;
    float y = 0;
    float width = 0;
    float height = 0;

    bool operator==(const Rect&) const = default;
    float Right() const { return x + width; }
    float Top() const { return y + height; }
    Vector2 Center() const { return {x + width / 2, y + height / 2}; }
    bool Contains(Vector2 point) const {
        return point.x >= x && point.x <= Right() && point.y >= y && point.y <= Top();
    }
};

// Position, rotation and scale of an object in the tree, as a transformation of points.
struct Placement {
    float xx = 1, xy = 0;  // the x axis
    float yx = 0, yy = 1;  // the y axis
    float x = 0, y = 0;

    static Placement From(Vector2 position, float degrees, Vector2 scale);
    Vector2 Apply(Vector2 point) const {
        return {point.x * xx + point.y * yx + x, point.x * xy + point.y * yy + y};
    }
    Rect Around(const Rect& box) const;  // the smallest upright box that holds the transformed one
    Placement operator*(const Placement& inner) const;
    Placement Inverse() const;  // with scale 0, moves every point to the origin
    Vector2 Scale() const;
    float Degrees() const;
};

struct Color {
    float r = 1, g = 1, b = 1, a = 1;

    bool operator==(const Color&) const = default;
    Color operator*(const Color& other) const { return {r * other.r, g * other.g, b * other.b, a * other.a}; }
    Color WithAlpha(float alpha) const { return {r, g, b, alpha}; }
    // "#RRGGBB" or "#RRGGBBAA"; the # may be missing.
    static std::optional<Color> Parse(std::string_view hex);
};
Color Lerp(const Color& from, const Color& to, float part);

// How templates write these: [x, y], "#FF9A2E".
bool FromValue(const Value& value, Vector2& result);
bool FromValue(const Value& value, Color& result);
Value ToValue(Vector2 vector);
Value ToValue(const Color& color);
