#pragma once

#include <cstdint>
#include <iterator>
#include <string>

#include "engine/core/Math.h"
#include "framework/basics/PercentInt.h"
#include "framework/basics/RandRange.h"

/// Percentages, in which 100 is the whole, chances, comparison, and the texts of numbers.
namespace Zorvan::Runtime::NumberExtention {

/// So many percent of a number; whole numbers are rounded down.
int MulPercent(int n, float percent);
inline float MulPercent(float n, float percent) { return n * percent * 0.01f; }
inline RandInt MulPercent(const RandInt& range, float percent) {
    return {MulPercent(range.GetLow(), percent), MulPercent(range.GetHigh(), percent)};
}
inline RandFloat MulPercent(const RandFloat& range, float percent) {
    return {MulPercent(range.GetLow(), percent), MulPercent(range.GetHigh(), percent)};
}
/// The number of which n is so many percent.
inline float DivPercent(float n, float percent) { return n / (percent * 0.01f); }

/// Draws once and says whether something of this chance happens; 1 and 100 are sure.
bool RandRate(float chance);
bool RandPercent(float chance);

/// Equal but for the last digits. The tolerance counts for points only.
bool NearlyEqual(float a, float b, float tolerance = 0.00001f);
inline bool NearlyEqual(Vec2 a, Vec2 b, float tolerance = 0.00001f) {
    return LengthSquared(a - b) < tolerance * tolerance;
}
inline bool NearlyEqual(Vec3 a, Vec3 b, float tolerance = 0.00001f) {
    return LengthSquared(a - b) < tolerance * tolerance;
}

template<class List> bool IsValidIndex(std::int64_t index, const List& list) {
    return index >= 0 && index < std::ssize(list);
}

std::string ToText(int value);
std::string ToText(std::int64_t value);
/// At most one decimal.
std::string ToText(float value);
std::string ToText(const RandInt& value);
std::string ToText(const RandFloat& value);
/// One or two decimals.
std::string ToTextWith2Decimal(float value);
/// Rounded; a half goes to the even neighbour.
std::string ToIntText(float value);
std::string ToIntText(const RandFloat& value);
/// "12.3%" for 0.123
std::string ToPercentString(float value);
std::string ToPercentString(const PercentInt& value);
inline std::string ToPercent(float value) { return ToPercentString(value); }
inline std::string ToPercent(const PercentInt& value) { return ToPercentString(value); }

} // namespace Zorvan::Runtime::NumberExtention
