#pragma once

#include <vector>

#include "game/damage/Elemental.h"
#include "game/spells/ItemListener.h"
#include "tree/spell/SkillListener.h"

namespace Zorvan::Game {

class BulletAmmoChunk;

/// The element for which a listener waits, and the bullets whose hits it ignores.
struct FElementalHitData {
    EElemental elemental = EElemental::None;
    std::vector<Ptr<BulletAmmoChunk>> excludeBullets;

    static void Describe(RecordBuilder<FElementalHitData>& record);
};

/// A spell that plays when an enemy takes a hit with a certain element. While it plays, it ignores all hits, because it
/// may cause hits with the same element.
class ElementalHitListenerLeaf : public ItemListener<SkillListenerLeaf> {
    ZORVAN_CLASS(ElementalHitListenerLeaf, ItemListener<SkillListenerLeaf>)
public:
    const FElementalHitData* listenerData = nullptr;

    void Receive(SkillBranch* component, FProbe* probe) override;

private:
    bool isPlaying = false;
};

/// Creates a spell that plays when an enemy takes a hit with a certain element.
class ElementalHitListenerSourceBranch : public ListenerSource<SpellSourceBranch> {
    ZORVAN_CLASS(ElementalHitListenerSourceBranch, ListenerSource<SpellSourceBranch>)
public:
    SpellLeaf* CreateSpell(SkillLeaf* leaf, FProbe* probe) override;

private:
    FElementalHitData listener;
};

} // namespace Zorvan::Game
