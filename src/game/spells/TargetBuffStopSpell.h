#pragma once

#include "game/ammo/CommonBuff.h"
#include "game/spells/FlipbookSpell.h"
#include "tree/spell/Intent.h"

namespace Zorvan::Game {

/// Answers the end of debuffs. A barrel attaches it while it emits for a hit; whenever one of the listed debuffs that
/// the target carries then stops, the spell plays on behalf of the ammo that was emitted for that target, if
/// that is still there.
class TargetBuffStopSpellLeaf : public FlipbookSpell<IntentSpellLeaf> {
    ZORVAN_CLASS(TargetBuffStopSpellLeaf, FlipbookSpell<IntentSpellLeaf>)
public:
    void Attach(FProbe* probe) override;
    void Play(FProbe* probe) override;
    const FBuffBundleData* filterData = nullptr;

private:
    /// One spell serves all the ammo of its barrel, on however many targets.
    struct Watch {
        Ptr<AmmoAbility> debuff, ammo;
    };

    std::vector<Watch> watchList;
    Ref<FProbeContext> ammoContextLeaf = MakeRef<FProbeContext>();
};

/// Makes spells that wait for debuffs to end.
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
