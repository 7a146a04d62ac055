#pragma once

#include <algorithm>

#include "engine/core/Text.h"
#include "framework/basics/NumberExtention.h"
#include "tree/base/Names.h"

namespace Zorvan::Game {

/// A value with a maximum, such as the progress of a cooldown.
struct Percent {
    float value = 0, max = 0;

    Percent(float full = 0) : value(full), max(full) {}
    Percent(float value, float max) : value(value), max(max) {}

    /// Returns value / max. The result is 1 if the value has reached the maximum.
    float GetFraction() const { return value / max; }
    bool IsFull() const { return NumberExtention::NearlyEqual(value, max, 1e-5f); }
    void Fill() { value = max; }
    /// If the value is above the maximum, lowers it to the maximum.
    void Fix() { value = std::min(value, max); }

    /// Adds `change` to the value, but keeps the value between 0 and the maximum. Returns the change that was made.
    float Add(float change) { return AddValue(value, change, max); }
    /// Adds a fraction of the maximum to the value: 0.5 adds half of the maximum. The value stays between 0 and the
    /// maximum. Returns the change that was made.
    float AddFraction(float fraction) { return AddFraction(value, fraction, max); }
    /// Adds `change` to `current`, but keeps `current` between 0 and `max`. Returns the change that was made.
    static float AddValue(float& current, float change, float max) {
        const float wanted = current + change, old = current;
        current = wanted < 0 ? 0 : std::min(wanted, max);
        return current - old;
    }
    /// Adds a fraction of `max` to `current`: 0.5 adds half of `max`. `current` stays between 0 and `max`. Returns the
    /// change that was made.
    static float AddFraction(float& current, float fraction, float max) {
        return AddValue(current, max * fraction, max);
    }

    /// Returns a text such as "3/10".
    std::string ToFractionText() const { return Format("{0}/{1}", value, max); }
};

} // namespace Zorvan::Game
