#pragma once

#include "game/roles/StateCounter.h"
#include "tree/pawn/Role.h"

namespace Zorvan::Game {

class BattleRoleLeaf;
class CommonRoleBranch;
class CommonRoleLeaf;
struct FRoleActionDefine;

/// Base class for the behaviours of a role. Each behaviour has one task, such as walking, aiming, attacking or
/// surviving.
class RoleBehaviorLeaf : public SkillLeaf {
    ZORVAN_CLASS(RoleBehaviorLeaf, SkillLeaf)
public:
    RoleBranch* GetRole() const { return Cast<RoleBranch>(GetObject()); }
    CommonRoleBranch* GetCommonRoleBranch() const;
    CommonRoleLeaf* GetCommonRole() const;
};

/// Base class for the main behaviours of roles. The main behaviour decides whether the role can act and which obstacles
/// stop it.
class CommonRoleBehaviorLeaf : public RoleBehaviorLeaf {
    ZORVAN_CLASS(CommonRoleBehaviorLeaf, RoleBehaviorLeaf)
public:
    virtual void Started(FProbe* probe) {}
    virtual void Pause(FProbe* probe = nullptr) {}
    virtual void Resume(FProbe* probe = nullptr) {}
    virtual void Finished(FProbe* probe) {}

    /// Returns true if the role can currently walk and attack.
    virtual bool IsControllable() const { return true; }
    virtual void SetControllable(bool value) {}
    /// Returns the physics layers that stop a walk.
    virtual int GetMoveLayerMask() const { return GapLayer | RoleLayer | ObstacleLayers; }
    /// Returns the physics layers that stop a dash. Other roles and gaps in the floor do not stop it.
    virtual int GetDashLayerMask() const { return ObstacleLayers; }

    static constexpr int GapLayer = 1 << 7, RoleLayer = 1 << 8, ObstacleLayers = 1 << 9 | 1 << 10;
};

/// The main behaviour of a role that fights. The role can act while it is alive, unless it is paused or stunned or one
/// of its wands blocks it.
class BattleRoleBehaviorLeaf : public CommonRoleBehaviorLeaf {
    ZORVAN_CLASS(BattleRoleBehaviorLeaf, CommonRoleBehaviorLeaf)
public:
    const FRoleActionDefine* actionDefine = nullptr;

    void Construct() override;
    void Clear(FProbe* probe = nullptr) override;
    void Started(FProbe* probe) override;
    /// Prevents the role from acting. If it is walking to a destination, the walk continues after Resume.
    void Pause(FProbe* probe = nullptr) override { controllableFlag = false; }
    void Resume(FProbe* probe = nullptr) override { controllableFlag = true; }
    void Finished(FProbe* probe) override;

    bool IsControllable() const override;
    /// Sets whether the role can act. False also stops its walk.
    void SetControllable(bool value) override;
    /// If `on` is true, the role cannot act while the value of `state` is above 0. If `on` is false, `state` no longer
    /// affects the role.
    void SetStagger(AttributeLeaf* state, bool on) { staggerContainer.Set(state, on); }

    BattleRoleLeaf* GetBattleRole() const { return battleRoleLeaf; }

private:
    BattleRoleLeaf* battleRoleLeaf = nullptr;
    StateCounter staggerContainer;
    bool controllableFlag = true;
};

} // namespace Zorvan::Game
