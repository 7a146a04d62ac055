/*
 * Passes requests for random numbers and seeds to the engine's generator, adapting the upper end
 * of whole ranges.
 */
#include "framework/basics/Utility.h"

#include <limits>

#include "engine/core/DateTime.h"
#include "engine/core/Random.h"

namespace Zorvan::Runtime {

// For 1 to 6, asks for a range that ends before 7. The greatest int is not raised, since that
// would overflow.
int Utility::Rand(int low, int high) {
    // Random::Range excludes the upper end.
    return Random::Range(low, high < std::numeric_limits<int>::max() ? high + 1 : high);
}

float Utility::Rand(float low, float high) { return Random::Range(low, high); }

// Keeps the low 32 bits of the clock's ticks, which change fastest.
std::int32_t Utility::NewRandomSeed() { return static_cast<std::int32_t>(DateTime::Now().ticks); }

void Utility::InitRandomSeed(std::int32_t seed) { Random::Seed(seed); }

} // namespace Zorvan::Runtime
