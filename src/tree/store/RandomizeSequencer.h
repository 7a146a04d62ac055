#pragma once

#include "engine/core/Random.h"
#include "tree/base/Leaf.h"

namespace Zorvan::Game {

/// A random stream that a saved run can repeat. Each call of Rand or RandBegin starts from the saved state, so it gives
/// the same numbers again. Only Record makes the stream continue: it saves the state after the latest numbers. So an
/// offer that the player has seen but not taken stays the same, even after a restart of the game.
///
/// All streams share the game's only random generator. RandBegin sets the generator to the state of this stream.
/// Between RandBegin and RandEnd of one sequencer, RandBegin of another sequencer must not be called.
class RandomizeSequencer : public Leaf {
    ZORVAN_CLASS(RandomizeSequencer, Leaf)
public:
    int seedValue = 0;           ///< The seed of the run. Nothing reads it.
    Random::State recordState{}; ///< The state that is saved. Record updates it.

    /// Starts with the random state that was loaded from a save. If there is none, starts with the current state of the
    /// game's random generator. `seed` is only stored, so the caller must seed the generator first.
    void InitSeed(int seed);
    /// Returns a random number from `low` to `high`, including both ends.
    int Rand(int low, int high);
    float Rand(float low, float high);
    /// Lets other code take random numbers from this stream until RandEnd is called. If InitSeed was not called yet,
    /// the numbers come from the generator's current state.
    void RandBegin() {
        if (recordState != Random::State{}) Random::SetState(recordState);
    }
    void RandEnd() { randomStream = Random::GetState(); }
    void Record() { recordState = randomStream; }

private:
    Random::State randomStream{};
};

} // namespace Zorvan::Game
