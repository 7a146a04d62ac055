#pragma once

#include "game/ammo/FlipbookProcedure.h"
#include "game/damage/DamageOverrider.h"
#include "game/stats/ItemAffixCollector.h"
#include "tree/emitter/Attacker.h"

namespace Zorvan::Game {

/// The spell for the hits of the hero's bullets and buffs. It calculates the damage, applies it to the target, and
/// notifies the ammo whether the target was hurt or killed. A hit allocates no memory.
class HeroAttackerLeaf : public Routable<AttackerLeaf>, public IAttachmentPort {
    ZORVAN_CLASS(HeroAttackerLeaf, Routable<AttackerLeaf>)
public:
    FHeroDamageDefine* damageDefineData = nullptr;

    HeroAttackerLeaf();
    void Construct() override;
    void Mounted(FProbe* probe) override;
    /// Carries out the hit that the probe describes. Does nothing if the probe describes no hit.
    void Play(FProbe* probe) override;
    SpellSourceBranch* GetSource() const override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
    /// Adds `element`, for example a part of a rune. If it is a damage builder, it runs on every hit, after the
    /// attacker's own builder. Otherwise it is added to the attacker's own builder.
    void AddPortElement(SkillLeaf* element, FProbe* probe) override;

    /// Returns the context of the hit with its damage filled in, or null if the probe describes no hit.
    FAmmoTargetProbeContext* CalculateDamage(FProbe* probe);
    /// Applies the damage to the target, and notifies the ammo of the result.
    void AffectTarget(FAmmoTargetProbeContext* target);

    /// Returns the record of the current hit. Between hits, returns the record of the last hit.
    FDungeonDamage* GetDamage() const { return damageContext; }
    ItemAffixCollectorLeaf* GetItemAffixCollector() const { return itemAffixCollectorLeaf; }

private:
    Ptr<HeroAttackerSourceBranch> sourceBranch;
    Ref<FDungeonDamage> damageContext = MakeRef<FDungeonDamage>();
    /// One record for each level of nested hits. The hooks of a hit can cause a further hit, which must not overwrite
    /// the record of the first hit.
    std::vector<Ref<FDungeonDamage>> depthRecords = {damageContext};
    std::size_t depth = 0;
    HeroDamageBuilderLeaf* damageBuilderLeaf = New<HeroDamageBuilderLeaf>();
    std::vector<DamageOverriderLeaf*> damageOverriderList;
    ItemAffixCollectorLeaf* itemAffixCollectorLeaf = New<ItemAffixCollectorLeaf>();
};

/// Describes one of the hero's attacks: its damage, the affixes that raise it, and the overriders that replace it for
/// some hits.
class HeroAttackerSourceBranch : public AttackerSourceBranch, public IPropertyDescribable {
    ZORVAN_CLASS(HeroAttackerSourceBranch, AttackerSourceBranch)
public:
    void DataLoaded() override;
    SpellLeaf* CreateSpell(SkillLeaf* leaf, FProbe* probe) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;

private:
    FHeroDamageDefine* _damage = New<FHeroDamageDefine>();
    std::vector<FBattleModifierDefine> _affixes;
    std::vector<Ptr<DamageOverriderSourceBranch>> overriders;
    FFlipbookProcedureSourceData* onPlay = New<FFlipbookProcedureSourceData>();
};

} // namespace Zorvan::Game
