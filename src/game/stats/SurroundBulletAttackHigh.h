#pragma once

#include "game/stats/AttackPower.h"

namespace Zorvan::Game {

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
