#pragma once
#include <cstdint>

// Positions are in units of the reference screen, 1080 wide and 1920 high; y grows upwards, angles turn
// counter-clockwise, in degrees.
struct Vec2 {
    float x = 0, y = 0;
    bool operator==(const Vec2&) const = default;
    Vec2 operator+(Vec2 o) const { return {x + o.x, y + o.y}; }
    Vec2 operator-(Vec2 o) const { return {x - o.x, y - o.y}; }
    Vec2 operator*(float k) const { return {x * k, y * k}; }
};

struct Vec3 {
    float x = 0, y = 0, z = 0;
    Vec3() = default;
    Vec3(float x, float y, float z) : x(x), y(y), z(z) {}
    Vec3(Vec2 v) : x(v.x), y(v.y) {}
    Vec2 xy() const { return {x, y}; }
    bool operator==(const Vec3&) const = default;
    Vec3 operator+(Vec3 o) const { return {x + o.x, y + o.y, z + o.z}; }
    Vec3 operator-(Vec3 o) const { return {x - o.x, y - o.y, z - o.z}; }
    Vec3 operator*(float k) const { return {x * k, y * k, z * k}; }
};

struct Colour {
    std::uint8_t r = 255, g = 255, b = 255, a = 255;
    bool operator==(const Colour&) const = default;
    // From parts between 0 and 1.
    static Colour of(float r, float g, float b, float a = 1);
    Colour faded(float alpha) const;
};

// Where an object lies in its parent: its corners hang on the parent's at anchorMin and anchorMax (0 left or bottom,
// 1 right or top), its size is what it measures beyond that, and its pivot lies at its position.
struct Rect {
    Vec2 anchorMin{.5f, .5f}, anchorMax{.5f, .5f}, pivot{.5f, .5f};
    Vec2 position, size;
    static Rect fill() { return {{0, 0}, {1, 1}, {.5f, .5f}, {}, {}}; }
};
