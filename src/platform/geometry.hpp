#pragma once
// Points, sizes and transforms. The origin is at the lower left, y grows upwards, angles turn clockwise.
#include <algorithm>
#include <cstdint>
#include <optional>
#include <string_view>

struct Point {
    float x{}, y{};
    bool operator==(const Point&) const = default;
};
inline Point operator+(Point a, Point b) { return {a.x + b.x, a.y + b.y}; }
inline Point operator-(Point a, Point b) { return {a.x - b.x, a.y - b.y}; }
inline Point operator*(Point a, float by) { return {a.x * by, a.y * by}; }
float distance(Point a, Point b);

struct Size {
    float width{}, height{};
    bool operator==(const Size&) const = default;
};

struct Rect {
    float x{}, y{}, width{}, height{};
    bool operator==(const Rect&) const = default;
    bool contains(Point p) const { return p.x >= x && p.x <= x + width && p.y >= y && p.y <= y + height; }
    bool meets(const Rect& o) const {
        return x < o.x + o.width && o.x < x + width && y < o.y + o.height && o.y < y + height;
    }
    Point centre() const { return {x + width / 2, y + height / 2}; }
    Rect common(const Rect& o) const;
};

struct Color {
    std::uint8_t r{255}, g{255}, b{255};
    bool operator==(const Color&) const = default;
};
std::optional<Color> parseColor(std::string_view color);  // "ffd24a", with or without "#", or a tone of the theme

// x' = a x + c y + x0, y' = b x + d y + y0
struct Transform {
    float a{1}, b{}, c{}, d{1}, x{}, y{};
    bool operator==(const Transform&) const = default;
    Point apply(Point p) const { return {a * p.x + c * p.y + x, b * p.x + d * p.y + y}; }
    Rect apply(const Rect& rect) const;  // the upright rectangle around the result
    Transform inverse() const;
    float area() const { return a * d - b * c; }  // of the unit square; 0: nothing can be seen or touched
    bool upright() const { return b == 0 && c == 0; }
};
Transform operator*(const Transform& outer, const Transform& inner);
