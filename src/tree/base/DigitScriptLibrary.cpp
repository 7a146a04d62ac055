/*
 * Converts floats to rounded thousandths clamped to the int range, and takes remainders.
 */
#include "tree/base/DigitScriptLibrary.h"

#include <algorithm>
#include <cmath>
#include <limits>

namespace Zorvan::Game {

int DigitScriptLibrary::FloatToFixed(float value) {
    const double rounded = std::nearbyint(static_cast<double>(value * 1000.0f));
    constexpr double lowest = std::numeric_limits<int>::min(), highest = std::numeric_limits<int>::max();
    return std::isnan(rounded) ? 0 : static_cast<int>(std::clamp(rounded, lowest, highest));
}

int DigitScriptLibrary::Modulo(int a, int b) {
    // The lowest int % -1 would overflow, so -1 is handled apart. For -7 and 3, rest is -1 and the
    // result 2.
    const int rest = b == 0 ? a : b == -1 ? 0 : a % b;
    return rest < 0 ? rest + b : rest;
}

} // namespace Zorvan::Game
