/*
 * Connects the visible body of an object to its animator, its contact hooks and its per-frame
 * behaviour. The branch owns the settings and lends them to its leaf in Construct, then forwards
 * contacts and frame updates to that leaf. The leaf finds the animator and makes its own object
 * the owner of the AnimationNotify executor. The collider searches use this link to get from an
 * animated node back to a model or chunk.
 */
#include "tree/model/SkillModel.h"

#include "engine/animation/Animator.h"
#include "engine/core/Describe.h"
#include "engine/physics/Collider.h"
#include "engine/render/Renderer.h"
#include "tree/model/AnimationNotify.h"
#include "tree/pawn/RolePawn.h"
#include "tree/pool/Ability.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(SkillModelBranch, enterProcedure, exitProcedure, receiveProcedure, animationArgument);

void SkillModelLeaf::Init(FProbe* probe) {
    SkillLeaf::Init(probe);
    if (animationNotifyComponent) animationNotifyComponent->GetExecutor()->Init(probe);
}

void SkillModelLeaf::Clear(FProbe* probe) {
    // Clears in the reverse order of Init: the executor goes first, while the leaf is still
    // initialised.
    if (animationNotifyComponent) animationNotifyComponent->GetExecutor()->Clear(probe);
    SkillLeaf::Clear(probe);
}

void SkillModelLeaf::Enter(FProbe* probe) {
    ExecuteEnter(probe);
    // The enter hook always runs before Receive, and both get the same probe. A probe that is not
    // an FCollisionProbeContext, or has no target model, runs only the enter hook.
    if (auto* collision = Cast<FCollisionProbeContext>(probe); collision && collision->targetModelBranch)
        Receive(probe);
}

Branch* SkillModelLeaf::GetTargetComponent(Collider& collider) { return SkillModelBranch::GetColliderModel(collider); }

void SkillModelLeaf::ConstructAnimator() {
    if (!animatorPtr) return;
    animatorPtr->Construct();
    // An animator that is already set wins. Next comes the one beside the renderer, and the one in
    // the settings is the last choice.
    if (!animationPlayer && primitiveComponent) animationPlayer = primitiveComponent->Get<Animator>();
    if (!animationPlayer && animatorPtr->argumentData) {
        animationPlayer = animatorPtr->argumentData->animator;
        // The renderer is taken from the animator's node only if none was set, so an explicit
        // renderer is kept.
        if (animationPlayer && !primitiveComponent) primitiveComponent = animationPlayer->Get<Renderer>();
    }
    if (!animationPlayer) return;
    // Until this assignment the AnimatorLeaf has no animator and ignores calls to Set and Replay.
    animatorPtr->playerObject = animationPlayer;
    animationNotifyComponent = animationPlayer->Get<AnimationNotify>();
    if (!animationNotifyComponent) return;
    // FindAnimationOwner later reads this object to learn whose body a collider belongs to. It is
    // set before Construct so that the executor has its owner by then.
    animationNotifyComponent->GetExecutor()->SetObject(GetObject());
    animationNotifyComponent->GetExecutor()->Construct();
}

SkillModelBranch* SkillModelLeaf::GetModel() const { return Cast<SkillModelBranch>(GetObject()); }
AnimationNotify* SkillModelLeaf::GetAnimationNotify() const { return animationNotifyComponent; }

SkillModelBranch::SkillModelBranch()
    : enterProcedure(New<FProcedure>()), exitProcedure(New<FProcedure>()), receiveProcedure(New<FProcedure>()) {
    SetEnabled(false); // Init switches the updates on
}

void SkillModelBranch::Edit() {
    SkillBranch::Edit();
    for (FProcedure* procedure : {enterProcedure, exitProcedure, receiveProcedure}) procedure->thisObject = this;
}

void SkillModelBranch::Construct() {
    SkillBranch::Construct();
    for (FProcedure* procedure : {enterProcedure, exitProcedure, receiveProcedure}) procedure->Construct();
    if (!skillModelPointer) return;
    // The leaf borrows the three hooks and the animation settings by pointer. They stay members of
    // this branch, so a later change to the settings is visible through argumentData.
    skillModelPointer->onEnter = enterProcedure;
    skillModelPointer->onExit = exitProcedure;
    skillModelPointer->onReceive = receiveProcedure;
    if (AnimatorLeaf* animator = skillModelPointer->animatorPtr) animator->argumentData = &animationArgument;
}

void SkillModelBranch::Init(FProbe* probe) {
    for (FProcedure* procedure : {enterProcedure, exitProcedure, receiveProcedure}) procedure->Init(probe);
    // OnFrame uses skillModelPointer without a test. It relies on this condition, which enables
    // updates only when there is a leaf with a behaviour.
    SetEnabled(skillModelPointer && skillModelPointer->modelBehaviorPointer);
}

void SkillModelBranch::OnFrame() { skillModelPointer->Update(GetDeltaTime(), nullptr); }

void SkillModelBranch::Enter(FProbe* probe) {
    if (skillModelPointer) skillModelPointer->Enter(probe);
}
void SkillModelBranch::Exit(FProbe* probe) {
    if (skillModelPointer) skillModelPointer->Exit(probe);
}
void SkillModelBranch::Receive(FProbe* probe) {
    if (skillModelPointer) skillModelPointer->Receive(probe);
}
Branch* SkillModelBranch::GetTargetComponent(Collider& collider) {
    // The leaf is asked first because its search is virtual and a subclass can change it. Without
    // a leaf the static search is used.
    return skillModelPointer ? skillModelPointer->GetTargetComponent(collider) : GetColliderModel(collider);
}

namespace {

/// Returns the model on the collider's node, on one of its child nodes or on its parent node. Returns null if there is
/// none.
SkillModelBranch* FindNearModel(const Collider& collider) {
    // The nearest node wins: the collider's own node, then its direct children in sibling order,
    // then the parent. Deeper descendants and higher ancestors are not searched.
    const Node& node = collider.GetNode();
    if (auto* model = node.Get<SkillModelBranch>()) return model;
    for (Node* child = node.GetFirstChild(); child; child = child->GetNextSibling())
        if (auto* model = child->Get<SkillModelBranch>()) return model;
    return node.GetParent() ? node.GetParent()->Get<SkillModelBranch>() : nullptr;
}

/// Returns the object to which the animation on the collider's node belongs, or null.
ObjectBase* FindAnimationOwner(const Collider& collider) {
    auto* notify = collider.Get<AnimationNotify>();
    return notify ? notify->GetExecutor()->GetObject() : nullptr;
}

} // namespace

SkillModelBranch* SkillModelBranch::GetColliderModel(Collider& collider) {
    // A model near the collider takes priority over the owner of an animation, so a body part with
    // its own model is reported as that part and not as the whole object.
    if (SkillModelBranch* model = FindNearModel(collider)) return model;
    ObjectBase* owner = FindAnimationOwner(collider);
    if (auto* model = Cast<SkillModelBranch>(owner)) return model;
    // The owner is a branch but not a model, so the search moves up to its chunk and returns the
    // root model of an Ability or a RolePawn. A chunk of another type, or one that fails IsLive,
    // gives null.
    Chunk* chunk = Cast<SkillBranch>(owner) ? owner->GetOwner() : nullptr;
    if (!IsLive(chunk)) return nullptr;
    if (auto* ability = chunk->As<Ability>()) return ability->skillModelRoot;
    if (auto* pawn = chunk->As<RolePawn>()) return pawn->skillModelRootBranch;
    return nullptr;
}

Chunk* SkillModelBranch::GetColliderChunk(Collider& collider) {
    if (SkillModelBranch* model = FindNearModel(collider)) return model->GetOwner();
    // Any SkillBranch is enough here, because only its chunk is needed and not a model.
    auto* owner = Cast<SkillBranch>(FindAnimationOwner(collider));
    return owner ? owner->GetOwner() : nullptr;
}

RoleBranch* ModelBehavior::GetRole() const {
    SkillModelBranch* model = GetModel();
    // The result is null if the behaviour's object is not a SkillModelBranch.
    return model ? model->GetRoleObject() : nullptr;
}

} // namespace Zorvan::Game
