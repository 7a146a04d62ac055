#pragma once

#include "game/stats/CommonFormula.h"
#include "tree/spell/SkillBuilder.h"
#include "tree/stat/Observer.h"

namespace Zorvan::Game {

class CommonBulletBarrelLeaf;
class SurroundBulletBuilderLeaf;

/// A ring of bullets around their emitter.
struct FSurroundBulletDefine {
    int muzzleCount = 6;
    /// In units, and in units a second at which the whole ring travels ahead.
    float _radius = 2, _forwardSpeed = 0;
    bool _invertRotation = false;

    static void Describe(RecordBuilder<FSurroundBulletDefine>& record);
};

/// How much faster a ring's machine has to fire, as a share, to keep its bullets evenly spread when there are more of
/// them or they fly faster. It is 0 at the authored values.
class SurroundBulletMachineAdjustLeaf : public ObserverLeaf {
    ZORVAN_CLASS(SurroundBulletMachineAdjustLeaf, ObserverLeaf)
public:
    float GetValue(FProbe* probe = nullptr) override;
    SurroundBulletBuilderLeaf* builderPointer = nullptr;
};

/// Sends bullets into their orbit, and lets the barrel fire one for each place of the ring.
class SurroundBulletBuilderLeaf : public SkillBuilderLeaf, public IFormulaCombinable {
    ZORVAN_CLASS(SurroundBulletBuilderLeaf, SkillBuilderLeaf)
public:
    void Construct() override;
    void Build(SkillBranch* component, FProbe* probe) override;
    /// Modifiers of "muzzleCount" then add places to the ring.
    void AttachFormula(CommonFormulaLeaf* formula, FProbe* probe) override;

    float GetMuzzleCount() const { return muzzleCountAttributeLeaf->GetValue(); }
    Ptr<CommonBulletBarrelLeaf> thisBarrelLeaf;
    const FSurroundBulletDefine& GetDefine() const { return defineData; }
    void SetDefine(const FSurroundBulletDefine& value) { defineData = value; }

private:
    AccumulateExpressLeaf* muzzleCountAttributeLeaf = New<AccumulateExpressLeaf>();
    SurroundBulletMachineAdjustLeaf* bulletMachineAdjustLeaf = New<SurroundBulletMachineAdjustLeaf>();
    FSurroundBulletDefine defineData;
};

/// Makes builders for rings.
class SurroundAmmoBehaviorSourceBranch : public SkillBuilderSourceBranch {
    ZORVAN_CLASS(SurroundAmmoBehaviorSourceBranch, SkillBuilderSourceBranch)
public:
    SpellLeaf* CreateSpell(SkillLeaf* leaf, FProbe* probe) override;

private:
    FSurroundBulletDefine _surround;
};

} // namespace Zorvan::Game
