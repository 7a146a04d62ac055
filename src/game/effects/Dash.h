#pragma once

#include "game/effects/Transport.h"

namespace Zorvan::Game {

class BattleRoleBranch;
class FloatAttributeLeaf;

/// How far a dash or a knock-back moves a role, and how long it takes.
class FDashDefine : public FTransportDefineBase {
    ZORVAN_CLASS(FDashDefine, FTransportDefineBase)
public:
    /// In units.
    float _distance = 1;
    /// `duration` is the time that the movement takes. `stay` is the time after the movement in which the role cannot
    /// act. Both are in seconds.
    float duration = 0.05f, stay = 0;
    /// If true, the role's walking animation plays during the dash.
    bool _animate = false;
};

/// Moves a role quickly over a fixed distance, in the direction in which the role is steered. If Play is called during
/// a dash, the current dash ends.
class DashLeaf : public TransportLeaf {
    ZORVAN_CLASS(DashLeaf, TransportLeaf)
public:
    DashLeaf();
    void Init(FProbe* probe = nullptr) override;
    void Play(FProbe* probe) override;
    /// Returns the role that is moved, or null.
    virtual BattleRoleBranch* GetDashRole(FProbe* probe) const;
    /// Returns the place to which the role is moved.
    virtual Vec2 GetDashTarget(BattleRoleBranch& role, FProbe* probe) const;

    FDashDefine* GetDashDefine() const { return dashDefineData; }
    void SetDashDefine(FDashDefine* value) { tansportDefineBase = dashDefineData = value; }

protected:
    /// Ends the current dash. Does nothing if there is none.
    void BreakOff(FProbe* probe);

private:
    FDashDefine* dashDefineData = nullptr;
    FloatAttributeLeaf* moveStateLeaf;
    /// The role that is being moved; null between two dashes.
    Ptr<BattleRoleBranch> dashRoleObj;
    RoutineHandle dashTask;

    Routine Dash(Ref<FProbe> probe);
    void Release(FProbe* probe);
    void ShowWalk(bool isWalking);
};

/// Creates a dash of the class L for `asking`, the leaf that requests it.
template<class L> L* MakeDashFor(SkillLeaf* asking, FDashDefine* define) {
    L* dash = NewFor<L>(asking);
    dash->SetDashDefine(define);
    dash->SetRoute(IItemRoutable::GetRoute(asking));
    dash->Construct();
    return dash;
}

/// Creates the dash of a role.
class DashSourceBranch : public TransportSourceBranch {
    ZORVAN_CLASS(DashSourceBranch, TransportSourceBranch)
public:
    void DataLoaded() override;
    SpellLeaf* CreateSpell(SkillLeaf* leaf, FProbe* probe) override;

private:
    FDashDefine* _dash = New<FDashDefine>();
};

} // namespace Zorvan::Game
