#include "engine/core/Curve.h"

#include <algorithm>
#include <cmath>

namespace Zorvan {

Curve Curve::Linear(float beginTime, float beginValue, float endTime, float endValue) {
    const float slope = endTime > beginTime ? (endValue - beginValue) / (endTime - beginTime) : 0;
    return Curve({{beginTime, beginValue, slope, slope}, {endTime, endValue, slope, slope}});
}

float Curve::Evaluate(float time) const {
    if (keys.empty()) return 0;
    if (!(time > keys.front().time)) return keys.front().value; // this is also true if time is NaN
    if (time >= keys.back().time) return keys.back().value;
    auto after = std::upper_bound(keys.begin(), keys.end(), time, [](float t, const Key& k) { return t < k.time; });
    const Key &a = *(after - 1), &b = *after;
    if (std::isinf(a.outTangent) || std::isinf(b.inTangent)) return a.value; // an infinite slope makes a step
    // Cubic interpolation between the two keys, with their slopes.
    const float span = b.time - a.time, t = (time - a.time) / span, t2 = t * t, t3 = t2 * t;
    return (2 * t3 - 3 * t2 + 1) * a.value + (t3 - 2 * t2 + t) * span * a.outTangent + (3 * t2 - 2 * t3) * b.value +
           (t3 - t2) * span * b.inTangent;
}

} // namespace Zorvan
