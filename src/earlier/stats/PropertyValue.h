#pragma once

#include <cmath>
#include <cstdint>

#include "framework/basics/NumberExtention.h"
#include "framework/basics/RandRange.h"
#include "tree/base/Names.h"

/// Functions that convert between the four types of value that a stat can have. A real number is rounded down to a
/// whole one. A range is converted to a number by picking a random one within the range.
namespace Zorvan::Game::Earlier::PropertyValue {

inline int ToInt(int value) { return value; }
inline int ToInt(float value) { return FitInt(std::floor(value)); }
template<class Number> int ToInt(const RandRange<Number>& range) { return ToInt(range.Get()); }

inline float ToFloat(int value) { return static_cast<float>(value); }
inline float ToFloat(float value) { return value; }
template<class Number> float ToFloat(const RandRange<Number>& range) { return ToFloat(range.Get()); }

inline RandInt ToRandInt(int value) { return value; }
inline RandInt ToRandInt(float value) { return ToInt(value); }
inline RandInt ToRandInt(const RandInt& range) { return range; }
inline RandInt ToRandInt(const RandFloat& range) { return {ToInt(range.GetLow()), ToInt(range.GetHigh())}; }

inline RandFloat ToRandFloat(int value) { return ToFloat(value); }
inline RandFloat ToRandFloat(float value) { return value; }
inline RandFloat ToRandFloat(const RandInt& range) { return {ToFloat(range.GetLow()), ToFloat(range.GetHigh())}; }
inline RandFloat ToRandFloat(const RandFloat& range) { return range; }

/// Returns the sum of two values. Whole numbers stay within the range of an int.
inline int Add(int a, int b) { return FitInt(std::int64_t(a) + b); }
inline float Add(float a, float b) { return a + b; }
template<class Number> RandRange<Number> Add(const RandRange<Number>& a, const RandRange<Number>& b) { return a + b; }

/// Returns the value of a PropertyNode or a Property, converted to the type `Value`.
template<class Value, class Source> Value Read(Source& source) {
    if constexpr (std::is_same_v<Value, int>)
        return source.GetInt();
    else if constexpr (std::is_same_v<Value, float>)
        return source.GetFloat();
    else if constexpr (std::is_same_v<Value, RandInt>)
        return source.GetRandInt();
    else
        return source.GetRandFloat();
}

} // namespace Zorvan::Game::Earlier::PropertyValue
