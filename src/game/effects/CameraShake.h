#pragma once

#include "tree/spell/Spell.h"

namespace Zorvan::Game {

/// How the view shakes: units of the first swing, and seconds in which it dies away.
struct FCameraShakeData {
    float strength = 0, duration = 0;

    static void Describe(RecordBuilder<FCameraShakeData>& record);
};

/// Shakes what the camera of its node sees, also while the game stands still. Shakes never add up: of two, the one that
/// is stronger at the moment goes on.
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

/// Shakes the view of the main camera.
class CameraShakeEffectLeaf : public SpellLeaf {
    ZORVAN_CLASS(CameraShakeEffectLeaf, SpellLeaf)
public:
    FCameraShakeData shake;

    void Play(FProbe* probe) override;
};

/// Makes a shake of the view for any hook.
class CameraShakeEffectSourceBranch : public EffectSourceBranch {
    ZORVAN_CLASS(CameraShakeEffectSourceBranch, EffectSourceBranch)
public:
    SpellLeaf* CreateSpell(SkillLeaf* leaf, FProbe* probe) override;

private:
    FCameraShakeData shake;
};

} // namespace Zorvan::Game
