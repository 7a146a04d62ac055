#pragma once

#include <vector>

namespace Zorvan {

/// A value over time, given by keys with a slope to either side. Before the first key and after the last one it stays.
class Curve {
public:
    struct Key {
        float time = 0, value = 0;
        float inTangent = 0, outTangent = 0;
        bool operator==(const Key&) const = default;
    };

    Curve() = default;
    /// Takes the keys in the order of their times.
    explicit Curve(std::vector<Key> keys) : keys(std::move(keys)) {}
    /// Returns a straight line from one point to another.
    static Curve Linear(float beginTime, float beginValue, float endTime, float endValue);

    const std::vector<Key>& GetKeys() const { return keys; }
    bool IsEmpty() const { return keys.empty(); }
    float Evaluate(float time) const;
    bool operator==(const Curve&) const = default;

private:
    std::vector<Key> keys;
};

} // namespace Zorvan
