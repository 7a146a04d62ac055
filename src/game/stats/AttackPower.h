#pragma once

#include "game/items/SkillAddress.h"
#include "game/stats/AttributeSource.h"
#include "game/stats/CommonFormula.h"

namespace Zorvan::Game {

class BuffAmmoChunk;
class BuffBranch;
class BuffStackObserver;
class PenetrateCountObserver;

// Operands of an attack formula whose worth depends on the ammo that hits. They are asked with the damage record, and
// count 0 for any other probe.

/// A power for each of something that a hit can count. Modifiers under the leaf's symbol raise the power.
class AttackPowerLeaf : public CommonFormulaLeaf, public IFormulaCombinable {
    ZORVAN_CLASS(AttackPowerLeaf, CommonFormulaLeaf)
public:
    /// Joins the wand power or the magic power of a hero's attack formula, and ignores all other formulas.
    void AttachFormula(CommonFormulaLeaf* formula, FProbe* probe) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
    float GetPower() const { return powerAttributeLeaf->GetValue(); }
    float GetInitPower() const { return powerAttributeLeaf->GetInitial(); }

protected:
    AccumulateExpressLeaf* powerAttributeLeaf = New<AccumulateExpressLeaf>();
};

/// The power for each stack of a buff.
struct FBuffStackAttackPowerData {
    float _power = 0;
    /// Whose symbol raises the power; "attackPower" without one.
    Ptr<BattleAttributeSourceAsset> attribute;
    /// The port that it goes to when it is attached; without one, whoever attaches it.
    FSkillAddressDefine address;
    std::vector<Ptr<BuffAmmoChunk>> buffClassList;

    static void Describe(RecordBuilder<FBuffStackAttackPowerData>& record);
};

/// Counts the stacks of the buff that hits.
class BuffStackAttackPowerLeaf : public AttackPowerLeaf {
    ZORVAN_CLASS(BuffStackAttackPowerLeaf, AttackPowerLeaf)
public:
    BuffStackAttackPowerLeaf();
    void Construct() override;
    void Attach(FProbe* probe) override;
    float GetValue(FProbe* probe = nullptr) override;
    std::string GetSymbol() const override;
    const FBuffStackAttackPowerData* attackPowerData = nullptr;

protected:
    /// The buff whose stacks count for a hit, or none.
    virtual BuffBranch* FindBuff(FProbe& probe) const;

private:
    BuffStackObserver* buffStackObserverLeaf;
    Ref<FProbeContext> buffProbeContext = MakeRef<FProbeContext>();
};

/// Counts the stacks of the buff that has emitted the bullet that hits.
class CreatorBuffStackAttackPowerLeaf : public BuffStackAttackPowerLeaf {
    ZORVAN_CLASS(CreatorBuffStackAttackPowerLeaf, BuffStackAttackPowerLeaf)

protected:
    BuffBranch* FindBuff(FProbe& probe) const override;
};

/// Counts the stacks of the first of the listed buffs that the target carries.
class TargetBuffStackAttackPowerLeaf : public BuffStackAttackPowerLeaf {
    ZORVAN_CLASS(TargetBuffStackAttackPowerLeaf, BuffStackAttackPowerLeaf)

protected:
    BuffBranch* FindBuff(FProbe& probe) const override;
};

/// Makes powers for the stacks of the buff that hits.
class BuffStackAttackPowerSourceBranch : public BattleAttributeSourceBranch {
    ZORVAN_CLASS(BuffStackAttackPowerSourceBranch, BattleAttributeSourceBranch)
public:
    AffixLeaf* CreateAffix(SkillLeaf* leaf, FProbe* probe) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
    virtual BuffStackAttackPowerLeaf* NewBuffStackAttackPower() { return New<BuffStackAttackPowerLeaf>(); }

protected:
    FBuffStackAttackPowerData _buffStackAttackPower;
};

/// Makes powers for the stacks of the buff behind a bullet.
class CreatorBuffStackAttackPowerSourceBranch : public BuffStackAttackPowerSourceBranch {
    ZORVAN_CLASS(CreatorBuffStackAttackPowerSourceBranch, BuffStackAttackPowerSourceBranch)
public:
    BuffStackAttackPowerLeaf* NewBuffStackAttackPower() override { return New<CreatorBuffStackAttackPowerLeaf>(); }
};

/// Makes powers for the stacks of a buff on the target.
class TargetBuffStackAttackPowerSourceBranch : public BuffStackAttackPowerSourceBranch {
    ZORVAN_CLASS(TargetBuffStackAttackPowerSourceBranch, BuffStackAttackPowerSourceBranch)
public:
    void DataLoaded() override;
    BuffStackAttackPowerLeaf* NewBuffStackAttackPower() override { return New<TargetBuffStackAttackPowerLeaf>(); }

private:
    std::vector<Ptr<BuffAmmoChunk>> _buffClasses;
};

/// The power for each target that a bullet has gone through.
struct FBulletPenetrateAttackPowerData {
    float power = 0;
    /// Whose symbol raises the power; "attackPower" without one.
    Ptr<BattleAttributeSourceAsset> attribute;

    static void Describe(RecordBuilder<FBulletPenetrateAttackPowerData>& record);
};

/// Counts the targets that the bullet has entered before this one.
class BulletPenetrateAttackPowerLeaf : public AttackPowerLeaf {
    ZORVAN_CLASS(BulletPenetrateAttackPowerLeaf, AttackPowerLeaf)
public:
    BulletPenetrateAttackPowerLeaf();
    void Construct() override;
    float GetValue(FProbe* probe = nullptr) override;
    std::string GetSymbol() const override;
    const FBulletPenetrateAttackPowerData* attackPowerData = nullptr;

private:
    PenetrateCountObserver* penetrateCountObserverLeaf;
};

/// Makes powers for piercing bullets.
class BulletPenetrateAttackPowerSourceBranch : public BattleAttributeSourceBranch {
    ZORVAN_CLASS(BulletPenetrateAttackPowerSourceBranch, BattleAttributeSourceBranch)
public:
    AffixLeaf* CreateAffix(SkillLeaf* leaf, FProbe* probe) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
    virtual BulletPenetrateAttackPowerLeaf* NewBulletPenetrateAttackPower() {
        return New<BulletPenetrateAttackPowerLeaf>();
    }

private:
    FBulletPenetrateAttackPowerData attackPower;
};

/// The attack that each whole revolution adds to the upper end.
struct FSurroundBulletAttackHighDefine {
    float attackHigh = 0;

    static void Describe(RecordBuilder<FSurroundBulletAttackHighDefine>& record);
};

/// Counts the whole revolutions of an orbiting bullet, and raises the upper end of the attack instead of its power.
class SurroundBulletAttackHighLeaf : public AttackPowerLeaf {
    ZORVAN_CLASS(SurroundBulletAttackHighLeaf, AttackPowerLeaf)
public:
    void Construct() override;
    void AttachFormula(CommonFormulaLeaf* formula, FProbe* probe) override;
    float GetValue(FProbe* probe = nullptr) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
    void SetDefine(const FSurroundBulletAttackHighDefine* value) { defineData = value; }

private:
    const FSurroundBulletAttackHighDefine* defineData = nullptr;
};

/// Makes such operands for orbiting bullets.
class SurroundBulletAttackHighSourceBranch : public BattleAttributeSourceBranch {
    ZORVAN_CLASS(SurroundBulletAttackHighSourceBranch, BattleAttributeSourceBranch)
public:
    AffixLeaf* CreateAffix(SkillLeaf* leaf, FProbe* probe) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;

private:
    FSurroundBulletAttackHighDefine _surroundBulletAttackHigh;
};

} // namespace Zorvan::Game
