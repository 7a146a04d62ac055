#pragma once

#include <cstdint>
#include <utility>

/// Access to the game's generator of random numbers.
namespace Zorvan::Runtime::Utility {

/// Returns a random number from low to high. Both ends are included.
int Rand(int low, int high);
float Rand(float low, float high);

/// Returns a seed made from the clock, which is different for each start.
std::int32_t NewRandomSeed();
void InitRandomSeed(std::int32_t seed);

template<class T> void Swap(T& a, T& b) { std::swap(a, b); }

} // namespace Zorvan::Runtime::Utility
