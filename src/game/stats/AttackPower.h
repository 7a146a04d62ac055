#pragma once

#include "game/items/SkillAddress.h"
#include "game/stats/AttributeSource.h"
#include "game/stats/CommonFormula.h"

namespace Zorvan::Game {

class BuffAmmoChunk;
class BuffBranch;
class BuffStackObserver;
class PenetrateCountObserver;

// These operands of an attack formula make a hit stronger, the more there is of something: stacks of a buff, targets
// that the bullet has gone through. Their probe is the damage record of the hit. With any other probe their value is 0.

/// The base of these operands. The power counts once for each thing that the hit can count, and runes can raise it
/// under the symbol of the operand.
class AttackPowerLeaf : public CommonFormulaLeaf, public IFormulaCombinable {
    ZORVAN_CLASS(AttackPowerLeaf, CommonFormulaLeaf)
public:
    /// Adds the operand to the wand power or the magic power of a hero's attack formula. Ignores all other formulas.
    void AttachFormula(CommonFormulaLeaf* formula, FProbe* probe) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
    float GetPower() const { return powerAttributeLeaf->GetValue(); }
    /// Returns the power before runes raise it.
    float GetInitPower() const { return powerAttributeLeaf->GetInitial(); }

protected:
    AccumulateExpressLeaf* powerAttributeLeaf = New<AccumulateExpressLeaf>();
};

/// The power for each stack of a buff.
struct FBuffStackAttackPowerData {
    float _power = 0;
    /// The attribute whose symbol raises the power. It is "attackPower" if this is null.
    Ptr<BattleAttributeSourceAsset> attribute;
    /// The port that gets the operand. Without an address, whoever attaches the operand gets it.
    FSkillAddressDefine address;
    /// The buffs that count. Only TargetBuffStackAttackPowerLeaf uses this.
    std::vector<Ptr<BuffAmmoChunk>> buffClassList;

    static void Describe(RecordBuilder<FBuffStackAttackPowerData>& record);
};

/// Makes the hits of a buff stronger with each of its stacks.
class BuffStackAttackPowerLeaf : public AttackPowerLeaf {
    ZORVAN_CLASS(BuffStackAttackPowerLeaf, AttackPowerLeaf)
public:
    const FBuffStackAttackPowerData* attackPowerData = nullptr;

    BuffStackAttackPowerLeaf();
    void Construct() override;
    void Attach(FProbe* probe) override;
    float GetValue(FProbe* probe = nullptr) override;
    std::string GetSymbol() const override;

protected:
    /// Returns the buff whose stacks count for a hit, or null.
    virtual BuffBranch* FindBuff(FProbe& probe) const;

private:
    BuffStackObserver* buffStackObserverLeaf;
    Ref<FProbeContext> buffProbeContext = MakeRef<FProbeContext>();
};

/// Makes the hits of a bullet stronger with each stack of the buff that has fired it.
class CreatorBuffStackAttackPowerLeaf : public BuffStackAttackPowerLeaf {
    ZORVAN_CLASS(CreatorBuffStackAttackPowerLeaf, BuffStackAttackPowerLeaf)

protected:
    BuffBranch* FindBuff(FProbe& probe) const override;
};

/// Makes a hit stronger with each stack of a buff that the target carries. Of the listed buffs only the first one
/// counts.
class TargetBuffStackAttackPowerLeaf : public BuffStackAttackPowerLeaf {
    ZORVAN_CLASS(TargetBuffStackAttackPowerLeaf, BuffStackAttackPowerLeaf)

protected:
    BuffBranch* FindBuff(FProbe& probe) const override;
};

/// Creates a power for the stacks of the buff that hits.
class BuffStackAttackPowerSourceBranch : public BattleAttributeSourceBranch {
    ZORVAN_CLASS(BuffStackAttackPowerSourceBranch, BattleAttributeSourceBranch)
public:
    AffixLeaf* CreateAffix(SkillLeaf* leaf, FProbe* probe) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
    virtual BuffStackAttackPowerLeaf* NewBuffStackAttackPower() { return New<BuffStackAttackPowerLeaf>(); }

protected:
    FBuffStackAttackPowerData _buffStackAttackPower;
};

/// Creates a power for the stacks of the buff that has fired the bullet.
class CreatorBuffStackAttackPowerSourceBranch : public BuffStackAttackPowerSourceBranch {
    ZORVAN_CLASS(CreatorBuffStackAttackPowerSourceBranch, BuffStackAttackPowerSourceBranch)
public:
    BuffStackAttackPowerLeaf* NewBuffStackAttackPower() override { return New<CreatorBuffStackAttackPowerLeaf>(); }
};

/// Creates a power for the stacks of a buff on the target.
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
    /// The attribute whose symbol raises the power. It is "attackPower" if this is null.
    Ptr<BattleAttributeSourceAsset> attribute;

    static void Describe(RecordBuilder<FBulletPenetrateAttackPowerData>& record);
};

/// Makes the hits of a bullet stronger with each target that it has gone through before.
class BulletPenetrateAttackPowerLeaf : public AttackPowerLeaf {
    ZORVAN_CLASS(BulletPenetrateAttackPowerLeaf, AttackPowerLeaf)
public:
    const FBulletPenetrateAttackPowerData* attackPowerData = nullptr;

    BulletPenetrateAttackPowerLeaf();
    void Construct() override;
    float GetValue(FProbe* probe = nullptr) override;
    std::string GetSymbol() const override;

private:
    PenetrateCountObserver* penetrateCountObserverLeaf;
};

/// Creates a power for the targets that a bullet has gone through.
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

/// The attack that each whole revolution of a bullet adds.
struct FSurroundBulletAttackHighDefine {
    float attackHigh = 0;

    static void Describe(RecordBuilder<FSurroundBulletAttackHighDefine>& record);
};

/// Makes the hits of an orbiting bullet stronger with each whole revolution. It raises the upper end of the attack, and
/// not its power.
class SurroundBulletAttackHighLeaf : public AttackPowerLeaf {
    ZORVAN_CLASS(SurroundBulletAttackHighLeaf, AttackPowerLeaf)
public:
    const FSurroundBulletAttackHighDefine* defineData = nullptr;

    void Construct() override;
    void AttachFormula(CommonFormulaLeaf* formula, FProbe* probe) override;
    float GetValue(FProbe* probe = nullptr) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
};

/// Creates an operand for the revolutions of an orbiting bullet.
class SurroundBulletAttackHighSourceBranch : public BattleAttributeSourceBranch {
    ZORVAN_CLASS(SurroundBulletAttackHighSourceBranch, BattleAttributeSourceBranch)
public:
    AffixLeaf* CreateAffix(SkillLeaf* leaf, FProbe* probe) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;

private:
    FSurroundBulletAttackHighDefine _surroundBulletAttackHigh;
};

} // namespace Zorvan::Game
