#include "engine/core/Math.h"

#include <charconv>

namespace Zorvan {

std::optional<Color> Color::Parse(std::string_view text) {
    if ((text.size() != 7 && text.size() != 9) || text[0] != '#') return {};
    Color color;
    float* const channels[] = {&color.r, &color.g, &color.b, &color.a};
    for (std::size_t i = 0; i < text.size() / 2; ++i) {
        const char* const digits = text.data() + 1 + i * 2;
        std::uint8_t value = 0;
        if (std::from_chars(digits, digits + 2, value, 16).ptr != digits + 2) return {};
        *channels[i] = static_cast<float>(value) / 255;
    }
    return color;
}

Quat FromEuler(Vec3 degrees) {
    return RotationAbout({0, 1, 0}, degrees.y) * RotationAbout({1, 0, 0}, degrees.x) * RotationZ(degrees.z);
}

Vec3 ToEuler(const Quat& q) {
    // The angles follow from a few entries of the rotation matrix Ry * Rx * Rz.
    const float sinX = 2 * (q.w * q.x - q.y * q.z);
    if (std::abs(sinX) > 0.99999f) { // looking straight up or down: y and z turn about the same axis
        const float y = std::atan2(2 * (q.x * q.y - q.w * q.z), 1 - 2 * (q.y * q.y + q.z * q.z));
        return Vec3(std::copysign(90.0f, sinX), (sinX > 0 ? y : -y) * DegreesPerRadian, 0);
    }
    return Vec3(std::asin(sinX), std::atan2(2 * (q.x * q.z + q.w * q.y), 1 - 2 * (q.x * q.x + q.y * q.y)),
                std::atan2(2 * (q.x * q.y + q.w * q.z), 1 - 2 * (q.x * q.x + q.z * q.z))) *
           DegreesPerRadian;
}

} // namespace Zorvan
