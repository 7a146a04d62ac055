/*
 * Takes percentages of whole numbers, draws chances, compares floats and turns numbers into text.
 */
#include "framework/basics/NumberExtention.h"

#include <algorithm>
#include <cmath>
#include <limits>

#include "engine/core/Text.h"

namespace Zorvan::Runtime {

// Rounds towards negative infinity, not towards 0: 50 percent of 5 gives 2, but of -5 gives -3.
int NumberExtention::MulPercent(int n, float percent) {
    return FitInt(std::floor(static_cast<float>(n) * percent * 0.01f));
}

// The random number can be exactly 1, so the second test is needed to make a chance of 1 certain.
bool NumberExtention::RandRate(float chance) { return Utility::Rand(0.0f, 1.0f) < chance || chance >= 1; }
bool NumberExtention::RandPercent(float chance) { return Utility::Rand(0.0f, 100.0f) < chance || chance >= 100; }

// The allowed difference grows with the numbers: 1000 and 1000.0005 are equal because 0.0005 is
// below 0.001. Near 0 the fixed minimum takes over. Without it, 0 would not equal 0, since the
// comparison is strict.
bool NumberExtention::NearlyEqual(float a, float b, float) {
    constexpr float smallest = 8 * std::numeric_limits<float>::denorm_min();
    return std::abs(a - b) < std::max(0.000001f * std::max(std::abs(a), std::abs(b)), smallest);
}

std::string NumberExtention::ToText(int value) { return std::to_string(value); }
std::string NumberExtention::ToText(std::int64_t value) { return std::to_string(value); }
std::string NumberExtention::ToText(float value) { return FormatNumber(value, "0.#"); }
std::string NumberExtention::ToText(const RandInt& value) { return value.ToString(); }
std::string NumberExtention::ToText(const RandFloat& value) { return value.ToString(); }
std::string NumberExtention::ToTextWith2Decimal(float value) { return FormatNumber(value, "0.0#"); }
std::string NumberExtention::ToIntText(float value) { return std::to_string(RoundToInt(value)); }
// Rounds the ends before formatting, so a range from 1.6 to 2.2 becomes "2".
std::string NumberExtention::ToIntText(const RandFloat& value) { return value.ToRandInt().ToString(); }
std::string NumberExtention::ToPercentString(float value) { return FormatNumber(value, "0.#%"); }
std::string NumberExtention::ToPercentString(const PercentInt& value) { return ToPercentString(value.GetCent()); }

} // namespace Zorvan::Runtime
