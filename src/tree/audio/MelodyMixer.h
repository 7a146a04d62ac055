#pragma once

#include "engine/core/Math.h"
#include "tree/base/SkillBranch.h"
#include "tree/base/SkillLeaf.h"

namespace Zorvan::Game {

/// Turns the volumes of the settings into what the mixer understands.
class MelodyMixerLeaf : public SkillLeaf {
    ZORVAN_CLASS(MelodyMixerLeaf, SkillLeaf)
public:
    float GetListenerVolume() const;
    void SetListenerVolume(float value);
    /// Returns the decibels for a share of the full volume.
    static float CalculateVolume(float scale) { return 20 * std::log10(scale); }
};

/// The base of the branch that owns the game's mixer.
class MelodyMixerBranch : public SkillRootBranch {
    ZORVAN_CLASS(MelodyMixerBranch, SkillRootBranch)
};

} // namespace Zorvan::Game
