#pragma once

#include "game/roles/RoleBehavior.h"
#include "game/roles/RoleSource.h"
#include "tree/model/AnimationNotify.h"

namespace Zorvan {
class Material;
}
namespace Zorvan::Runtime {
class CurveSource;
}

namespace Zorvan::Game {

class BattleRoleBranch;
class EnemyBranch;
class FlipbookFlashAffectorLeaf;
class FlipbookRoleModelBranch;
class HeroBranch;

/// Factors on the speeds of a body's clips. That of the run counts rounds of its clip for each unit of the way.
struct FFlipbookRoleArgumentDefine {
    float _idleSpeed = 1, _runSpeed = 1, deadSpeed = 1;

    static void Describe(RecordBuilder<FFlipbookRoleArgumentDefine>& record);
};

/// How a body flashes when it is hit; without a curve it does not.
struct FFlashBodyEffectDefine {
    Ptr<CurveSource> _flashCurve;
    /// How many flashes fit into a second.
    float _flashSpeed = 1;
    /// For a hit, and for one that was evaded.
    Color _flashColor, _evadeColor;
    float _flashStrength = 1;
    /// For particles that take their shape from this body.
    Ptr<Material> _brokenMaterial;

    static void Describe(RecordBuilder<FFlashBodyEffectDefine>& record);
};

/// The part of a role's source that speaks of its body.
class FlipbookRoleArgumentSourceBranch : public CommonRoleSourceBranch {
    ZORVAN_CLASS(FlipbookRoleArgumentSourceBranch, CommonRoleSourceBranch)
public:
    FFlipbookRoleArgumentDefine _bodyArgument;
    FFlashBodyEffectDefine _flashBodyEffect;
};

/// What a pawn says about its body.
struct FlipbookRoleModelData {
    /// The node above the body whose animator moves it as a whole, as a boss rises and collapses.
    Ptr<Node> bodyRoot;
    /// Whether the picture turns left and right with the aim.
    bool faceAim = true;

    static void Describe(RecordBuilder<FlipbookRoleModelData>& record);
};

/// Tells the body's animator what the role is doing, and shows or hides the body.
class FlipbookRoleModelBehaviorLeaf : public ModelBehavior {
    ZORVAN_CLASS(FlipbookRoleModelBehaviorLeaf, ModelBehavior)
public:
    static constexpr const char* runAnimationName = "CharacterRun";

    void Construct() override;
    /// No stun lasts into a new life.
    void Init(FProbe* probe = nullptr) override;
    virtual void RefreshVisibility();

    /// The body runs while any source moves it and the role obeys.
    void SetMoveState(AttributeLeaf* state, bool on);
    /// Lets the feet keep up with so many units a second.
    void SetMoveSpeed(float speed);
    void SetStunState(AttributeLeaf* state, bool on);
    bool IsStun() const { return stunStateContainer.IsOn(); }
    void SetHurtState();
    void SetDeadState(bool value);
    /// The pose of a stun without being one.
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

/// Turns the picture of a role to the side it aims at.
class UpdateFaceModelBehaviorLeaf : public FlipbookRoleModelBehaviorLeaf {
    ZORVAN_CLASS(UpdateFaceModelBehaviorLeaf, FlipbookRoleModelBehaviorLeaf)
public:
    void Update(float deltaTime, FProbe* probe) override;
    /// An aim straight up or down, and a role that does not obey, keep the last side.
    void UpdateFaceDirection(Vec2 aim);
    /// True while it faces left.
    bool IsFlipbookMirrored() const { return flipbookMirrored; }

private:
    bool flipbookMirrored = false;
};

/// The body of a role at run time: its animators, its behaviours and its flash.
class FlipbookRoleModelLeaf : public RoleModelLeaf {
    ZORVAN_CLASS(FlipbookRoleModelLeaf, RoleModelLeaf)
public:
    FlipbookRoleModelLeaf();

    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void Update(float deltaTime, FProbe* probe) override;

    /// Writes the speeds of the clips anew, which an animator forgets whenever its node is switched on.
    void InitAnimationState();
    void PlayFlashEffect(FProbe* probe = nullptr);
    void StopFlashEffect(FProbe* probe = nullptr);

    FlipbookRoleModelBehaviorLeaf* GetFlipbookModelBehavior() const { return flipbookModelBehaviorLeaf; }
    void SetFlipbookModelBehavior(FlipbookRoleModelBehaviorLeaf* value);
    UpdateFaceModelBehaviorLeaf* GetUpdateFaceBehavior() const { return updateFaceBehaviorLeaf; }
    /// Never none: a role without one has the usual values.
    const FFlipbookRoleArgumentDefine* GetFlipbookArgument() const;
    void SetFlipbookArgument(const FFlipbookRoleArgumentDefine* value) { flipbookArgumentData = value; }
    const FFlashBodyEffectDefine* flashEffectDefineData = nullptr;
    const FlipbookRoleModelData* roleModelData = nullptr;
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

/// The visible body of a role, and what bullets and radars find behind its collider.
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
    const FlipbookRoleModelData* GetRoleModelData() const { return &roleModel; }
    FlipbookRoleModelBehaviorLeaf* GetFlipbookModelBehavior() const { return GetLeaf()->GetFlipbookModelBehavior(); }
    bool IsFlipbookMirrored() const { return GetLeaf()->GetUpdateFaceBehavior()->IsFlipbookMirrored(); }
    const FFlipbookRoleArgumentDefine* GetFlipbookAnimationState() const { return GetLeaf()->GetFlipbookArgument(); }
    const FFlashBodyEffectDefine* GetFlashEffectDefine() const { return GetLeaf()->flashEffectDefineData; }

    // Its role, when that is of this kind.
    CommonRoleBranch* GetCommonRole() const;
    BattleRoleBranch* GetBattleRole() const;
    HeroBranch* GetHero() const;
    EnemyBranch* GetEnemy() const;

private:
    FlipbookRoleModelLeaf* flipbookRoleModelLeaf = New<FlipbookRoleModelLeaf>();
};

/// Receives the calls that the clips of a body make.
class FlipbookRoleAnimationNotify : public AnimationNotify {
    ZORVAN_CLASS(FlipbookRoleAnimationNotify, AnimationNotify)
public:
    static constexpr const char* fadeCommand = "Fade";
    static constexpr const char* endCommand = "End";
    static constexpr const char* deadCommand = "DeadFinished";

    /// The moment at which an attack is let go.
    void Cast() { NotifyTick(); }
    void Act(int value) { NotifyTickIndex(value); }
    void NotifyInt(int value) { NotifyTickIndex(value); }
    void Appear() { NotifyStart(); }
    /// From here on a wand of the same weight may break the pose.
    void Fade() { NotifyTickName(fadeCommand); }
    void End() { NotifyFinish(); }
    void DeadFinished() { NotifyTickName(deadCommand); }
};

} // namespace Zorvan::Game
