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

/// A spell that plays when an enemy takes a hit with one of the listed tags. If buffFilterData lists buffs, the enemy
/// must also have one of them. A hit that one of these spells causes does not play any of them.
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

/// Creates listeners for hits of certain kinds.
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
