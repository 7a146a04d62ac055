#pragma once

#include "game/stats/CommonFormula.h"
#include "tree/spell/SkillBuilder.h"
#include "tree/stat/Observer.h"

namespace Zorvan::Game {

class CommonBulletBarrelLeaf;
class SurroundBulletBuilderLeaf;

/// A ring of bullets around the role that fires them.
struct FSurroundBulletDefine {
    /// The number of bullets in the ring.
    int muzzleCount = 6;
    /// The distance from the center to a bullet, in units.
    float _radius = 2;
    /// The speed with which the ring flies straight ahead, in units per second. If 0, the ring follows the role.
    float _forwardSpeed = 0;
    bool _invertRotation = false;

    static void Describe(RecordBuilder<FSurroundBulletDefine>& record);
};

/// Makes the barrel fire faster when runes add bullets to a ring or make its bullets faster. Otherwise the bullets
/// would not be evenly distributed on the ring. The value is a fraction: 0.1 makes the barrel fire 10% faster.
class SurroundBulletMachineAdjustLeaf : public ObserverLeaf {
    ZORVAN_CLASS(SurroundBulletMachineAdjustLeaf, ObserverLeaf)
public:
    SurroundBulletBuilderLeaf* builderPointer = nullptr;

    float GetValue(FProbe* probe = nullptr) override;
};

/// Makes the bullets of a barrel circle on a ring, and makes the barrel fire one bullet for each place on the ring.
class SurroundBulletBuilderLeaf : public SkillBuilderLeaf, public IFormulaCombinable {
    ZORVAN_CLASS(SurroundBulletBuilderLeaf, SkillBuilderLeaf)
public:
    Ptr<CommonBulletBarrelLeaf> thisBarrelLeaf;
    FSurroundBulletDefine defineData;

    void Construct() override;
    void Build(SkillBranch* component, FProbe* probe) override;
    /// Lets runes add bullets to the ring, through the attribute "muzzleCount".
    void AttachFormula(CommonFormulaLeaf* formula, FProbe* probe) override;

    float GetMuzzleCount() const { return muzzleCountAttributeLeaf->GetValue(); }

private:
    AccumulateExpressLeaf* muzzleCountAttributeLeaf = New<AccumulateExpressLeaf>();
    SurroundBulletMachineAdjustLeaf* bulletMachineAdjustLeaf = New<SurroundBulletMachineAdjustLeaf>();
};

/// Creates a builder for a ring of bullets.
class SurroundAmmoBehaviorSourceBranch : public SkillBuilderSourceBranch {
    ZORVAN_CLASS(SurroundAmmoBehaviorSourceBranch, SkillBuilderSourceBranch)
public:
    SpellLeaf* CreateSpell(SkillLeaf* leaf, FProbe* probe) override;

private:
    FSurroundBulletDefine _surround;
};

} // namespace Zorvan::Game
