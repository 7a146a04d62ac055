/*
 * Computes where a movement stands at time t from its start b, change c and duration d, without
 * keeping any state. The power families come from three templates, and the short Back and Elastic
 * functions pass default settings to their Full versions. BounceEaseIn and BounceEaseInOut are
 * built from BounceEaseOut. The In-Out functions join two half-size movements at d / 2, where both
 * halves must yield b + c / 2.
 */
#include "service/ui/ConcreteEaseMethods.h"

#include <cmath>
#include <numbers>

namespace OstraCloudSave::UI::Tween::ConcreteEaseMethods {

namespace {

constexpr float QuarterTurn = 1.5707964f, FullTurn = 6.2831855f;
// With this s, BackEaseIn first moves about 10% of c in the wrong direction, with the lowest point
// at 0.42 of the duration.
constexpr float UsualOvershoot = 1.70158f;

// The functions below calculate with double precision, so that their results are the same on every machine.

float Sine(float angle) { return static_cast<float>(std::sin(static_cast<double>(angle))); }
float Cosine(float angle) { return static_cast<float>(std::cos(static_cast<double>(angle))); }
float PowerOfTwo(float exponent) { return static_cast<float>(std::pow(2.0, static_cast<double>(exponent))); }

// N must be at least 1, because the recursion ends there and 0 would never reach it.
template<int N> float Power(float x) {
    if constexpr (N == 1)
        return x;
    else
        return Power<N - 1>(x) * x;
}

// Easing with the power N of the time, where N is 2 to 5.

template<int N> float PowerIn(float t, float b, float c, float d) { return c * Power<N>(t / d) + b; }

// Mirrors PowerIn in time and value, so the movement starts fast and slows down. For N = 2 at half
// the duration, it has covered 1 - 0.25 = 0.75 of c.
template<int N> float PowerOut(float t, float b, float c, float d) { return c * (1 - Power<N>(1 - t / d)) + b; }

template<int N> float PowerInOut(float t, float b, float c, float d) {
    // h runs from 0 to 2, and both branches give c / 2 at h = 1. For N = 2 and h = 1.5, the result
    // is c / 2 * (2 - 0.25), which is 0.875 of c.
    const float h = t / (d / 2);
    return c / 2 * (h < 1 ? Power<N>(h) : 2 - Power<N>(2 - h)) + b;
}

/// The oscillation in the elastic easing functions.
struct Spring {
    float amplitude, period, shift;

    // An amplitude of 0 or below the size of c is replaced by c, since asin needs c / a within -1
    // and 1. Either way, shift is chosen so that the sine wave has the value -c at time 0, which
    // the elastic functions need to meet their ends. For c = 10, a = 20 and p = 0.3, shift is 0.3
    // / 12 = 0.025.
    Spring(float c, float a, float p) : amplitude(c), period(p), shift(p / 4) {
        if (a == 0 || a < std::abs(c)) return;
        amplitude = a;
        shift = p / FullTurn * static_cast<float>(std::asin(static_cast<double>(c / a)));
    }

    /// Returns the oscillation at the fraction y of the duration d, multiplied by 2 to the power of exponent.
    float Swing(float y, float d, float exponent) const {
        return amplitude * PowerOfTwo(exponent) * Sine((y * d - shift) * FullTurn / period);
    }
};

} // namespace

float Linear(float t, float b, float c, float d) { return t * c / d + b; }

float QuadEaseIn(float t, float b, float c, float d) { return PowerIn<2>(t, b, c, d); }
float QuadEaseOut(float t, float b, float c, float d) { return PowerOut<2>(t, b, c, d); }
float QuadEaseInOut(float t, float b, float c, float d) { return PowerInOut<2>(t, b, c, d); }

float CubicEaseIn(float t, float b, float c, float d) { return PowerIn<3>(t, b, c, d); }
float CubicEaseOut(float t, float b, float c, float d) { return PowerOut<3>(t, b, c, d); }
float CubicEaseInOut(float t, float b, float c, float d) { return PowerInOut<3>(t, b, c, d); }

float QuartEaseIn(float t, float b, float c, float d) { return PowerIn<4>(t, b, c, d); }
float QuartEaseOut(float t, float b, float c, float d) { return PowerOut<4>(t, b, c, d); }
float QuartEaseInOut(float t, float b, float c, float d) { return PowerInOut<4>(t, b, c, d); }

float QuintEaseIn(float t, float b, float c, float d) { return PowerIn<5>(t, b, c, d); }
float QuintEaseOut(float t, float b, float c, float d) { return PowerOut<5>(t, b, c, d); }
float QuintEaseInOut(float t, float b, float c, float d) { return PowerInOut<5>(t, b, c, d); }

// The cosine falls from 1 to 0 during the quarter turn, so the value rises from b to b + c.
// Halfway it has covered about 0.29 of c.
float SineEaseIn(float t, float b, float c, float d) { return c - c * Cosine(t / d * QuarterTurn) + b; }

float SineEaseOut(float t, float b, float c, float d) { return c * Sine(t / d * QuarterTurn) + b; }

float SineEaseInOut(float t, float b, float c, float d) {
    return b - c / 2 * (static_cast<float>(std::cos(std::numbers::pi * t / d)) - 1);
}

// The value follows a quarter circle, so t must not exceed d: the root of a negative number would
// be NaN. Halfway, 1 - sqrt(0.75) gives about 0.134 of c.
float CircleEaseIn(float t, float b, float c, float d) { return b - c * (std::sqrt(1 - Power<2>(t / d)) - 1); }

float CircleEaseOut(float t, float b, float c, float d) { return c * std::sqrt(1 - Power<2>(t / d - 1)) + b; }

float CircleEaseInOut(float t, float b, float c, float d) {
    const float h = t / (d / 2);
    if (h < 1) return b - c / 2 * (std::sqrt(1 - h * h) - 1);
    return c / 2 * (std::sqrt(1 - Power<2>(h - 2)) + 1) + b;
}

float ExpoEaseIn(float t, float b, float c, float d) {
    // 2 to the power of -10 is about 0.00098, so subtracting 0.001 * c nearly cancels what the
    // power leaves just after the start, and the curve goes on from b without a visible jump.
    return t == 0 ? b : c * PowerOfTwo(10 * (t / d - 1)) + b - 0.001f * c;
}

float ExpoEaseOut(float t, float b, float c, float d) {
    // The power never reaches 0. At the end it would still leave the value about 0.001 * c short,
    // so the exact end is returned instead.
    return t == d ? b + c : c * (1 - PowerOfTwo(-10 * (t / d))) + b;
}

float ExpoEaseInOut(float t, float b, float c, float d) {
    if (t == 0) return b;
    if (t == d) return b + c;
    const float h = t / (d / 2);
    return c / 2 * (h < 1 ? PowerOfTwo(10 * (h - 1)) : 2 - PowerOfTwo(-10 * (h - 1))) + b;
}

float BackEaseInFull(float t, float b, float c, float d, float s) {
    const float x = t / d;
    // The last factor is negative while x is below s / (s + 1), about 0.63 for the usual s, which
    // makes the movement back up first. With s = 0 this is the cubic ease.
    return c * x * x * ((s + 1) * x - s) + b;
}

float BackEaseOutFull(float t, float b, float c, float d, float s) {
    const float y = t / d - 1;
    return c * (y * y * ((s + 1) * y + s) + 1) + b;
}

float BackEaseInOutFull(float t, float b, float c, float d, float s) {
    // Each half covers only c / 2, so a larger s keeps the overshoot in proportion. The usual
    // 1.70158 becomes about 2.595, which overshoots by 20% of c / 2 and thus again by 10% of c.
    s *= 1.525f;
    const float h = t / (d / 2), y = h - 2;
    if (h < 1) return c / 2 * h * h * ((s + 1) * h - s) + b;
    return c / 2 * (y * y * ((s + 1) * y + s) + 2) + b;
}

float BackEaseIn(float t, float b, float c, float d) { return BackEaseInFull(t, b, c, d, UsualOvershoot); }
float BackEaseOut(float t, float b, float c, float d) { return BackEaseOutFull(t, b, c, d, UsualOvershoot); }
float BackEaseInOut(float t, float b, float c, float d) { return BackEaseInOutFull(t, b, c, d, UsualOvershoot); }

float BounceEaseOut(float t, float b, float c, float d) {
    const float x = t / d;
    // A parabola with its lowest point at the time middle. The heights 0.75, 0.9375 and 0.984375
    // make each bounce a quarter as deep as the one before, and neighboring parabolas meet at the
    // value 1. At x = 0.7273, the second gives 7.5625 * 0.0331 + 0.75 = 1.
    const auto hop = [&](float middle, float height) { return c * (7.5625f * Power<2>(x - middle) + height) + b; };
    if (x < 0.36363637f) return hop(0, 0);
    if (x < 0.72727272727) return hop(0.54545456f, 0.75f);
    if (x < 0.90909094f) return hop(0.8181818f, 0.9375f);
    return hop(0.95454544f, 0.984375f);
}

// Plays BounceEaseOut backwards and upside down. The inner call starts from 0, so that b is added
// only once.
float BounceEaseIn(float t, float b, float c, float d) { return c - BounceEaseOut(d - t, 0, c, d) + b; }

float BounceEaseInOut(float t, float b, float c, float d) {
    if (t < d / 2) return 0.5f * BounceEaseIn(2 * t, 0, c, d) + b;
    return 0.5f * BounceEaseOut(2 * t - d, 0, c, d) + 0.5f * c + b;
}

float ElasticEaseInFull(float t, float b, float c, float d, float a, float p) {
    if (t == 0) return b;
    const float y = t / d - 1;
    if (y == 0) return b + c;
    // y runs from -1 to 0, so the power grows from about 0.001 to 1 and the swings widen towards
    // the end. The default period fits a little more than three swings into the duration.
    return b - Spring(c, a, p == 0 ? 0.3f * d : p).Swing(y, d, 10 * y);
}

float ElasticEaseOutFull(float t, float b, float c, float d, float a, float p) {
    if (t == 0) return b;
    const float x = t / d;
    if (x == 1) return b + c;
    // The swing starts at -c, which cancels the added c, and then fades around the end value. The
    // remainder of about 0.001 at x = 1 is why that case returns early.
    return Spring(c, a, p == 0 ? 0.3f * d : p).Swing(x, d, -10 * x) + c + b;
}

float ElasticEaseInOutFull(float t, float b, float c, float d, float a, float p) {
    if (t == 0) return b;
    const float h = t / (d / 2), y = h - 1;
    if (h == 2) return b + c;
    // At h = 1, Swing yields -c, so both branches give b + c / 2 and the halves join without a
    // jump.
    const Spring spring(c, a, p == 0 ? 0.45f * d : p);
    if (h < 1) return b - 0.5f * spring.Swing(y, d, 10 * y);
    return 0.5f * spring.Swing(y, d, -10 * y) + c + b;
}

float ElasticEaseIn(float t, float b, float c, float d) { return ElasticEaseInFull(t, b, c, d, 0, 0); }
float ElasticEaseOut(float t, float b, float c, float d) { return ElasticEaseOutFull(t, b, c, d, 0, 0); }
float ElasticEaseInOut(float t, float b, float c, float d) { return ElasticEaseInOutFull(t, b, c, d, 0, 0); }

} // namespace OstraCloudSave::UI::Tween::ConcreteEaseMethods
