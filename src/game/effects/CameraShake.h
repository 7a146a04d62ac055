#pragma once

#include "tree/spell/Effect.h"

namespace Zorvan::Game {

/// How the view shakes.
struct FCameraShakeData {
    /// `strength` is the distance of the first swing in units. `duration` is the time until the shaking stops, in
    /// seconds.
    float strength = 0, duration = 0;

    static void Describe(RecordBuilder<FCameraShakeData>& record);
};

/// Shakes the view of the camera on its node, even while the game is paused. If two shakes overlap, only the stronger
/// one continues.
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

/// Creates spells that shake the player's view.
class CameraShakeEffectSourceBranch : public EffectSourceBranch {
    ZORVAN_CLASS(CameraShakeEffectSourceBranch, EffectSourceBranch)
public:
    SpellLeaf* CreateSpell(SkillLeaf* leaf, FProbe* probe) override;

private:
    FCameraShakeData shake;
};

} // namespace Zorvan::Game
