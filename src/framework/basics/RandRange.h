#pragma once

#include <algorithm>
#include <cmath>
#include <cstdint>
#include <string>
#include <type_traits>

#include "engine/core/Math.h"
#include "framework/basics/Utility.h"

namespace Zorvan {
template<class R> class RecordBuilder;
}

namespace Zorvan::Runtime {

/// A range of numbers from which one is picked at random. Both ends are included. If the stored high end is below the
/// low end, the range contains only the low end. A range that is made from one number contains only this number, or, if
/// it is negative, all numbers from it up to 0. Content writes a range as {"_low": 2, "_high": 5}, [2, 5] or 2.
template<class Number> class RandRange {
    static constexpr bool IsWhole = std::is_integral_v<Number>;

public:
    constexpr RandRange() = default;
    constexpr RandRange(Number low, Number high = 0) : low(low), high(high) {}

    Number GetLow() const { return low; }
    Number GetHigh() const { return std::max(low, high); }
    void SetHigh(Number value) { high = value; }

    /// Returns a random number from the range.
    Number Get() const { return GetRand(low, high); }
    static Number GetRand(Number low, Number high) { return low < high ? Utility::Rand(low, high) : low; }
    /// Returns a random number from low to high, or `low` if it is below `over`.
    static Number GetRandOver(Number low, Number high, Number over) { return low < over ? low : GetRand(low, high); }
    /// Returns the range from low to high, or only `low` if it is below `over`.
    static RandRange NewOver(Number low, Number high, Number over) { return {low, low < over ? low : high}; }

    /// Returns a text such as "2-5", or "2" if there is only one number in the range.
    std::string ToString() const;

    bool operator==(const RandRange&) const = default;

    // Whole numbers that an int can't hold become the nearest one that it can.

    RandRange operator+(Number n) const { return Fit(Wide(low) + n, Wide(GetHigh()) + n); }
    RandRange operator-(Number n) const { return Fit(Wide(low) - n, Wide(GetHigh()) - n); }
    RandRange operator*(Number n) const { return Fit(Wide(low) * n, Wide(GetHigh()) * n); }
    RandRange operator/(Number n) const { return Fit(Wide(low) / n, Wide(GetHigh()) / n); }
    RandRange operator+(const RandRange& r) const { return Fit(Wide(low) + r.low, Wide(GetHigh()) + r.GetHigh()); }
    RandRange operator-(const RandRange& r) const { return Fit(Wide(low) - r.low, Wide(GetHigh()) - r.GetHigh()); }

    // Available only for ranges of real numbers.

    RandRange operator*(const RandRange& r) const requires(!IsWhole) { return {low * r.low, GetHigh() * r.GetHigh()}; }
    RandRange operator/(const RandRange& r) const requires(!IsWhole) { return {low / r.low, GetHigh() / r.GetHigh()}; }
    /// Rounds both ends to whole numbers. Halves are rounded to the nearest even one.
    RandRange<int> ToRandInt() const requires(!IsWhole) { return {RoundToInt(low), RoundToInt(GetHigh())}; }

    // Available only for ranges of whole numbers. Multiplication and division round both ends down.

    RandRange operator*(float f) const requires IsWhole { return Fit(std::floor(low * f), std::floor(GetHigh() * f)); }
    RandRange operator/(float f) const requires IsWhole { return Fit(std::floor(low / f), std::floor(GetHigh() / f)); }
    static RandRange Round(const RandRange<float>& r);
    static RandRange RoundAdd(const RandRange& a, const RandRange<float>& b);

    static void Describe(RecordBuilder<RandRange>& record);

private:
    /// Can hold the result of each operation on two numbers of this type.
    using Wide = std::conditional_t<IsWhole, std::int64_t, Number>;

    Number low = 0, high = 0;

    template<class Result> static RandRange Fit(Result low, Result high) {
        if constexpr (IsWhole)
            return {FitInt(low), FitInt(high)};
        else
            return {low, high};
    }
};

using RandInt = RandRange<int>;
using RandFloat = RandRange<float>;

} // namespace Zorvan::Runtime
