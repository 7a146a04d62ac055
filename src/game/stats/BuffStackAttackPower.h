#pragma once

#include <string>
#include <vector>

#include "game/items/SkillAddress.h"
#include "game/stats/AttackPower.h"

namespace Zorvan::Game {

class BuffAmmoChunk;
class BuffBranch;
class BuffStackObserver;

/// The settings of an operand that makes hits stronger with each stack of a buff.
struct FBuffStackAttackPowerData {
    float _power = 0;
    /// Rune modifiers with the symbol of this attribute raise the power. If null, modifiers with the symbol
    /// "attackPower" raise it.
    Ptr<BattleAttributeSourceAsset> attribute;
    /// The port to which Attach adds the operand. If no port is set here, Attach uses the port in its probe, if there
    /// is one.
    FSkillAddressDefine address;
    /// The buffs whose stacks are counted. Used only by TargetBuffStackAttackPowerLeaf.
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

/// Makes a hit stronger with each stack of a buff on the target. If the target has several of the listed buffs, only
/// the first of these buffs is counted.
class TargetBuffStackAttackPowerLeaf : public BuffStackAttackPowerLeaf {
    ZORVAN_CLASS(TargetBuffStackAttackPowerLeaf, BuffStackAttackPowerLeaf)

protected:
    BuffBranch* FindBuff(FProbe& probe) const override;
};

/// Creates operands that make the hits of a buff stronger with each of its stacks.
class BuffStackAttackPowerSourceBranch : public BattleAttributeSourceBranch {
    ZORVAN_CLASS(BuffStackAttackPowerSourceBranch, BattleAttributeSourceBranch)
public:
    AffixLeaf* CreateAffix(SkillLeaf* leaf, FProbe* probe) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
    virtual BuffStackAttackPowerLeaf* NewBuffStackAttackPower() { return New<BuffStackAttackPowerLeaf>(); }

protected:
    FBuffStackAttackPowerData _buffStackAttackPower;
};

/// For bullets that a buff fires: creates operands that make the bullet stronger with each stack of that buff.
class CreatorBuffStackAttackPowerSourceBranch : public BuffStackAttackPowerSourceBranch {
    ZORVAN_CLASS(CreatorBuffStackAttackPowerSourceBranch, BuffStackAttackPowerSourceBranch)
public:
    BuffStackAttackPowerLeaf* NewBuffStackAttackPower() override { return New<CreatorBuffStackAttackPowerLeaf>(); }
};

/// Creates operands that make a hit stronger with each stack of a buff on the target.
class TargetBuffStackAttackPowerSourceBranch : public BuffStackAttackPowerSourceBranch {
    ZORVAN_CLASS(TargetBuffStackAttackPowerSourceBranch, BuffStackAttackPowerSourceBranch)
public:
    void DataLoaded() override;
    BuffStackAttackPowerLeaf* NewBuffStackAttackPower() override { return New<TargetBuffStackAttackPowerLeaf>(); }

private:
    std::vector<Ptr<BuffAmmoChunk>> _buffClasses;
};

} // namespace Zorvan::Game
