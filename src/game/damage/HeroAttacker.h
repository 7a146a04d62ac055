#pragma once

#include "game/ammo/FlipbookProcedure.h"
#include "game/damage/DamageOverrider.h"
#include "game/stats/ItemAffixCollector.h"
#include "tree/emitter/Attacker.h"

namespace Zorvan::Game {

/// The spell by which the hero's bullets and buffs hurt. For each hit it lets a builder fill its damage record, hands
/// the hit to the target, and tells the ammo whether that was hurt or killed. A hit allocates nothing.
class HeroAttackerLeaf : public Routable<AttackerLeaf>, public IAttachmentPort {
    ZORVAN_CLASS(HeroAttackerLeaf, Routable<AttackerLeaf>)
public:
    HeroAttackerLeaf();
    void Construct() override;
    void Mounted(FProbe* probe) override;
    /// Hurts nobody unless the probe leads to a hit.
    void Play(FProbe* probe) override;
    SpellSourceBranch* GetSource() const override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
    /// A damage builder runs after the attacker's own on every hit; anything else goes to the attacker's own.
    void AddPortElement(SkillLeaf* element, FProbe* probe) override;

    /// The hit, with the filled record on it; none when the probe leads to no hit.
    FAmmoTargetProbeContext* CalculateDamage(FProbe* probe);
    void AffectTarget(FAmmoTargetProbeContext* target);

    /// The record of the hit that is under way, or of the last one.
    FDungeonDamage* GetDamage() const { return damageContext; }
    ItemAffixCollectorLeaf* GetItemAffixCollector() const { return itemAffixCollectorLeaf; }
    FHeroDamageDefine* damageDefineData = nullptr;

private:
    Ptr<HeroAttackerSourceBranch> sourceBranch;
    Ref<FDungeonDamage> damageContext = MakeRef<FDungeonDamage>();
    /// The hooks of a hit may hit again. Each depth has a record of its own, so that the outer hit keeps its numbers.
    std::vector<Ref<FDungeonDamage>> depthRecords = {damageContext};
    std::size_t depth = 0;
    HeroDamageBuilderLeaf* damageBuilderLeaf = New<HeroDamageBuilderLeaf>();
    std::vector<DamageOverriderLeaf*> damageOverriderList;
    ItemAffixCollectorLeaf* itemAffixCollectorLeaf = New<ItemAffixCollectorLeaf>();
};

/// One of the hero's attacks: its damage, what raises it, and what replaces it for some hits.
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
