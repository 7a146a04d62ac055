#pragma once

#include <algorithm>
#include <string>

namespace Zorvan {
template<class R> class RecordBuilder;
}

namespace Zorvan::Runtime {

/// A gauge: how much there is, and how much there can be. Content writes a full one as a single number.
class PercentInt {
public:
    constexpr PercentInt() = default;
    constexpr PercentInt(int value) : value(value), max(value) {}
    constexpr PercentInt(int value, int max) : value(value), max(max) {}

    int GetValue() const { return value; }
    void SetValue(int newValue) { value = newValue; }
    int GetMax() const { return max; }
    void SetMax(int newMax) { max = newMax; }

    /// How full it is, with 1 and with 100 for a full one. Not a finite number when the maximum is 0.
    float GetCent() const { return static_cast<float>(value) / static_cast<float>(max); }
    float GetPercent() const { return GetCent() * 100; }
    void SetPercent(float percent);

    bool IsFull() const { return value == max; }
    void Fill() { value = max; }
    void Fix() { value = std::min(value, max); }

    /// Adds within the bounds and gives the change that came of it.
    int Add(int delta);
    /// The same for a share of the maximum.
    int AddPercent(float percent);

    /// "3/10"
    std::string ToFractionText() const;

    bool operator==(const PercentInt&) const = default;
    static void Describe(RecordBuilder<PercentInt>& record);

private:
    int value = 0, max = 0;
};

} // namespace Zorvan::Runtime
