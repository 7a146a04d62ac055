#pragma once

#include <string>
#include <vector>

#include "game/items/SkillAddress.h"
#include "game/stats/AttackPower.h"

namespace Zorvan::Game {

class BuffAmmoChunk;
class BuffBranch;
class BuffStackObserver;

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

} // namespace Zorvan::Game
