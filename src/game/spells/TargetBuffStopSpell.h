#pragma once

#include "game/ammo/CommonBuff.h"
#include "game/spells/FlipbookSpell.h"
#include "tree/spell/IntentSpell.h"

namespace Zorvan::Game {

/// A spell that plays when a debuff ends. Attach is called when a hit makes a barrel emit an ammo. From then on, the
/// spell watches those debuffs of the hit role that `filterData` contains. When one of these debuffs ends, the spell
/// plays with the context of the ammo, if the ammo still exists.
class TargetBuffStopSpellLeaf : public FlipbookSpell<IntentSpellLeaf> {
    ZORVAN_CLASS(TargetBuffStopSpellLeaf, FlipbookSpell<IntentSpellLeaf>)
public:
    const FBuffBundleData* filterData = nullptr;

    void Attach(FProbe* probe) override;
    void Play(FProbe* probe) override;

private:
    /// A debuff that has not ended yet, and an ammo. When the debuff ends, the spell plays with the context of this
    /// ammo.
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
