#pragma once

#include "engine/core/Math.h"
#include "tree/base/SkillBranch.h"
#include "tree/base/SkillLeaf.h"

namespace Zorvan::Game {

/// Turns the levels of the settings into what the mixer understands.
class MelodyMixerLeaf : public SkillLeaf {
    ZORVAN_CLASS(MelodyMixerLeaf, SkillLeaf)
public:
    float GetListenerVolume() const;
    void SetListenerVolume(float value);
    /// Decibels for a share of the full volume.
    static float CalculateVolume(float scale) { return 20 * std::log10(scale); }
};

// Bases of the game's players of music and sounds.

class MelodyMixerBranch : public SkillRootBranch {
    ZORVAN_CLASS(MelodyMixerBranch, SkillRootBranch)
};
class MusicBranch : public SkillRootBranch {
    ZORVAN_CLASS(MusicBranch, SkillRootBranch)
};
class SonicSourceBranch : public SkillSourceBranch {
    ZORVAN_CLASS(SonicSourceBranch, SkillSourceBranch)
};

} // namespace Zorvan::Game
