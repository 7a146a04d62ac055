#pragma once

#include "game/roles/CommonRole.h"
#include "game/roles/FightBehavior.h"
#include "game/roles/PoseCache.h"
#include "game/roles/Radar.h"
#include "game/roles/RoleState.h"

namespace Zorvan::Game {

/// Base class for roles that fight: heroes and enemies. Such a role has health, can be hurt, attacks with wands and has
/// a health bar.
class BattleRoleLeaf : public CommonRoleLeaf {
    ZORVAN_CLASS(BattleRoleLeaf, CommonRoleLeaf)
public:
    /// Starts and stops the attacks of the role.
    FightBehaviorLeaf* fightBehaviorPointer = nullptr;

    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void Clear(FProbe* probe = nullptr) override;
    void Update(float deltaTime, FProbe* probe) override;
    void Spawned(FProbe* probe) override;
    void Finish(FProbe* probe) override;

    BattleSurviveBehaviorLeaf* GetSurvive() const override { return surviveBehaviorPointer; }
    /// Sets the survive behaviour. If `value` is not a BattleSurviveBehaviorLeaf, sets it to null.
    void SetSurvive(SurviveBehaviorLeaf* value) override;
    BattleSurviveBehaviorLeaf* GetBattleSurvive() const { return surviveBehaviorPointer; }
    BattleRoleStateLeaf* GetRoleState() const { return battleRoleStatePointer; }
    BattleRoleBehaviorLeaf* GetBattleRoleBehavior() const { return battleRoleBehaviorPointer; }
    PoseCacheBehaviorLeaf* GetPoseCache() const { return poseCacheLeaf; }
    StateWidgetRoleBehaviorLeaf* GetStateWidgetBehavior() const { return stateWidgetBehaviorLeaf; }

protected:
    /// Sets the parts of the role. Subclasses call this in their constructors, and construct the parts later, in
    /// Construct.
    void SetParts(BattleRoleStateLeaf* state, BattleRoleBehaviorLeaf* behavior, BattleSurviveBehaviorLeaf* survive,
                  FightBehaviorLeaf* fight, AimBehaviorLeaf* aim);

private:
    BattleRoleStateLeaf* battleRoleStatePointer = nullptr;
    BattleRoleBehaviorLeaf* battleRoleBehaviorPointer = nullptr;
    BattleSurviveBehaviorLeaf* surviveBehaviorPointer = nullptr;
    PoseCacheBehaviorLeaf* poseCacheLeaf = New<PoseCacheBehaviorLeaf>(0.2f);
    StateWidgetRoleBehaviorLeaf* stateWidgetBehaviorLeaf = New<StateWidgetRoleBehaviorLeaf>();
};

/// Base class for the root branches of heroes and enemies.
class BattleRoleBranch : public CommonRoleBranch {
    ZORVAN_CLASS(BattleRoleBranch, CommonRoleBranch)
public:
    /// The trigger that knows which enemies are near. May be null.
    Ptr<RadarBranch> _radar;

    void Edit() override;
    void Construct() override;
    void Clear(FProbe* probe = nullptr) override;

    /// Called when the role begins to die.
    virtual void FinishNative(FProbe* probe) {}
    /// Called when the effects of the role's death are over.
    virtual void DeadNative(FProbe* probe) {}

    BattleRoleLeaf* GetBattleRole() const { return static_cast<BattleRoleLeaf*>(GetRole()); }
    BattleRoleStateLeaf* GetRoleState() const { return GetBattleRole()->GetRoleState(); }
    BattleRoleBehaviorLeaf* GetBattleRoleBehavior() const { return GetBattleRole()->GetBattleRoleBehavior(); }
    BattleSurviveBehaviorLeaf* GetBattleSurvive() const { return GetBattleRole()->GetBattleSurvive(); }
    FightBehaviorLeaf* GetFight() const { return GetBattleRole()->fightBehaviorPointer; }
    PoseCacheBehaviorLeaf* GetPoseCache() const { return GetBattleRole()->GetPoseCache(); }

protected:
    /// Returns the seconds since the last frame: in game time while the role is alive, and in real time otherwise,
    /// because some deaths pause the game.
    float GetStagedDeltaTime() const;
};

} // namespace Zorvan::Game
