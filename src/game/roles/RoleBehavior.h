#pragma once

#include "game/roles/StateCounter.h"
#include "tree/pawn/Role.h"

namespace Zorvan::Game {

class BattleRoleLeaf;
class CommonRoleBranch;
class CommonRoleLeaf;
struct FRoleActionDefine;

/// The base of the behaviours of a role. Each does one thing for the role: it walks, aims, attacks or survives.
class RoleBehaviorLeaf : public SkillLeaf {
    ZORVAN_CLASS(RoleBehaviorLeaf, SkillLeaf)
public:
    RoleBranch* GetRole() const { return Cast<RoleBranch>(GetObject()); }
    CommonRoleBranch* GetCommonRoleBranch() const;
    CommonRoleLeaf* GetCommonRole() const;
};

/// The base of the main behaviours of roles. It tells whether the role can act, and which obstacles stop it.
class CommonRoleBehaviorLeaf : public RoleBehaviorLeaf {
    ZORVAN_CLASS(CommonRoleBehaviorLeaf, RoleBehaviorLeaf)
public:
    virtual void Started(FProbe* probe) {}
    virtual void Pause(FProbe* probe = nullptr) {}
    virtual void Resume(FProbe* probe = nullptr) {}
    virtual void Finished(FProbe* probe) {}

    /// Tells whether the role can walk and attack at the moment.
    virtual bool IsControllable() const { return true; }
    virtual void SetControllable(bool value) {}
    /// Returns the physics layers that stop a walk.
    virtual int GetMoveLayerMask() const { return GapLayer | RoleLayer | ObstacleLayers; }
    /// Returns the physics layers that stop a dash, which goes through other roles and over gaps in the floor.
    virtual int GetDashLayerMask() const { return ObstacleLayers; }

    static constexpr int GapLayer = 1 << 7, RoleLayer = 1 << 8, ObstacleLayers = 1 << 9 | 1 << 10;
};

/// The main behaviour of a role that fights. The role can act while it is alive, and neither paused nor stunned nor
/// kept busy by one of its wands.
class BattleRoleBehaviorLeaf : public CommonRoleBehaviorLeaf {
    ZORVAN_CLASS(BattleRoleBehaviorLeaf, CommonRoleBehaviorLeaf)
public:
    const FRoleActionDefine* actionDefine = nullptr;

    void Construct() override;
    void Clear(FProbe* probe = nullptr) override;
    void Started(FProbe* probe) override;
    /// Keeps the role from acting. A walk towards a goal goes on.
    void Pause(FProbe* probe = nullptr) override { controllableFlag = false; }
    void Resume(FProbe* probe = nullptr) override { controllableFlag = true; }
    void Finished(FProbe* probe) override;

    bool IsControllable() const override;
    /// Lets the role act or keeps it from that, which also ends its walk.
    void SetControllable(bool value) override;
    /// Adds or removes a wand's state. While a wand that was added keeps its role busy, the role can't act.
    void SetStagger(AttributeLeaf* state, bool on) { staggerContainer.Set(state, on); }

    BattleRoleLeaf* GetBattleRole() const { return battleRoleLeaf; }

private:
    BattleRoleLeaf* battleRoleLeaf = nullptr;
    StateCounter staggerContainer;
    bool controllableFlag = true;
};

} // namespace Zorvan::Game
