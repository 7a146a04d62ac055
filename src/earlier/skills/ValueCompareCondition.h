#pragma once

namespace Zorvan::Game::Earlier {

/// Says how a value is compared with a threshold.
enum class ValueCompareCondition {
    equal = 0,
    less = 1,
    greater = 2,
    cost = 3, ///< Asks instead whether the value went down.
};

/// Returns whether a value meets its threshold. One value alone never meets "cost".
constexpr bool CompareValue(ValueCompareCondition condition, int value, int threshold) {
    switch (condition) {
    case ValueCompareCondition::equal: return value == threshold;
    case ValueCompareCondition::less: return value < threshold;
    case ValueCompareCondition::greater: return value > threshold;
    default: return false;
    }
}

} // namespace Zorvan::Game::Earlier
