#pragma once

#include "engine/core/Math.h"
#include "tree/base/SkillBranch.h"
#include "tree/base/SkillLeaf.h"

namespace Zorvan::Game {

/// Converts the volumes in the player's settings to decibels for the audio mixer.
class MelodyMixerLeaf : public SkillLeaf {
    ZORVAN_CLASS(MelodyMixerLeaf, SkillLeaf)
public:
    float GetListenerVolume() const;
    void SetListenerVolume(float value);
    /// Converts a volume between 0 and 1 to decibels.
    static float CalculateVolume(float scale) { return 20 * std::log10(scale); }
};

/// Base class for the component that owns the game's audio mixer.
class MelodyMixerBranch : public SkillRootBranch {
    ZORVAN_CLASS(MelodyMixerBranch, SkillRootBranch)
};

} // namespace Zorvan::Game
