#pragma once

#include "tree/base/Procedure.h"
#include "tree/base/SkillBranch.h"
#include "tree/base/TransformProbe.h"
#include "tree/model/AnimatorLeaf.h"

namespace Zorvan {
class Collider;
class Renderer;
} // namespace Zorvan

namespace Zorvan::Game {

class AnimationNotify;
class ModelBehavior;
class SkillModelBranch;

/// Names the model that was touched.
class FCollisionProbeContext : public FTransformProbeContext {
    ZORVAN_CLASS(FCollisionProbeContext, FTransformProbeContext)
public:
    Branch* GetTarget() const;
    /// Only a model is kept.
    void SetTarget(Branch* value);
    SkillModelBranch* GetTargetModel() const;
    void SetTargetModel(SkillModelBranch* value);
    Vec3 normalValue = Vec3(0);

private:
    Ptr<SkillModelBranch> targetModelBranch;
};

/// The body of an object at run time: its renderer and animator, what it does every frame, and its hooks for being
/// touched.
class SkillModelLeaf : public SkillLeaf {
    ZORVAN_CLASS(SkillModelLeaf, SkillLeaf)
public:
    void Init(FProbe* probe = nullptr) override;
    void Clear(FProbe* probe = nullptr) override;
    /// Something touches the body. When it is a model, the body is told that it received it.
    virtual void Enter(FProbe* probe);
    virtual void Exit(FProbe* probe) { ExecuteExit(probe); }
    virtual void Receive(FProbe* probe) { ExecuteReceive(probe); }
    virtual Branch* GetTargetComponent(Collider& collider);

    /// Finds the animator and the notify, and binds them. Leaves call it when they are constructed.
    void ConstructAnimator();
    void ExecuteEnter(FProbe* probe);
    void ExecuteExit(FProbe* probe);
    void ExecuteReceive(FProbe* probe);

    SkillModelBranch* GetModel() const;
    Renderer* GetPrimitive() const;
    void SetPrimitive(Renderer* value);
    Animator* GetAnimationPlayer() const;
    void SetAnimationPlayer(Animator* value);
    AnimatorLeaf* animatorPtr = nullptr;
    AnimationNotify* GetAnimationNotify() const;
    ModelBehavior* modelBehaviorPointer = nullptr;
    FProcedure* enterProcedureLeaf = nullptr;
    FProcedure* exitProcedureLeaf = nullptr;
    FProcedure* receiveProcedureLeaf = nullptr;

private:
    Ptr<AnimationNotify> animationNotifyComponent;
    Ptr<Animator> animationPlayer;
    Ptr<Renderer> primitiveComponent;
};

/// The visible, colliding body of an object, with its authored hooks. Its static look-ups find the model, or the
/// object, behind any collider.
class SkillModelBranch : public SkillBranch {
    ZORVAN_CLASS(SkillModelBranch, SkillBranch)
public:
    SkillModelBranch();
    void Edit() override;
    void Construct() override;
    /// Ticks every frame from then on, when the body has something to do.
    void Init(FProbe* probe = nullptr) override;
    void OnFrame() override;
    Leaf* GetRootLeaf() const override { return skillModelPointer; }
    virtual void Enter(FProbe* probe = nullptr);
    virtual void Exit(FProbe* probe = nullptr);
    virtual void Receive(FProbe* probe = nullptr);
    virtual Branch* GetTargetComponent(Collider& collider);

    SkillModelLeaf* GetLeaf() const { return skillModelPointer; }
    void EnrolLeaf(SkillModelLeaf* leaf) { skillModelPointer = leaf; }
    Renderer* GetPrimitive() const { return skillModelPointer->GetPrimitive(); }
    Animator* GetAnimationPlayer() const { return skillModelPointer->GetAnimationPlayer(); }
    AnimatorLeaf* GetAnimator() const { return skillModelPointer->animatorPtr; }
    AnimationNotify* GetAnimationNotify() const { return skillModelPointer->GetAnimationNotify(); }
    ModelBehavior* GetModelBehavior() const { return skillModelPointer->modelBehaviorPointer; }

    static SkillModelBranch* GetColliderModel(Collider& collider);
    static Chunk* GetColliderChunk(Collider& collider);

private:
    FProcedure *enterProcedure, *exitProcedure, *receiveProcedure;
    FAnimationArgumentDefine animationArgument;
    SkillModelLeaf* skillModelPointer = nullptr;
};

/// What a body does every frame.
class ModelBehavior : public SkillLeaf {
    ZORVAN_CLASS(ModelBehavior, SkillLeaf)
public:
    SkillModelBranch* GetModel() const { return Cast<SkillModelBranch>(GetObject()); }
    RoleBranch* GetRole() const;
};

} // namespace Zorvan::Game
