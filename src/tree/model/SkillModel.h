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

/// Describes a contact between two bodies: which model was touched, and where.
class FCollisionProbeContext : public FTransformProbeContext {
    ZORVAN_CLASS(FCollisionProbeContext, FTransformProbeContext)
public:
    Ptr<SkillModelBranch> targetModelBranch; ///< The touched model. Null if the touched object has no model.
    Vec3 normalValue = Vec3(0);
};

/// The visible body of an object. It has a renderer, an animator, a behaviour that runs every frame, and hooks for
/// contacts with other bodies.
class SkillModelLeaf : public SkillLeaf {
    ZORVAN_CLASS(SkillModelLeaf, SkillLeaf)
public:
    Ptr<Renderer> primitiveComponent;
    Ptr<Animator> animationPlayer;
    AnimatorLeaf* animatorPtr = nullptr;
    ModelBehavior* modelBehaviorPointer = nullptr;
    FProcedure* onEnter = nullptr;
    FProcedure* onExit = nullptr;
    FProcedure* onReceive = nullptr;

    void Init(FProbe* probe = nullptr) override;
    void Clear(FProbe* probe = nullptr) override;
    /// Called when another object touches this body. Plays the enter hook, and also calls Receive if the other object
    /// has a model.
    virtual void Enter(FProbe* probe);
    virtual void Exit(FProbe* probe) { ExecuteExit(probe); }
    virtual void Receive(FProbe* probe) { ExecuteReceive(probe); }
    virtual Branch* GetTargetComponent(Collider& collider);

    /// Finds the animator and its AnimationNotify, and connects them to this leaf. Subclasses call this while they are
    /// constructed.
    void ConstructAnimator();
    void ExecuteEnter(FProbe* probe) { PerformProcedure(onEnter, probe); }
    void ExecuteExit(FProbe* probe) { PerformProcedure(onExit, probe); }
    void ExecuteReceive(FProbe* probe) { PerformProcedure(onReceive, probe); }

    SkillModelBranch* GetModel() const;
    AnimationNotify* GetAnimationNotify() const;

private:
    Ptr<AnimationNotify> animationNotifyComponent;
};

/// The component for the visible, colliding body of an object, with hooks that content sets. Its static functions find
/// the model or the chunk to which a collider belongs.
class SkillModelBranch : public SkillBranch {
    ZORVAN_CLASS(SkillModelBranch, SkillBranch)
public:
    SkillModelBranch();
    void Edit() override;
    void Construct() override;
    /// Resets the hooks, and starts updating every frame if the body has a ModelBehavior.
    void Init(FProbe* probe = nullptr) override;
    void OnFrame() override;
    Leaf* GetRootLeaf() const override { return skillModelPointer; }
    virtual void Enter(FProbe* probe = nullptr);
    virtual void Exit(FProbe* probe = nullptr);
    virtual void Receive(FProbe* probe = nullptr);
    virtual Branch* GetTargetComponent(Collider& collider);

    SkillModelLeaf* GetLeaf() const { return skillModelPointer; }
    void EnrolLeaf(SkillModelLeaf* leaf) { skillModelPointer = leaf; }
    Renderer* GetPrimitive() const { return skillModelPointer->primitiveComponent; }
    Animator* GetAnimationPlayer() const { return skillModelPointer->animationPlayer; }
    AnimatorLeaf* GetAnimator() const { return skillModelPointer->animatorPtr; }
    AnimationNotify* GetAnimationNotify() const { return skillModelPointer->GetAnimationNotify(); }

    /// Returns the model that a collider belongs to, or null.
    static SkillModelBranch* GetColliderModel(Collider& collider);
    /// Returns the chunk that a collider belongs to, or null.
    static Chunk* GetColliderChunk(Collider& collider);

private:
    FProcedure *enterProcedure, *exitProcedure, *receiveProcedure;
    FAnimationArgumentDefine animationArgument;
    SkillModelLeaf* skillModelPointer = nullptr;
};

/// Controls what a body does every frame, such as turning towards a target.
class ModelBehavior : public SkillLeaf {
    ZORVAN_CLASS(ModelBehavior, SkillLeaf)
public:
    SkillModelBranch* GetModel() const { return Cast<SkillModelBranch>(GetObject()); }
    RoleBranch* GetRole() const;
};

} // namespace Zorvan::Game
