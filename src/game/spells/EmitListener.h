#pragma once

#include "game/spells/ItemListener.h"
#include "tree/ammo/AmmoEmitListener.h"

namespace Zorvan::Game {

/// A spell that plays when a hit emits ammo of one of the listed kinds. The hook gets the context of that hit. Ammo
/// that a wand fires directly is ignored.
class CommonAmmoEmitListenerLeaf : public ItemListener<AmmoEmitListenerLeaf> {
    ZORVAN_CLASS(CommonAmmoEmitListenerLeaf, ItemListener<AmmoEmitListenerLeaf>)
public:
    void Play(FProbe* probe) override;
};

/// Creates listeners for ammo that is emitted by hits.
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
