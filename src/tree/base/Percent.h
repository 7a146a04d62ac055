#pragma once

#include <algorithm>

#include "engine/core/Text.h"
#include "framework/basics/NumberExtention.h"
#include "tree/base/Names.h"

namespace Zorvan::Game {

/// A gauge of real numbers, such as the progress of a cooldown: how much there is, and how much there can be.
struct Percent {
    float value = 0, max = 0;

    Percent(float full = 0) : value(full), max(full) {}
    Percent(float value, float max) : value(value), max(max) {}

    /// Returns how full the gauge is, with 1 for a full one.
    float GetFraction() const { return value / max; }
    bool IsFull() const { return NumberExtention::NearlyEqual(value, max, 1e-5f); }
    void Fill() { value = max; }
    /// Lowers the value to the maximum if it lies above.
    void Fix() { value = std::min(value, max); }

    /// Changes the value within 0 and the maximum, and returns the change that was made.
    float Add(float change) { return AddValue(value, change, max); }
    /// Changes the value by a share of the maximum, and returns the change that was made.
    float AddFraction(float fraction) { return AddFraction(value, fraction, max); }
    /// Changes a number within 0 and a maximum, and returns the change that was made.
    static float AddValue(float& current, float change, float max) {
        const float wanted = current + change, old = current;
        current = wanted < 0 ? 0 : std::min(wanted, max);
        return current - old;
    }
    /// Changes a number by a share of its maximum, and returns the change that was made.
    static float AddFraction(float& current, float fraction, float max) {
        return AddValue(current, max * fraction, max);
    }

    /// Returns a text such as "3/10".
    std::string ToFractionText() const { return Format("{0}/{1}", value, max); }
};

} // namespace Zorvan::Game
