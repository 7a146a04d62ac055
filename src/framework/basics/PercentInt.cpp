/*
 * Changes a value relative to its maximum and describes how both are stored in content.
 * Percentages are turned into whole amounts by rounding down.
 */
#include "framework/basics/PercentInt.h"

#include <cstdint>

#include "engine/core/Text.h"
#include "engine/core/Values.h"
#include "framework/basics/NumberExtention.h"

namespace Zorvan::Runtime {

// Does not limit the value: 150 percent of 10 gives 15.
void PercentInt::SetPercent(float percent) { value = NumberExtention::MulPercent(max, percent); }

int PercentInt::Add(int delta) {
    const int before = value;
    // The sum is made in 64 bits because it may not fit in an int. With 8 of 10 and a delta of 5,
    // wanted is 13, the value becomes 10 and 2 is returned.
    const std::int64_t wanted = std::int64_t(value) + delta;
    value = wanted < 0 ? 0 : static_cast<int>(std::min<std::int64_t>(wanted, max));
    return value - before;
}

int PercentInt::AddPercent(float percent) { return Add(NumberExtention::MulPercent(max, percent)); }

std::string PercentInt::ToFractionText() const { return std::to_string(value) + "/" + std::to_string(max); }

void PercentInt::Describe(RecordBuilder<PercentInt>& record) {
    record.Field("_value", &PercentInt::value).Field("_max", &PercentInt::max);
    record.Short([](const Data& from, PercentInt& to) {
        if (from.IsInteger()) to = static_cast<int>(from.AsInteger());
        return from.IsInteger();
    });
}

} // namespace Zorvan::Runtime
