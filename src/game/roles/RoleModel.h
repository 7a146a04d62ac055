#pragma once

#include "game/roles/StateCounter.h"
#include "tree/model/AnimationNotify.h"
#include "tree/model/AnimatorLeaf.h"
#include "tree/model/SkillModel.h"
#include "tree/pawn/RolePawn.h"

namespace Zorvan::Game {

class BattleRoleBranch;
class CommonRoleBranch;
class EnemyBranch;
struct FFlashBodyEffectDefine;
struct FFlipbookRoleArgumentDefine;
class FlipbookFlashAffectorLeaf;
class FlipbookRoleModelBranch;
class HeroBranch;

/// The settings of a role's body in content files.
struct FlipbookRoleModelData {
    /// A node above the body. Its animator moves the whole body, for example when a boss rises from the floor. May be
    /// null.
    Ptr<Node> bodyRoot;
    /// If true, the picture of the body faces left or right, depending on the aim.
    bool faceAim = true;

    static void Describe(RecordBuilder<FlipbookRoleModelData>& record);
};

/// Sets the state of the body's animator to what the role is doing, and shows or hides the body.
class FlipbookRoleModelBehaviorLeaf : public ModelBehavior {
    ZORVAN_CLASS(FlipbookRoleModelBehaviorLeaf, ModelBehavior)
public:
    static constexpr const char* runAnimationName = "CharacterRun";

    void Construct() override;
    /// Removes all stuns that are left over from the role's previous life.
    void Init(FProbe* probe = nullptr) override;
    /// Called when the visibility has changed. Shows or hides the body with its shadow and its light.
    virtual void RefreshVisibility();

    /// Called when something starts or stops moving the role, such as a walk. `state` identifies the cause. While there
    /// is any cause and the role can act, the body plays its run animation.
    void SetMoveState(AttributeLeaf* state, bool on);
    /// Adapts the speed of the run animation to the speed of the role, which is given in units per second.
    void SetMoveSpeed(float speed);
    /// Called when a stun starts or ends. `state` identifies the cause, because several stuns can last at the same
    /// time. The role is stunned until all of them have ended.
    void SetStunState(AttributeLeaf* state, bool on);
    bool IsStun() const { return stunStateContainer.IsOn(); }
    void SetHurtState();
    void SetDeadState(bool value);
    /// Sets whether the body looks stunned while the role dies. Does not change the result of IsStun.
    void SetDeadStunState(bool value);

    void SetVisible(bool value);

    FlipbookRoleModelBranch* GetFlipbookRoleModel() const;
    CommonRoleBranch* GetCommonRole() const;
    BattleRoleBranch* GetBattleRole() const;

private:
    bool visible = true;
    float runAnimationLength = 0;
    StateCounter moveStateContainer, stunStateContainer;

    AnimatorLeaf& GetAnimator() const;
};

/// Makes the picture of a role face left or right, depending on the aim.
class UpdateFaceModelBehaviorLeaf : public FlipbookRoleModelBehaviorLeaf {
    ZORVAN_CLASS(UpdateFaceModelBehaviorLeaf, FlipbookRoleModelBehaviorLeaf)
public:
    void Update(float deltaTime, FProbe* probe) override;
    /// Makes the picture face left or right, depending on the aim. Does nothing if the aim points straight up or down,
    /// or if the role cannot act.
    void UpdateFaceDirection(Vec2 aim);
    /// Returns true if the picture faces left.
    bool IsFlipbookMirrored() const { return flipbookMirrored; }

private:
    bool flipbookMirrored = false;
};

/// The leaf for a role's visible body. It owns the body's animators, behaviours and flash effect.
class FlipbookRoleModelLeaf : public RoleModelLeaf {
    ZORVAN_CLASS(FlipbookRoleModelLeaf, RoleModelLeaf)
public:
    const FFlashBodyEffectDefine* flashEffectDefineData = nullptr;
    const FlipbookRoleModelData* roleModelData = nullptr;

    FlipbookRoleModelLeaf();

    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void Update(float deltaTime, FProbe* probe) override;

    /// Sets the speeds of the animations. Must be called each time the body's node becomes active, because the animator
    /// then resets its parameters.
    void InitAnimationState();
    void PlayFlashEffect(FProbe* probe = nullptr);
    void StopFlashEffect(FProbe* probe = nullptr);

    FlipbookRoleModelBehaviorLeaf* GetFlipbookModelBehavior() const { return flipbookModelBehaviorLeaf; }
    void SetFlipbookModelBehavior(FlipbookRoleModelBehaviorLeaf* value);
    UpdateFaceModelBehaviorLeaf* GetUpdateFaceBehavior() const { return updateFaceBehaviorLeaf; }
    /// Returns the speeds of the body's animations. If the role has no such settings, returns the defaults, never null.
    const FFlipbookRoleArgumentDefine* GetFlipbookArgument() const;
    void SetFlipbookArgument(const FFlipbookRoleArgumentDefine* value) { flipbookArgumentData = value; }
    AnimatorLeaf* GetRootAnimator() const { return rootAnimatorLeaf; }
    AnimationNotify* GetRootAnimationNotify() const { return rootAnimationNotifyComponent; }

private:
    UpdateFaceModelBehaviorLeaf* updateFaceBehaviorLeaf = New<UpdateFaceModelBehaviorLeaf>();
    FlipbookRoleModelBehaviorLeaf* flipbookModelBehaviorLeaf = nullptr;
    const FFlipbookRoleArgumentDefine* flipbookArgumentData = nullptr;
    AnimatorLeaf* rootAnimatorLeaf = New<AnimatorLeaf>();
    Ptr<AnimationNotify> rootAnimationNotifyComponent;
    FlipbookFlashAffectorLeaf* flipbookFlashAffectorLeaf = nullptr;

    void ConstructRootAnimator();
    void ConstructFlash(const CommonRoleBranch* role);
};

/// The component for a role's visible body. Its node has the collider through which bullets and radars find the role.
class FlipbookRoleModelBranch : public RoleModelBranch {
    ZORVAN_CLASS(FlipbookRoleModelBranch, RoleModelBranch)
public:
    FlipbookRoleModelData roleModel;

    FlipbookRoleModelBranch();

    void Edit() override;
    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void OnFrame() override;

    void PlayFlashEffect(FProbe* probe = nullptr) { flipbookRoleModelLeaf->PlayFlashEffect(probe); }
    void InitAnimationState() { flipbookRoleModelLeaf->InitAnimationState(); }

    FlipbookRoleModelLeaf* GetLeaf() const { return flipbookRoleModelLeaf; }
    FlipbookRoleModelBehaviorLeaf* GetFlipbookModelBehavior() const { return GetLeaf()->GetFlipbookModelBehavior(); }
    bool IsFlipbookMirrored() const { return GetLeaf()->GetUpdateFaceBehavior()->IsFlipbookMirrored(); }
    const FFlipbookRoleArgumentDefine* GetFlipbookAnimationState() const { return GetLeaf()->GetFlipbookArgument(); }
    const FFlashBodyEffectDefine* GetFlashEffectDefine() const { return GetLeaf()->flashEffectDefineData; }

    // These functions return the role of the body, or null if the role is of another class.
    CommonRoleBranch* GetCommonRole() const;
    BattleRoleBranch* GetBattleRole() const;
    HeroBranch* GetHero() const;
    EnemyBranch* GetEnemy() const;

private:
    FlipbookRoleModelLeaf* flipbookRoleModelLeaf = New<FlipbookRoleModelLeaf>();
};

} // namespace Zorvan::Game
