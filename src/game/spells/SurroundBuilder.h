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
    /// Units from the centre to a bullet.
    float _radius = 2;
    /// Units per second at which the whole ring travels ahead. With 0 it follows the role.
    float _forwardSpeed = 0;
    bool _invertRotation = false;

    static void Describe(RecordBuilder<FSurroundBulletDefine>& record);
};

/// Keeps the bullets of a ring evenly spread. When runes add bullets or make them faster, the barrel has to fire faster
/// too; this is by which share. It is 0 as long as no rune changes the ring.
class SurroundBulletMachineAdjustLeaf : public ObserverLeaf {
    ZORVAN_CLASS(SurroundBulletMachineAdjustLeaf, ObserverLeaf)
public:
    SurroundBulletBuilderLeaf* builderPointer = nullptr;

    float GetValue(FProbe* probe = nullptr) override;
};

/// Sends bullets into orbit, and lets the barrel fire one for each place of the ring.
class SurroundBulletBuilderLeaf : public SkillBuilderLeaf, public IFormulaCombinable {
    ZORVAN_CLASS(SurroundBulletBuilderLeaf, SkillBuilderLeaf)
public:
    Ptr<CommonBulletBarrelLeaf> thisBarrelLeaf;
    FSurroundBulletDefine defineData;

    void Construct() override;
    void Build(SkillBranch* component, FProbe* probe) override;
    /// Lets runes add places to the ring, through the attribute "muzzleCount".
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
