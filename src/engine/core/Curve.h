#pragma once

#include <vector>

namespace Zorvan {

/// A value that changes over time, given by keys. Between two keys, the value follows a cubic curve with the slopes of
/// the keys. If one of these slopes is infinite, the value of the first key stays until the second. Before the first
/// key and after the last one, the value is constant.
class Curve {
public:
    struct Key {
        float time = 0, value = 0;
        float inTangent = 0, outTangent = 0;
        bool operator==(const Key&) const = default;
    };

    Curve() = default;
    /// The keys must be sorted by time.
    explicit Curve(std::vector<Key> keys) : keys(std::move(keys)) {}
    /// Returns a curve that is a straight line from one point to another.
    static Curve Linear(float beginTime, float beginValue, float endTime, float endValue);

    const std::vector<Key>& GetKeys() const { return keys; }
    bool IsEmpty() const { return keys.empty(); }
    float Evaluate(float time) const;
    bool operator==(const Curve&) const = default;

private:
    std::vector<Key> keys;
};

} // namespace Zorvan
