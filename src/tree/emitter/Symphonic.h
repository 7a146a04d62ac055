#pragma once

#include "tree/emitter/SkillEmitter.h"

namespace Zorvan {
class AudioSource;
}

namespace Zorvan::Game {

/// Plays a sound where the probe says.
class SymphonicLeaf : public SkillEmitterLeaf {
    ZORVAN_CLASS(SymphonicLeaf, SkillEmitterLeaf)
public:
    Ptr<AudioSource> audioSourceComponent; ///< The template of the source that plays the sound.

    void Play(FProbe* probe) override;
};

/// A symphonic on an object. It hands the authored audio source to its leaf.
class SymphonicBranch : public SkillEmitterBranch {
    ZORVAN_CLASS(SymphonicBranch, SkillEmitterBranch)
public:
    void Construct() override;
    SymphonicLeaf* GetLeaf() const { return LeafAs<SymphonicLeaf>(); }

private:
    Ptr<AudioSource> audioSource;
};
/// A symphonic on an object, with a plain leaf of its own.
class SymphonicConcreteBranch : public Concrete<SymphonicBranch, SymphonicLeaf> {
    ZORVAN_CLASS(SymphonicConcreteBranch, Concrete<SymphonicBranch, SymphonicLeaf>)
};

} // namespace Zorvan::Game
