#pragma once

#include "tree/ammo/Ammo.h"
#include "tree/spell/SkillListener.h"

namespace Zorvan::Game {

/// A spell that plays whenever a hero, an enemy or a turret emits an ammo from a given list.
class AmmoEmitListenerLeaf : public SkillListenerLeaf {
    ZORVAN_CLASS(AmmoEmitListenerLeaf, SkillListenerLeaf)
public:
    FAmmoBundleData listenerData;

    void Receive(SkillBranch* component, FProbe* probe) override;
};

/// Base class for components that react when a hero, an enemy or a turret emits an ammo.
class AmmoEmitListenerBranch : public SkillListenerBranch {
    ZORVAN_CLASS(AmmoEmitListenerBranch, SkillListenerBranch)
};

/// Creates AmmoEmitListenerLeaf spells and registers them with the player's controller, which reports all emitted ammo.
class AmmoEmitListenerSourceBranch : public SpellSourceBranch {
    ZORVAN_CLASS(AmmoEmitListenerSourceBranch, SpellSourceBranch)
public:
    SpellLeaf* CreateSpell(SkillLeaf* leaf, FProbe* probe) override;
    virtual AmmoEmitListenerLeaf* NewAmmoEmitListenerLeaf() { return New<AmmoEmitListenerLeaf>(); }

private:
    FAmmoBundleData listener;
};

} // namespace Zorvan::Game
