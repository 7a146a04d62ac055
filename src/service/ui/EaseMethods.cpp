/*
 * Supplies easing functions and applies them to rotations. GetEase picks one from a fixed table,
 * while the other factories wrap a curve or four control values in a lambda that holds its own
 * copy and so can outlive the arguments.
 */
#include "service/ui/EaseMethods.h"

#include <algorithm>
#include <iterator>

#include "service/ui/ConcreteEaseMethods.h"

namespace OstraCloudSave::UI::Tween {

// The style's number is the index, so the table must keep the order of EaseStyle; the assertion
// checks only the length. The Strong styles share the Quint functions. The table is static, so
// returned pointers stay valid.
const Ease* EaseMethods::GetEase(EaseStyle style) {
    namespace M = ConcreteEaseMethods;
    // clang-format off
    static const Ease eases[] = {
        M::Linear, M::Linear, M::Linear, M::Linear,
        M::BackEaseIn, M::BackEaseOut, M::BackEaseInOut,
        M::BounceEaseIn, M::BounceEaseOut, M::BounceEaseInOut,
        M::CircleEaseIn, M::CircleEaseOut, M::CircleEaseInOut,
        M::CubicEaseIn, M::CubicEaseOut, M::CubicEaseInOut,
        M::ElasticEaseIn, M::ElasticEaseOut, M::ElasticEaseInOut,
        M::ExpoEaseIn, M::ExpoEaseOut, M::ExpoEaseInOut,
        M::QuadEaseIn, M::QuadEaseOut, M::QuadEaseInOut,
        M::QuartEaseIn, M::QuartEaseOut, M::QuartEaseInOut,
        M::QuintEaseIn, M::QuintEaseOut, M::QuintEaseInOut,
        M::SineEaseIn, M::SineEaseOut, M::SineEaseInOut,
        M::QuintEaseIn, M::QuintEaseOut, M::QuintEaseInOut,
    };
    // clang-format on
    static_assert(std::size(eases) == static_cast<std::size_t>(EaseStyle::StrongEaseInOut) + 1);
    // A negative style turns into a huge unsigned number, so one comparison rejects it as well.
    const auto index = static_cast<std::size_t>(style);
    return index < std::size(eases) ? &eases[index] : nullptr;
}

Ease EaseMethods::FromAnimationCurve(Zorvan::Curve curve) {
    return [curve = std::move(curve)](float t, float, float, float) { return curve.Evaluate(t); };
}

Ease EaseMethods::FromScalingAnimationCurve(Zorvan::Curve curve) {
    return [curve = std::move(curve)](float t, float b, float e, float d) {
        // A duration of 0 jumps to the end value instead of dividing by zero. From b = 10 to e =
        // 30, a curve value of 0.5 gives 20.
        return d <= 0 ? e : (e - b) * curve.Evaluate(t / d) + b;
    };
}

Ease EaseMethods::CubicBezier(float p0, float p1, float p2, float p3) {
    return [=](float t, float b, float c, float d) {
        const float x = t / d, y = 1 - x;
        // The four weights add up to 1. The movement runs exactly from b to b + c only if p0 is 0
        // and p3 is 1.
        return (y * y * y * p0 + 3 * x * y * y * p1 + 3 * x * x * y * p2 + x * x * x * p3) * c + b;
    };
}

Zorvan::Quat EaseMethods::EaseQuaternion(const Ease& ease, const Zorvan::Quat& start, const Zorvan::Quat& end, float t,
                                         float dur) {
    // An ease such as BackEaseOut can exceed 1, and slerp would then turn past the end.
    return glm::slerp(start, end, std::clamp(ease(t, 0, 1, dur), 0.0f, 1.0f));
}

} // namespace OstraCloudSave::UI::Tween
