#pragma once

#include "tree/ammo/Ammo.h"
#include "tree/spell/SkillListener.h"

namespace Zorvan::Game {

/// Plays when the player emits ammo from a given list.
class AmmoEmitListenerLeaf : public SkillListenerLeaf {
    ZORVAN_CLASS(AmmoEmitListenerLeaf, SkillListenerLeaf)
public:
    FAmmoBundleData listenerData;

    void Receive(SkillBranch* component, FProbe* probe) override;
};

/// The base of the branches that listen to the player's ammo.
class AmmoEmitListenerBranch : public SkillListenerBranch {
    ZORVAN_CLASS(AmmoEmitListenerBranch, SkillListenerBranch)
};

/// Makes listeners and lets them hear of the ammo that the player emits.
class AmmoEmitListenerSourceBranch : public SpellSourceBranch {
    ZORVAN_CLASS(AmmoEmitListenerSourceBranch, SpellSourceBranch)
public:
    SpellLeaf* CreateSpell(SkillLeaf* leaf, FProbe* probe) override;
    virtual AmmoEmitListenerLeaf* NewAmmoEmitListenerLeaf() { return New<AmmoEmitListenerLeaf>(); }

private:
    FAmmoBundleData listener;
};

} // namespace Zorvan::Game
