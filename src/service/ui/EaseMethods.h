#pragma once

#include <cstdint>
#include <functional>

#include "engine/core/Curve.h"
#include "engine/core/Math.h"

namespace OstraCloudSave::UI::Tween {

/// An easing function. Returns the value that a movement has reached at the time current, which runs from 0 to
/// duration. The movement begins at initialValue and ends at initialValue + totalChange.
using Ease = std::function<float(float current, float initialValue, float totalChange, float duration)>;

// clang-format off
/// Names the easing functions that EaseMethods::GetEase returns.
enum class EaseStyle : std::int32_t {
    Linear, LinearEaseIn, LinearEaseOut, LinearEaseInOut,
    BackEaseIn, BackEaseOut, BackEaseInOut,
    BounceEaseIn, BounceEaseOut, BounceEaseInOut,
    CircleEaseIn, CircleEaseOut, CircleEaseInOut,
    CubicEaseIn, CubicEaseOut, CubicEaseInOut,
    ElasticEaseIn, ElasticEaseOut, ElasticEaseInOut,
    ExpoEaseIn, ExpoEaseOut, ExpoEaseInOut,
    QuadEaseIn, QuadEaseOut, QuadEaseInOut,
    QuartEaseIn, QuartEaseOut, QuartEaseInOut,
    QuintEaseIn, QuintEaseOut, QuintEaseInOut,
    SineEaseIn, SineEaseOut, SineEaseInOut,
    StrongEaseIn, StrongEaseOut, StrongEaseInOut,
};
// clang-format on

/// Returns easing functions, creates them from curves, and applies them to vectors and rotations. The game never uses
/// this class.
class EaseMethods {
public:
    /// Returns the easing function for a style, or null if the style is invalid.
    static const Ease* GetEase(EaseStyle style);

    static const Ease& LinearEaseNone() { return *GetEase(EaseStyle::Linear); }
    static const Ease& LinearEaseIn() { return *GetEase(EaseStyle::LinearEaseIn); }
    static const Ease& LinearEaseOut() { return *GetEase(EaseStyle::LinearEaseOut); }
    static const Ease& LinearEaseInOut() { return *GetEase(EaseStyle::LinearEaseInOut); }
    static const Ease& BackEaseIn() { return *GetEase(EaseStyle::BackEaseIn); }
    static const Ease& BackEaseOut() { return *GetEase(EaseStyle::BackEaseOut); }
    static const Ease& BackEaseInOut() { return *GetEase(EaseStyle::BackEaseInOut); }
    static const Ease& BounceEaseIn() { return *GetEase(EaseStyle::BounceEaseIn); }
    static const Ease& BounceEaseOut() { return *GetEase(EaseStyle::BounceEaseOut); }
    static const Ease& BounceEaseInOut() { return *GetEase(EaseStyle::BounceEaseInOut); }
    static const Ease& CircleEaseIn() { return *GetEase(EaseStyle::CircleEaseIn); }
    static const Ease& CircleEaseOut() { return *GetEase(EaseStyle::CircleEaseOut); }
    static const Ease& CircleEaseInOut() { return *GetEase(EaseStyle::CircleEaseInOut); }
    static const Ease& CubicEaseIn() { return *GetEase(EaseStyle::CubicEaseIn); }
    static const Ease& CubicEaseOut() { return *GetEase(EaseStyle::CubicEaseOut); }
    static const Ease& CubicEaseInOut() { return *GetEase(EaseStyle::CubicEaseInOut); }
    static const Ease& ElasticEaseIn() { return *GetEase(EaseStyle::ElasticEaseIn); }
    static const Ease& ElasticEaseOut() { return *GetEase(EaseStyle::ElasticEaseOut); }
    static const Ease& ElasticEaseInOut() { return *GetEase(EaseStyle::ElasticEaseInOut); }
    static const Ease& ExpoEaseIn() { return *GetEase(EaseStyle::ExpoEaseIn); }
    static const Ease& ExpoEaseOut() { return *GetEase(EaseStyle::ExpoEaseOut); }
    static const Ease& ExpoEaseInOut() { return *GetEase(EaseStyle::ExpoEaseInOut); }
    static const Ease& QuadEaseIn() { return *GetEase(EaseStyle::QuadEaseIn); }
    static const Ease& QuadEaseOut() { return *GetEase(EaseStyle::QuadEaseOut); }
    static const Ease& QuadEaseInOut() { return *GetEase(EaseStyle::QuadEaseInOut); }
    static const Ease& QuartEaseIn() { return *GetEase(EaseStyle::QuartEaseIn); }
    static const Ease& QuartEaseOut() { return *GetEase(EaseStyle::QuartEaseOut); }
    static const Ease& QuartEaseInOut() { return *GetEase(EaseStyle::QuartEaseInOut); }
    static const Ease& QuintEaseIn() { return *GetEase(EaseStyle::QuintEaseIn); }
    static const Ease& QuintEaseOut() { return *GetEase(EaseStyle::QuintEaseOut); }
    static const Ease& QuintEaseInOut() { return *GetEase(EaseStyle::QuintEaseInOut); }
    static const Ease& SineEaseIn() { return *GetEase(EaseStyle::SineEaseIn); }
    static const Ease& SineEaseOut() { return *GetEase(EaseStyle::SineEaseOut); }
    static const Ease& SineEaseInOut() { return *GetEase(EaseStyle::SineEaseInOut); }
    static const Ease& StrongEaseIn() { return *GetEase(EaseStyle::StrongEaseIn); }
    static const Ease& StrongEaseOut() { return *GetEase(EaseStyle::StrongEaseOut); }
    static const Ease& StrongEaseInOut() { return *GetEase(EaseStyle::StrongEaseInOut); }

    static float EasedLerp(const Ease& ease, float from, float to, float t) { return ease(t, from, to - from, 1); }

    /// Returns an easing function whose result is the curve's value at the time `current`. The other arguments have no
    /// effect.
    static Ease FromAnimationCurve(Zorvan::Curve curve);
    /// Returns an easing function that stretches the curve over the duration. Unlike in other easing functions, the
    /// third argument is the end value and not the change.
    static Ease FromScalingAnimationCurve(Zorvan::Curve curve);
    static Ease FromVerticalScalingAnimationCurve(Zorvan::Curve curve) {
        return FromScalingAnimationCurve(std::move(curve));
    }
    static Ease CubicBezier(float p0, float p1, float p2, float p3);

    static Zorvan::Vec2 EaseVector2(const Ease& ease, Zorvan::Vec2 start, Zorvan::Vec2 end, float t, float dur) {
        return start + (end - start) * ease(t, 0, 1, dur);
    }
    static Zorvan::Vec3 EaseVector3(const Ease& ease, Zorvan::Vec3 start, Zorvan::Vec3 end, float t, float dur) {
        return start + (end - start) * ease(t, 0, 1, dur);
    }
    static Zorvan::Vec4 EaseVector4(const Ease& ease, Zorvan::Vec4 start, Zorvan::Vec4 end, float t, float dur) {
        return start + (end - start) * ease(t, 0, 1, dur);
    }
    /// Interpolates between two rotations. The result always lies between them, even if the easing function overshoots.
    static Zorvan::Quat EaseQuaternion(const Ease& ease, const Zorvan::Quat& start, const Zorvan::Quat& end, float t,
                                       float dur);
};

} // namespace OstraCloudSave::UI::Tween
