#pragma once

#include "engine/core/Random.h"
#include "tree/base/Leaf.h"

namespace Zorvan::Game {

/// A random stream that a saved run can repeat. Every draw begins at the committed state and puts the advanced state
/// aside; Record commits it. So an offer that was shown but not taken comes out the same again, also after the game was
/// closed.
///
/// All draws go through the game's one generator, which then goes on from the sequencer's state: blocks must not
/// interleave.
class RandomizeSequencer : public Leaf {
    ZORVAN_CLASS(RandomizeSequencer, Leaf)
public:
    /// Keeps a state that was loaded from a save, and otherwise takes the generator's own, which the caller has seeded.
    void InitSeed(int seed);
    /// Both ends included.
    int Rand(int low, int high);
    float Rand(float low, float high);
    /// Around draws that other code makes. Before InitSeed there is no state yet, and the generator, which all zeros
    /// would stop for good, stays as it is.
    void RandBegin() {
        if (recordState != Random::State{}) Random::SetState(recordState);
    }
    void RandEnd() { randomStream = Random::GetState(); }
    void Record() { recordState = randomStream; }

    Random::State recordState{};

private:
    int seedValue = 0;
    Random::State randomStream{};
};

} // namespace Zorvan::Game
