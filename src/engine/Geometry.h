#pragma once

#include <cmath>
#include <cstdint>

// Points: 800 x 480 to a screen, origin bottom left, y up.
struct Vec2 {
    float x = 0, y = 0;

    Vec2 operator+(Vec2 other) const { return {x + other.x, y + other.y}; }
    Vec2 operator-(Vec2 other) const { return {x - other.x, y - other.y}; }
    Vec2 operator*(float factor) const { return {x * factor, y * factor}; }
    Vec2 operator*(Vec2 other) const { return {x * other.x, y * other.y}; }
    bool operator==(const Vec2 &) const = default;
    float length() const { return std::hypot(x, y); }
};

struct Size {
    float width = 0, height = 0;
    bool operator==(const Size &) const = default;
};

struct Rect {
    float x = 0, y = 0, width = 0, height = 0;

    bool contains(Vec2 point) const {
        return point.x >= x && point.y >= y && point.x < x + width && point.y < y + height;
    }
    bool touches(const Rect &other) const {
        return x < other.x + other.width && other.x < x + width && y < other.y + other.height &&
               other.y < y + height;
    }
    bool operator==(const Rect &) const = default;
};

struct Color {
    uint8_t red = 255, green = 255, blue = 255;
    bool operator==(const Color &) const = default;
};

// Moves, turns and stretches: (x, y) becomes (a x + c y + tx, b x + d y + ty).
struct Affine {
    float a = 1, b = 0, c = 0, d = 1, tx = 0, ty = 0;

    Vec2 apply(Vec2 point) const { return {a * point.x + c * point.y + tx, b * point.x + d * point.y + ty}; }

    // First `inner`, then this one.
    Affine operator*(const Affine &inner) const {
        return {a * inner.a + c * inner.b,        b * inner.a + d * inner.b,
                a * inner.c + c * inner.d,        b * inner.c + d * inner.d,
                a * inner.tx + c * inner.ty + tx, b * inner.tx + d * inner.ty + ty};
    }

    // Only for one that has an area.
    Affine inverse() const {
        const float area = a * d - b * c;
        return {d / area, -b / area, -c / area, a / area, (c * ty - d * tx) / area, (b * tx - a * ty) / area};
    }
    bool flat() const { return std::abs(a * d - b * c) < 1e-9f; }
};

// The upright box around an area of that size.
inline Rect boundsOf(Size size, const Affine &place) {
    const float width = std::abs(place.a) * size.width + std::abs(place.c) * size.height;
    const float height = std::abs(place.b) * size.width + std::abs(place.d) * size.height;
    const Vec2 middle = place.apply({size.width / 2, size.height / 2});
    return {middle.x - width / 2, middle.y - height / 2, width, height};
}
