// Prints how much longer it takes to read through a checked reference than through a raw pointer with a null test.

#include <algorithm>
#include <cstdio>
#include <random>

#include "Stopwatch.h"
#include "engine/core/Object.h"

namespace {

class Target : public Zorvan::Object {
    ZORVAN_CLASS(Target, Zorvan::Object)
public:
    int value = 1;
};

template<class Reference> long long Sum(const std::vector<Reference>& references) {
    long long sum = 0;
    for (const Reference& reference : references)
        if (reference) sum += reference->value;
    return sum;
}

} // namespace

int main() {
    using namespace Zorvan;
    // As in the game: far more reads than objects, in no order.
    std::vector<Target*> raw;
    for (int i = 0; i < 2000; ++i) raw.push_back(new Target);
    std::mt19937 random(1);
    std::vector<Target*> pointers;
    for (int i = 0; i < 20000; ++i) pointers.push_back(raw[random() % raw.size()]);
    const std::vector<Ptr<Target>> checked(pointers.begin(), pointers.end());

    long long sum = 0;
    const double ratio = MedianRatio(
        200, [&] { sum += Sum(checked); }, [&] { sum += Sum(pointers); });
    std::printf("reference ratio %.2f\n", ratio);
    return sum == 0;
}
