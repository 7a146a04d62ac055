#pragma once

namespace Zorvan::Game {

/// Turns numbers into the whole numbers that saves and counters use.
class DigitScriptLibrary {
public:
    /// Returns the number in thousandths; a half goes to the even neighbour.
    static int FloatToFixed(float value);
    /// Returns the number that so many thousandths make.
    static float FixedToFloat(int value) { return static_cast<float>(value) * 0.001f; }
    /// Returns the remainder of a division, which is never negative for a positive divisor.
    static int Modulo(int a, int b);
};

} // namespace Zorvan::Game
