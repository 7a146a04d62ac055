#pragma once

#include "tree/emitter/SkillEmitter.h"

namespace Zorvan {
class AudioSource;
}

namespace Zorvan::Game {

/// Plays a sound at the place that the probe names.
class SymphonicLeaf : public SkillEmitterLeaf {
    ZORVAN_CLASS(SymphonicLeaf, SkillEmitterLeaf)
public:
    Ptr<AudioSource> audioSourceComponent; ///< The template for the audio source that plays the sound.

    void Play(FProbe* probe) override;
};

/// A component whose leaf plays a sound. Content sets the audio source.
class SymphonicBranch : public SkillEmitterBranch {
    ZORVAN_CLASS(SymphonicBranch, SkillEmitterBranch)
public:
    void Construct() override;
    SymphonicLeaf* GetLeaf() const { return LeafAs<SymphonicLeaf>(); }

private:
    Ptr<AudioSource> audioSource;
};
/// A SymphonicBranch that creates its own SymphonicLeaf.
class SymphonicConcreteBranch : public Concrete<SymphonicBranch, SymphonicLeaf> {
    ZORVAN_CLASS(SymphonicConcreteBranch, Concrete<SymphonicBranch, SymphonicLeaf>)
};

} // namespace Zorvan::Game
