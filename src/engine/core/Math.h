#pragma once

#include <algorithm>
#include <climits>
#include <cmath>
#include <cstdint>
#include <limits>
#include <optional>
#include <string_view>

#include <glm/gtc/quaternion.hpp>
#include <glm/mat4x4.hpp>
#include <glm/vec2.hpp>
#include <glm/vec3.hpp>
#include <glm/vec4.hpp>

namespace Zorvan {

using Vec2 = glm::vec2;
using Vec3 = glm::vec3;
using Vec4 = glm::vec4;
using Int2 = glm::ivec2;
using Quat = glm::quat;
using Mat4 = glm::mat4;

constexpr float DegreesPerRadian = 57.29578f;
constexpr float RadiansPerDegree = 0.017453292f;

/// Red, green, blue and opacity, each from 0 to 1. Red, green and blue may be above 1, which makes things glow. They
/// are not premultiplied by the opacity.
struct Color {
    float r = 1, g = 1, b = 1, a = 1;

    bool operator==(const Color&) const = default;
    Color operator*(const Color& other) const { return {r * other.r, g * other.g, b * other.b, a * other.a}; }
    Color operator*(float factor) const { return {r * factor, g * factor, b * factor, a * factor}; }
    Color operator+(const Color& other) const { return {r + other.r, g + other.g, b + other.b, a + other.a}; }
    Color WithAlpha(float alpha) const { return {r, g, b, alpha}; }

    /// Parses a color such as "#c9a15a", or "#c9a15a80" with opacity. Returns nullopt for any other text.
    static std::optional<Color> Parse(std::string_view text);
};

/// An axis-aligned rectangle, given by its lower left corner and its size. Its unit depends on the use: units of the
/// world, or pixels of the screen or of a texture.
struct Rect {
    float x = 0, y = 0, width = 0, height = 0;

    bool operator==(const Rect&) const = default;
    float GetRight() const { return x + width; }
    float GetTop() const { return y + height; }
    Vec2 GetCenter() const { return {x + width / 2, y + height / 2}; }
    Vec2 GetSize() const { return {width, height}; }
    bool Contains(Vec2 point) const {
        return point.x >= x && point.x < x + width && point.y >= y && point.y < y + height;
    }
};

inline float LengthSquared(Vec2 v) { return v.x * v.x + v.y * v.y; }
inline float LengthSquared(Vec3 v) { return v.x * v.x + v.y * v.y + v.z * v.z; }
inline float Length(Vec2 v) { return std::sqrt(LengthSquared(v)); }
inline float Length(Vec3 v) { return std::sqrt(LengthSquared(v)); }
inline float Dot(Vec2 a, Vec2 b) { return a.x * b.x + a.y * b.y; }

/// Returns a vector of length 1 with the same direction, or a zero vector if `v` is not longer than 0.00001.
template<class Vector> Vector Normalized(Vector v) {
    const float length = Length(v);
    return length > 0.00001f ? v / length : Vector(0);
}

/// Returns true if two positions lie closer to each other than 0.00001.
template<class Vector> bool SamePlace(Vector a, Vector b) { return LengthSquared(a - b) < 1e-10f; }

template<class Value> Value Lerp(const Value& from, const Value& to, float t) { return from + (to - from) * t; }
inline Color Lerp(const Color& from, const Color& to, float t) { return from * (1 - t) + to * t; }
inline float Clamp01(float value) { return value < 0 ? 0 : value > 1 ? 1 : value; }

/// Returns `from`, moved towards the target by the given distance, but not beyond the target.
template<class Vector> Vector MoveTowards(Vector from, Vector target, float distance) {
    const Vector way = target - from;
    const float length = Length(way);
    return length <= distance || length == 0 ? target : from + way / length * distance;
}
inline float MoveTowards(float from, float target, float distance) {
    return std::abs(target - from) <= distance ? target : from + (target > from ? distance : -distance);
}

inline Quat RotationAbout(Vec3 axis, float degrees) { return glm::angleAxis(degrees * RadiansPerDegree, axis); }
inline Quat RotationZ(float degrees) {
    const float half = degrees * RadiansPerDegree * 0.5f;
    return Quat(std::cos(half), 0, 0, std::sin(half));
}
/// Returns the rotation by the given angles: first about z, then about x, then about y.
Quat FromEuler(Vec3 degrees);
/// Returns the angles in degrees for which FromEuler returns the given rotation.
Vec3 ToEuler(const Quat& rotation);

/// Converts a whole number to an int. A number that an int can't hold becomes the nearest one that it can. Damaged
/// saves contain such numbers.
inline int FitInt(double value) { return static_cast<int>(std::clamp<double>(value, INT_MIN, INT_MAX)); }
inline int FitInt(std::int64_t value) { return static_cast<int>(std::clamp<std::int64_t>(value, INT_MIN, INT_MAX)); }

/// Rounds to the nearest integer. Halves are rounded to the even neighbour.
inline int RoundToInt(double value) { return FitInt(std::nearbyint(value)); }

} // namespace Zorvan
