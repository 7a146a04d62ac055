#pragma once

#include "game/spells/ItemListener.h"
#include "tree/ammo/AmmoEmitListener.h"

namespace Zorvan::Game {

/// Plays its spells when a hit emits ammo of one of the listed kinds, such as a buff. The spells get the context of
/// this hit as their probe. Ammo that a wand fires directly is ignored.
class CommonAmmoEmitListenerLeaf : public ItemListener<AmmoEmitListenerLeaf> {
    ZORVAN_CLASS(CommonAmmoEmitListenerLeaf, ItemListener<AmmoEmitListenerLeaf>)
public:
    void Play(FProbe* probe) override;
};

/// Creates listeners that play their spells when a hit emits a buff or other ammo.
class CommonAmmoEmitListenerSourceBranch : public ListenerSource<AmmoEmitListenerSourceBranch> {
    ZORVAN_CLASS(CommonAmmoEmitListenerSourceBranch, ListenerSource<AmmoEmitListenerSourceBranch>)
public:
    SpellLeaf* CreateSpell(SkillLeaf* leaf, FProbe* probe) override;
    AmmoEmitListenerLeaf* NewAmmoEmitListenerLeaf() override { return New<CommonAmmoEmitListenerLeaf>(); }
};

/// A listener for emitted ammo. It adds nothing to its base.
class ElementalEmitListenerLeaf : public AmmoEmitListenerLeaf {
    ZORVAN_CLASS(ElementalEmitListenerLeaf, AmmoEmitListenerLeaf)
};

} // namespace Zorvan::Game
