#pragma once

#include <vector>

#include "game/ammo/CommonBuff.h"
#include "game/damage/DamageTag.h"
#include "game/spells/ItemListener.h"
#include "tree/spell/SkillListener.h"

namespace Zorvan::Game {

class CommonAmmoChunk;
class FAmmoTargetProbeContext;

/// The ammo whose hits a listener ignores.
struct FDamageHitExcludeData {
    std::vector<Ptr<CommonAmmoChunk>> ammoClasses;

    static void Describe(RecordBuilder<FDamageHitExcludeData>& record);
};

/// Plays when an enemy takes a hit with one of the listed tags. If buffs are listed, the enemy must also carry one of
/// them. The spells get a copy of the hit whose content is this listener; the hits that they cause are not reported to
/// listeners.
class DamageHitListenerLeaf : public ItemListener<SkillListenerLeaf> {
    ZORVAN_CLASS(DamageHitListenerLeaf, ItemListener<SkillListenerLeaf>)
public:
    const FDamageHitData* damageHitData = nullptr;
    const FBuffBundleData* buffFilterData = nullptr;
    const FDamageHitExcludeData* excludeData = nullptr;

    void Receive(SkillBranch* component, FProbe* probe) override;

private:
    bool Accepts(FAmmoTargetProbeContext& hit) const;
};

/// Creates a listener for hits of some kinds.
class DamageHitListenerSourceBranch : public ListenerSource<SpellSourceBranch> {
    ZORVAN_CLASS(DamageHitListenerSourceBranch, ListenerSource<SpellSourceBranch>)
public:
    SpellLeaf* CreateSpell(SkillLeaf* leaf, FProbe* probe) override;

private:
    FDamageHitData listener;
    FBuffBundleData buffFilter;
    FDamageHitExcludeData exclude;
};

} // namespace Zorvan::Game
