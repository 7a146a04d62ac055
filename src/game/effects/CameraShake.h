#pragma once

#include "tree/spell/Effect.h"

namespace Zorvan::Game {

/// How the view shakes.
struct FCameraShakeData {
    /// The first swing, in units, and the seconds until the shake has died away.
    float strength = 0, duration = 0;

    static void Describe(RecordBuilder<FCameraShakeData>& record);
};

/// Shakes what the camera on its node sees, also while the game is paused. Two shakes don't add up: the one that is
/// stronger at the moment goes on.
class CameraShaker final : public Component {
    ZORVAN_CLASS(CameraShaker, Component)
public:
    void Shake(const FCameraShakeData& data);
    void OnLateFrame() override;

private:
    FCameraShakeData shake;
    float elapsed = 0;

    float GetStrength() const;
};

/// Shakes the player's view, for example when something explodes.
class CameraShakeEffectLeaf : public SpellLeaf {
    ZORVAN_CLASS(CameraShakeEffectLeaf, SpellLeaf)
public:
    FCameraShakeData shake;

    void Play(FProbe* probe) override;
};

/// Creates a shake of the view for a hook.
class CameraShakeEffectSourceBranch : public EffectSourceBranch {
    ZORVAN_CLASS(CameraShakeEffectSourceBranch, EffectSourceBranch)
public:
    SpellLeaf* CreateSpell(SkillLeaf* leaf, FProbe* probe) override;

private:
    FCameraShakeData shake;
};

} // namespace Zorvan::Game
