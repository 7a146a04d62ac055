#pragma once

#include <algorithm>

#include "engine/core/Text.h"
#include "framework/basics/NumberExtention.h"
#include "tree/base/Names.h"

namespace Zorvan::Game {

/// A value with the most it can be.
struct Percent {
    float value = 0, max = 0;

    Percent(float full = 0) : value(full), max(full) {}
    Percent(float value, float max) : value(value), max(max) {}

    float GetFraction() const { return value / max; }
    bool IsFull() const { return NumberExtention::NearlyEqual(value, max, 1e-5f); }
    void Fill() { value = max; }
    void Fix() { value = std::min(value, max); }
    /// Stays between 0 and the most; each gives the change that was really made.
    float Add(float change) { return AddValue(value, change, max); }
    float AddFraction(float fraction) { return AddFraction(value, fraction, max); }
    static float AddValue(float& current, float change, float max) {
        const float wanted = current + change, old = current;
        current = wanted < 0 ? 0 : std::min(wanted, max);
        return current - old;
    }
    static float AddFraction(float& current, float fraction, float max) {
        return AddValue(current, max * fraction, max);
    }
    std::string ToFractionText() const { return Format("{0}/{1}", value, max); }
};

} // namespace Zorvan::Game
