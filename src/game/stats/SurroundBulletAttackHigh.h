#pragma once

#include "game/stats/AttackPower.h"

namespace Zorvan::Game {

/// How much attack a circling bullet gains with each full turn.
struct FSurroundBulletAttackHighDefine {
    float attackHigh = 0;

    static void Describe(RecordBuilder<FSurroundBulletAttackHighDefine>& record);
};

/// Makes the hits of a circling bullet stronger with each full turn. Only the upper end of the attack grows.
class SurroundBulletAttackHighLeaf : public AttackPowerLeaf {
    ZORVAN_CLASS(SurroundBulletAttackHighLeaf, AttackPowerLeaf)
public:
    const FSurroundBulletAttackHighDefine* defineData = nullptr;

    void Construct() override;
    void AttachFormula(CommonFormulaLeaf* formula, FProbe* probe) override;
    float GetValue(FProbe* probe = nullptr) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
};

/// Creates operands that make the hits of a circling bullet stronger with each full turn.
class SurroundBulletAttackHighSourceBranch : public BattleAttributeSourceBranch {
    ZORVAN_CLASS(SurroundBulletAttackHighSourceBranch, BattleAttributeSourceBranch)
public:
    AffixLeaf* CreateAffix(SkillLeaf* leaf, FProbe* probe) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;

private:
    FSurroundBulletAttackHighDefine _surroundBulletAttackHigh;
};

} // namespace Zorvan::Game
