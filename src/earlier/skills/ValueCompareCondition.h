#pragma once

namespace Zorvan::Game::Earlier {

/// How a value is compared with a threshold.
enum class ValueCompareCondition {
    equal = 0,
    less = 1,
    greater = 2,
    cost = 3, ///< True when the value has just gone down, whatever the threshold is.
};

/// Returns whether a value meets its threshold. Always false for "cost", which can't be decided from one value.
constexpr bool CompareValue(ValueCompareCondition condition, int value, int threshold) {
    switch (condition) {
    case ValueCompareCondition::equal: return value == threshold;
    case ValueCompareCondition::less: return value < threshold;
    case ValueCompareCondition::greater: return value > threshold;
    default: return false;
    }
}

} // namespace Zorvan::Game::Earlier
