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
    void Play(FProbe* probe) override;
    AudioSource* GetAudioSource() const;
    void SetAudioSource(AudioSource* value);

private:
    Ptr<AudioSource> audioSourceComponent;
};
class SymphonicBranch : public SkillEmitterBranch {
    ZORVAN_CLASS(SymphonicBranch, SkillEmitterBranch)
public:
    void Construct() override;
    SymphonicLeaf* GetLeaf() const { return LeafAs<SymphonicLeaf>(); }
    AudioSource* GetAudioSourceDefine() const;
    void SetAudioSourceDefine(AudioSource* value);

private:
    Ptr<AudioSource> audioSource;
};
class SymphonicConcreteBranch : public Concrete<SymphonicBranch, SymphonicLeaf> {
    ZORVAN_CLASS(SymphonicConcreteBranch, Concrete<SymphonicBranch, SymphonicLeaf>)
};

} // namespace Zorvan::Game
