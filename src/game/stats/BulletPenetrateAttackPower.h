#pragma once

#include "game/stats/AttackPower.h"

namespace Zorvan::Game {

class PenetrateCountObserver;

/// The settings of an operand that makes a bullet stronger with each target that it has passed through.
struct FBulletPenetrateAttackPowerData {
    float power = 0;
    /// Rune modifiers with the symbol of this attribute raise `power`. If the attribute is null, modifiers with the
    /// symbol "attackPower" raise `power`.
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

/// Creates operands that make a bullet stronger with each target that it has passed through.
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

} // namespace Zorvan::Game
