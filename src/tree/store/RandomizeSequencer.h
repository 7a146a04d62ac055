#pragma once

#include "engine/core/Random.h"
#include "tree/base/Leaf.h"

namespace Zorvan::Game {

/// A random stream that a saved run can repeat. Every number is made from the committed state, and the advanced state
/// is put aside; Record commits it. So an offer that was shown but not taken comes out the same again, also after the
/// game was closed.
///
/// All numbers go through the game's one generator, which then goes on from the sequencer's state: blocks between
/// RandBegin and RandEnd must not interleave.
class RandomizeSequencer : public Leaf {
    ZORVAN_CLASS(RandomizeSequencer, Leaf)
public:
    int seedValue = 0;           ///< The seed of the run, with which the caller has seeded the generator.
    Random::State recordState{}; ///< The committed state, which is saved.

    /// Begins with the state that was loaded from a save, or else with the generator's own, which the caller has
    /// seeded.
    void InitSeed(int seed);
    /// Returns a random number; both ends are included.
    int Rand(int low, int high);
    float Rand(float low, float high);
    /// Lets other code take random numbers from this stream, until RandEnd. Before InitSeed there is no state yet, and
    /// the generator, which all zeros would stop for good, stays as it is.
    void RandBegin() {
        if (recordState != Random::State{}) Random::SetState(recordState);
    }
    void RandEnd() { randomStream = Random::GetState(); }
    void Record() { recordState = randomStream; }

private:
    Random::State randomStream{};
};

} // namespace Zorvan::Game
