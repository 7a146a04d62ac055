#pragma once

#include <algorithm>
#include <string>

namespace Zorvan {
template<class R> class RecordBuilder;
}

namespace Zorvan::Runtime {

/// A gauge of whole numbers, such as health: how much there is, and how much there can be. Content writes a full one as
/// a single number.
struct PercentInt {
    int value = 0, max = 0;

    constexpr PercentInt() = default;
    constexpr PercentInt(int value) : value(value), max(value) {}
    constexpr PercentInt(int value, int max) : value(value), max(max) {}

    /// Returns how full the gauge is, with 1 for a full one. The result is no finite number if the maximum is 0.
    float GetCent() const { return static_cast<float>(value) / static_cast<float>(max); }
    /// Returns how full the gauge is, with 100 for a full one. The result is no finite number if the maximum is 0.
    float GetPercent() const { return GetCent() * 100; }
    void SetPercent(float percent);

    bool IsFull() const { return value == max; }
    void Fill() { value = max; }
    /// Lowers the value to the maximum if it lies above.
    void Fix() { value = std::min(value, max); }

    /// Changes the value within 0 and the maximum, and returns the change that was made.
    int Add(int delta);
    /// Changes the value by so many percent of the maximum, and returns the change that was made.
    int AddPercent(float percent);

    /// Returns a text such as "3/10".
    std::string ToFractionText() const;

    bool operator==(const PercentInt&) const = default;
    static void Describe(RecordBuilder<PercentInt>& record);
};

} // namespace Zorvan::Runtime
