#pragma once

#include "tree/pawn/Role.h"
#include "tree/stat/Expression.h"

namespace Zorvan::Game {

class BattleRoleLeaf;
class CommonRoleBranch;
class CommonRoleLeaf;
struct FRoleActionDefine;

/// A state that several sources can cause at once, such as being stunned. Each source brings an attribute of its own,
/// which counts once however often it is set; the state holds until the last one has been taken back.
class StateCounter {
public:
    void Set(AttributeLeaf* source, bool isOn);
    bool IsOn() const { return sum->GetValue() > 1e-4f; }
    void Clear() { sum->Clear(); }

private:
    AccumulateExpressLeaf* sum = New<AccumulateExpressLeaf>(0.0f);
};

/// One thing that a role does. Its owner is the role's branch.
class RoleBehaviorLeaf : public SkillLeaf {
    ZORVAN_CLASS(RoleBehaviorLeaf, SkillLeaf)
public:
    RoleBranch* GetRole() const { return Cast<RoleBranch>(GetObject()); }
    CommonRoleBranch* GetCommonRoleBranch() const;
    CommonRoleLeaf* GetCommonRole() const;
};

/// The main behaviour of a role: whether it obeys, and what it cannot walk through.
class CommonRoleBehaviorLeaf : public RoleBehaviorLeaf {
    ZORVAN_CLASS(CommonRoleBehaviorLeaf, RoleBehaviorLeaf)
public:
    virtual void Started(FProbe* probe) {}
    virtual void Pause(FProbe* probe = nullptr) {}
    virtual void Resume(FProbe* probe = nullptr) {}
    virtual void Finished(FProbe* probe) {}

    virtual bool IsControllable() const { return true; }
    virtual void SetControllable(bool value) {}
    /// The layers that stop a walk, and a dash: a dash passes other roles and gaps in the floor.
    virtual int GetMoveLayerMask() const { return GapLayer | RoleLayer | ObstacleLayers; }
    virtual int GetDashLayerMask() const { return ObstacleLayers; }

    static constexpr int GapLayer = 1 << 7, RoleLayer = 1 << 8, ObstacleLayers = 1 << 9 | 1 << 10;
};

/// The main behaviour of a role that fights. It obeys while it lives and is neither paused, stunned nor staggered.
class BattleRoleBehaviorLeaf : public CommonRoleBehaviorLeaf {
    ZORVAN_CLASS(BattleRoleBehaviorLeaf, CommonRoleBehaviorLeaf)
public:
    void Construct() override;
    void Clear(FProbe* probe = nullptr) override;
    void Started(FProbe* probe) override;
    /// A walk that is under way is not ended.
    void Pause(FProbe* probe = nullptr) override { controllableFlag = false; }
    void Resume(FProbe* probe = nullptr) override { controllableFlag = true; }
    void Finished(FProbe* probe) override;

    bool IsControllable() const override;
    /// False also ends the walk.
    void SetControllable(bool value) override;
    /// Each wand of the role enters its own stagger here.
    void SetStagger(AttributeLeaf* state, bool on) { staggerContainer.Set(state, on); }

    BattleRoleLeaf* GetBattleRole() const { return battleRoleLeaf; }
    const FRoleActionDefine* actionDefine = nullptr;

private:
    BattleRoleLeaf* battleRoleLeaf = nullptr;
    StateCounter staggerContainer;
    bool controllableFlag = true;
};

/// How a role attacks. The probe is an FIndexProbeContext that names the button, or the skill.
class FightBehaviorLeaf : public RoleBehaviorLeaf {
    ZORVAN_CLASS(FightBehaviorLeaf, RoleBehaviorLeaf)
public:
    virtual void StartAttack(FProbe* probe) {}
    virtual void StopAttack(FProbe* probe) {}
    virtual bool IsAttacking(FProbe* probe) { return false; }
};

/// Where a role aims. Every frame it turns the role's aim slot, on which its wands hang, that way.
class AimBehaviorLeaf : public RoleBehaviorLeaf {
    ZORVAN_CLASS(AimBehaviorLeaf, RoleBehaviorLeaf)
public:
    void Update(float deltaTime, FProbe* probe) override;

    /// Where the role is steered.
    virtual Vec2 GetInputDirection() const { return Vec2(0); }
    virtual void SetInputDirection(Vec2 value) {}
    virtual CommonRoleBranch* GetTarget() const { return nullptr; }

    /// Of any length.
    Vec2 aimDirectionVector = Vec2(0);
    /// The rotation towards a direction, turned over while the body faces left.
    Quat GetMirrorRotation(Vec2 direction) const;
};

} // namespace Zorvan::Game
