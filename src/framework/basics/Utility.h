#pragma once

#include <cstdint>
#include <utility>

/// Plain draws from the one stream of random numbers of the process, and its seeding.
namespace Zorvan::Runtime::Utility {

/// Both ends are included.
int Rand(int low, int high);
float Rand(float low, float high);

/// Made from the clock, different for each start.
std::int32_t NewRandomSeed();
void InitRandomSeed(std::int32_t seed);

template<class T> void Swap(T& a, T& b) { std::swap(a, b); }

} // namespace Zorvan::Runtime::Utility
