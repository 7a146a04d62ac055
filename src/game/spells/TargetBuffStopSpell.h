#pragma once

#include "game/ammo/CommonBuff.h"
#include "game/spells/FlipbookSpell.h"
#include "tree/spell/IntentSpell.h"

namespace Zorvan::Game {

/// Plays when one of the listed debuffs ends on a role. A barrel attaches it while a hit causes new ammo. When a debuff
/// of the role that was hit ends later, the spell plays with the context of that ammo, provided that the ammo still
/// exists.
class TargetBuffStopSpellLeaf : public FlipbookSpell<IntentSpellLeaf> {
    ZORVAN_CLASS(TargetBuffStopSpellLeaf, FlipbookSpell<IntentSpellLeaf>)
public:
    const FBuffBundleData* filterData = nullptr;

    void Attach(FProbe* probe) override;
    void Play(FProbe* probe) override;

private:
    /// A debuff whose end is awaited, and the ammo with whose context the spell then plays. One spell watches all the
    /// debuffs that its barrel's hits have met.
    struct Watch {
        Ptr<AmmoAbility> debuff, ammo;
    };

    std::vector<Watch> watchList;
    Ref<FProbeContext> ammoContextLeaf = MakeRef<FProbeContext>();
};

/// Creates a spell that plays when a debuff ends.
class TargetBuffStopSpellSourceBranch : public SpellSourceBranch {
    ZORVAN_CLASS(TargetBuffStopSpellSourceBranch, SpellSourceBranch)
public:
    void DataLoaded() override;
    SpellLeaf* CreateSpell(SkillLeaf* leaf, FProbe* probe) override;

private:
    FBuffBundleData filter;
    FFlipbookProcedureSourceData* onPlay = New<FFlipbookProcedureSourceData>();
};

} // namespace Zorvan::Game
