#pragma once

#include "game/roles/CommonRole.h"
#include "game/roles/PoseCache.h"
#include "game/roles/Radar.h"
#include "game/roles/RoleState.h"

namespace Zorvan::Game {

/// A role that fights: it has health, can be hurt, attacks with wands and carries a health bar. Hero and enemy make
/// their own kinds of these parts and construct them.
class BattleRoleLeaf : public CommonRoleLeaf {
    ZORVAN_CLASS(BattleRoleLeaf, CommonRoleLeaf)
public:
    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void Clear(FProbe* probe = nullptr) override;
    void Update(float deltaTime, FProbe* probe) override;
    void Spawned(FProbe* probe) override;
    void Finish(FProbe* probe) override;

    BattleSurviveBehaviorLeaf* GetSurvive() const override { return surviveBehaviorPointer; }
    /// Any other kind than that of a fighting role leaves it without one.
    void SetSurvive(SurviveBehaviorLeaf* value) override;
    BattleSurviveBehaviorLeaf* GetBattleSurvive() const { return surviveBehaviorPointer; }
    BattleRoleStateLeaf* GetRoleState() const { return battleRoleStatePointer; }
    BattleRoleBehaviorLeaf* GetBattleRoleBehavior() const { return battleRoleBehaviorPointer; }
    FightBehaviorLeaf* fightBehaviorPointer = nullptr;
    PoseCacheBehaviorLeaf* GetPoseCache() const { return poseCacheLeaf; }
    StateWidgetRoleBehaviorLeaf* GetStateWidgetBehavior() const { return stateWidgetBehaviorLeaf; }

protected:
    void SetParts(BattleRoleStateLeaf* state, BattleRoleBehaviorLeaf* behavior, BattleSurviveBehaviorLeaf* survive,
                  FightBehaviorLeaf* fight, AimBehaviorLeaf* aim);

private:
    BattleRoleStateLeaf* battleRoleStatePointer = nullptr;
    BattleRoleBehaviorLeaf* battleRoleBehaviorPointer = nullptr;
    BattleSurviveBehaviorLeaf* surviveBehaviorPointer = nullptr;
    PoseCacheBehaviorLeaf* poseCacheLeaf = New<PoseCacheBehaviorLeaf>(0.2f);
    StateWidgetRoleBehaviorLeaf* stateWidgetBehaviorLeaf = New<StateWidgetRoleBehaviorLeaf>();
};

/// The root of a hero or an enemy.
class BattleRoleBranch : public CommonRoleBranch {
    ZORVAN_CLASS(BattleRoleBranch, CommonRoleBranch)
public:
    /// May be left out.
    Ptr<RadarBranch> _radar;

    void Edit() override;
    void Construct() override;
    void Clear(FProbe* probe = nullptr) override;

    /// What becomes of the object when the role has finished, and when its death is over.
    virtual void FinishNative(FProbe* probe) {}
    virtual void DeadNative(FProbe* probe) {}

    BattleRoleLeaf* GetBattleRole() const { return static_cast<BattleRoleLeaf*>(GetRole()); }
    BattleRoleStateLeaf* GetRoleState() const { return GetBattleRole()->GetRoleState(); }
    BattleRoleBehaviorLeaf* GetBattleRoleBehavior() const { return GetBattleRole()->GetBattleRoleBehavior(); }
    BattleSurviveBehaviorLeaf* GetBattleSurvive() const { return GetBattleRole()->GetBattleSurvive(); }
    FightBehaviorLeaf* GetFight() const { return GetBattleRole()->fightBehaviorPointer; }
    PoseCacheBehaviorLeaf* GetPoseCache() const { return GetBattleRole()->GetPoseCache(); }

protected:
    /// Game time while the role lives and real time otherwise, for those whose death pauses the game.
    float GetStagedDeltaTime() const;
};

} // namespace Zorvan::Game
