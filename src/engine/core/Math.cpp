#include "engine/core/Math.h"

namespace Zorvan {

Quat FromEuler(Vec3 degrees) {
    return RotationAbout({0, 1, 0}, degrees.y) * RotationAbout({1, 0, 0}, degrees.x) * RotationZ(degrees.z);
}

Vec3 ToEuler(const Quat& q) {
    // Of the matrix Ry * Rx * Rz only the entries that name the angles.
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
