/*
 * Wraps each draw in RandBegin and RandEnd, so the shared generator first returns to the recorded
 * state and the state after the draw is kept for Record.
 */
#include "tree/store/RandomizeSequencer.h"

#include "engine/core/Describe.h"
#include "framework/basics/Utility.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(RandomizeSequencer);

void RandomizeSequencer::InitSeed(int seed) {
    seedValue = seed;
    if (recordState == Random::State{}) recordState = Random::GetState();
    // Without this copy, a Record before the first draw would overwrite recordState with an empty
    // state.
    randomStream = recordState;
}

int RandomizeSequencer::Rand(int low, int high) {
    RandBegin();
    const int value = Utility::Rand(low, high);
    RandEnd();
    return value;
}

float RandomizeSequencer::Rand(float low, float high) {
    RandBegin();
    const float value = Utility::Rand(low, high);
    RandEnd();
    return value;
}

} // namespace Zorvan::Game
