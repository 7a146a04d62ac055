/*
 * Pairs spell leaves with the components that create them. One pair ends the ammo that a probe
 * names. The other holds a list of ammo, which the component hands to each leaf it creates and
 * which the leaf checks when it receives a component.
 */
#pragma once

#include "tree/ammo/Ammo.h"
#include "tree/spell/Intent.h"
#include "tree/spell/SkillListener.h"

namespace Zorvan::Game {

/// Ends the ammo that the probe speaks for.
class AmmoFinishSpellLeaf : public IntentSpellLeaf {
    ZORVAN_CLASS(AmmoFinishSpellLeaf, IntentSpellLeaf)
public:
    void Play(FProbe* probe) override;
};
class AmmoFinishSpellSourceBranch : public SpellSourceBranch {
    ZORVAN_CLASS(AmmoFinishSpellSourceBranch, SpellSourceBranch)
public:
    SpellLeaf* CreateSpell(SkillLeaf* leaf, FProbe* probe) override;
};

/// Plays when the player emits ammo from a given list.
class AmmoEmitListenerLeaf : public SkillListenerLeaf {
    ZORVAN_CLASS(AmmoEmitListenerLeaf, SkillListenerLeaf)
public:
    void Receive(SkillBranch* component, FProbe* probe) override;
    // Compared with the object class of the ammo's owner, not with the ammo object itself. Must be
    // set before the leaf receives anything.
    FAmmoBundleData listenerData;
};
class AmmoEmitListenerBranch : public SkillListenerBranch {
    ZORVAN_CLASS(AmmoEmitListenerBranch, SkillListenerBranch)
};
class AmmoEmitListenerSourceBranch : public SpellSourceBranch {
    ZORVAN_CLASS(AmmoEmitListenerSourceBranch, SpellSourceBranch)
public:
    SpellLeaf* CreateSpell(SkillLeaf* leaf, FProbe* probe) override;
    // CreateSpell gets its leaf here, so a subclass can supply its own leaf type and keep the
    // setup and the binding. Must not return null, because CreateSpell uses the result unchecked.
    virtual AmmoEmitListenerLeaf* NewAmmoEmitListenerLeaf() { return New<AmmoEmitListenerLeaf>(); }

private:
    FAmmoBundleData listener;
};

} // namespace Zorvan::Game
