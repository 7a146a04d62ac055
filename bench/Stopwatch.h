#pragma once

#include <algorithm>
#include <chrono>
#include <vector>

namespace Zorvan {

/// Returns the seconds that a function takes.
template<class Function> double Measure(Function&& function) {
    const auto begin = std::chrono::steady_clock::now();
    function();
    return std::chrono::duration<double>(std::chrono::steady_clock::now() - begin).count();
}

inline double Median(std::vector<double> values) {
    std::nth_element(values.begin(), values.begin() + static_cast<std::ptrdiff_t>(values.size() / 2), values.end());
    return values[values.size() / 2];
}

/// Returns how many times longer the first function takes. Both run in turns, so that whatever else the machine does
/// slows both.
template<class First, class Second> double MedianRatio(int rounds, First&& first, Second&& second) {
    std::vector<double> ratios;
    for (int i = 0; i < rounds; ++i) {
        const double a = Measure(first);
        ratios.push_back(a / Measure(second));
    }
    return Median(ratios);
}

} // namespace Zorvan
