#pragma once

#include <algorithm>
#include <string>

namespace Zorvan {
template<class R> class RecordBuilder;
}

namespace Zorvan::Runtime {

/// A whole number and its maximum, such as health. If both are equal, content may write a single number.
struct PercentInt {
    int value = 0, max = 0;

    constexpr PercentInt() = default;
    constexpr PercentInt(int value) : value(value), max(value) {}
    constexpr PercentInt(int value, int max) : value(value), max(max) {}

    /// Returns value / max, from 0 to 1. The result is not finite if the maximum is 0.
    float GetCent() const { return static_cast<float>(value) / static_cast<float>(max); }
    /// Returns the value in percent of the maximum, from 0 to 100. The result is not finite if the maximum is 0.
    float GetPercent() const { return GetCent() * 100; }
    void SetPercent(float percent);

    bool IsFull() const { return value == max; }
    void Fill() { value = max; }
    /// Lowers the value to the maximum if it is greater.
    void Fix() { value = std::min(value, max); }

    /// Adds to the value, but keeps it between 0 and the maximum. Returns the actual change.
    int Add(int delta);
    /// Adds a percentage of the maximum to the value, but keeps it between 0 and the maximum. Returns the actual
    /// change.
    int AddPercent(float percent);

    /// Returns a text such as "3/10".
    std::string ToFractionText() const;

    bool operator==(const PercentInt&) const = default;
    static void Describe(RecordBuilder<PercentInt>& record);
};

} // namespace Zorvan::Runtime
