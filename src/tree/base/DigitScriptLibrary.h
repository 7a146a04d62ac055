#pragma once

namespace Zorvan::Game {

/// Converts numbers to thousandths and back, and calculates remainders.
class DigitScriptLibrary {
public:
    /// Converts a number to thousandths and rounds the result: 1.5 becomes 1500.
    static int FloatToFixed(float value);
    /// Converts thousandths to a number: 1500 becomes 1.5.
    static float FixedToFloat(int value) { return static_cast<float>(value) * 0.001f; }
    /// Returns the remainder of `a` divided by `b`. The result is never negative if `b` is positive.
    static int Modulo(int a, int b);
};

} // namespace Zorvan::Game
