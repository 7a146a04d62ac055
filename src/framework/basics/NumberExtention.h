#pragma once

#include <cstdint>
#include <iterator>
#include <string>

#include "engine/core/Math.h"
#include "framework/basics/PercentInt.h"
#include "framework/basics/RandRange.h"

/// Functions for percentages, probabilities, comparisons and the texts of numbers. In percentages, 100 is the whole.
namespace Zorvan::Runtime::NumberExtention {

/// Returns `percent` percent of n, rounded down. The result stays within the range of an int.
int MulPercent(int n, float percent);
inline float MulPercent(float n, float percent) { return n * percent * 0.01f; }
inline RandInt MulPercent(const RandInt& range, float percent) {
    return {MulPercent(range.GetLow(), percent), MulPercent(range.GetHigh(), percent)};
}
inline RandFloat MulPercent(const RandFloat& range, float percent) {
    return {MulPercent(range.GetLow(), percent), MulPercent(range.GetHigh(), percent)};
}
/// Returns the number of which n is `percent` percent.
inline float DivPercent(float n, float percent) { return n / (percent * 0.01f); }

/// Returns true with the given probability, from 0 (never) to 1 (always).
bool RandRate(float chance);
/// Returns true with the given probability, from 0 (never) to 100 (always).
bool RandPercent(float chance);

/// Returns true if two numbers differ only in the last digits. Ignores the tolerance.
bool NearlyEqual(float a, float b, float tolerance = 0.00001f);
/// Returns true if two points are closer to each other than the tolerance.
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
/// Returns a number as text with at most one decimal.
std::string ToText(float value);
std::string ToText(const RandInt& value);
std::string ToText(const RandFloat& value);
/// Returns a number as text with one or two decimals.
std::string ToTextWith2Decimal(float value);
/// Returns a number as text, rounded to a whole number. Halves are rounded to the nearest even one.
std::string ToIntText(float value);
std::string ToIntText(const RandFloat& value);
/// Returns a text such as "12.3%" for 0.123.
std::string ToPercentString(float value);
std::string ToPercentString(const PercentInt& value);
inline std::string ToPercent(float value) { return ToPercentString(value); }
inline std::string ToPercent(const PercentInt& value) { return ToPercentString(value); }

} // namespace Zorvan::Runtime::NumberExtention
