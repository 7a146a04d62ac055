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

/// The part of a role's body that content writes.
struct FlipbookRoleModelData {
    /// The node above the body, whose animator moves the body as a whole. Bosses rise and collapse by it. May be null.
    Ptr<Node> bodyRoot;
    /// Whether the picture turns to the left or the right with the aim.
    bool faceAim = true;

    static void Describe(RecordBuilder<FlipbookRoleModelData>& record);
};

/// Tells the body's animator what the role is doing, and shows or hides the body.
class FlipbookRoleModelBehaviorLeaf : public ModelBehavior {
    ZORVAN_CLASS(FlipbookRoleModelBehaviorLeaf, ModelBehavior)
public:
    static constexpr const char* runAnimationName = "CharacterRun";

    void Construct() override;
    /// Ends all stuns, since this is a new life of the role.
    void Init(FProbe* probe = nullptr) override;
    /// Shows or hides the body with its shadow and its light.
    virtual void RefreshVisibility();

    /// Says that the given source moves the role, or no longer does. The body runs while any source moves the role, and
    /// the role isn't kept from acting.
    void SetMoveState(AttributeLeaf* state, bool on);
    /// Adjusts the animation of the run to a speed in units a second.
    void SetMoveSpeed(float speed);
    /// Says that the given source stuns the role, or no longer does.
    void SetStunState(AttributeLeaf* state, bool on);
    bool IsStun() const { return stunStateContainer.IsOn(); }
    void SetHurtState();
    void SetDeadState(bool value);
    /// Shows the pose of a stun on a dying body. The role doesn't count as stunned.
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

/// Turns the picture of a role to the side at which the role aims.
class UpdateFaceModelBehaviorLeaf : public FlipbookRoleModelBehaviorLeaf {
    ZORVAN_CLASS(UpdateFaceModelBehaviorLeaf, FlipbookRoleModelBehaviorLeaf)
public:
    void Update(float deltaTime, FProbe* probe) override;
    /// Turns the picture to the side of the aim. It stays as it is when the aim points straight up or down, and while
    /// the role can't act.
    void UpdateFaceDirection(Vec2 aim);
    /// Tells whether the picture faces left.
    bool IsFlipbookMirrored() const { return flipbookMirrored; }

private:
    bool flipbookMirrored = false;
};

/// The body of a role at run time: its animators, its behaviours and its flash.
class FlipbookRoleModelLeaf : public RoleModelLeaf {
    ZORVAN_CLASS(FlipbookRoleModelLeaf, RoleModelLeaf)
public:
    const FFlashBodyEffectDefine* flashEffectDefineData = nullptr;
    const FlipbookRoleModelData* roleModelData = nullptr;

    FlipbookRoleModelLeaf();

    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void Update(float deltaTime, FProbe* probe) override;

    /// Sets the speeds of the animations. An animator forgets them whenever its node is switched on.
    void InitAnimationState();
    void PlayFlashEffect(FProbe* probe = nullptr);
    void StopFlashEffect(FProbe* probe = nullptr);

    FlipbookRoleModelBehaviorLeaf* GetFlipbookModelBehavior() const { return flipbookModelBehaviorLeaf; }
    void SetFlipbookModelBehavior(FlipbookRoleModelBehaviorLeaf* value);
    UpdateFaceModelBehaviorLeaf* GetUpdateFaceBehavior() const { return updateFaceBehaviorLeaf; }
    /// Returns the speeds of the body's animations. A role that has none gets the defaults, so this is never null.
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

/// The visible body of a role. Its collider leads bullets and radars to the role.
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

    // Each returns the role of the body, and null when the role is of another kind.
    CommonRoleBranch* GetCommonRole() const;
    BattleRoleBranch* GetBattleRole() const;
    HeroBranch* GetHero() const;
    EnemyBranch* GetEnemy() const;

private:
    FlipbookRoleModelLeaf* flipbookRoleModelLeaf = New<FlipbookRoleModelLeaf>();
};

} // namespace Zorvan::Game
