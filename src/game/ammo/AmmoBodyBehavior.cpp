/*
 * Runs the visible part of an ammo through its repeated lives and decides when the ammo goes back
 * to the pool. Construct builds the model once; Init resets the flags for each life. Finish starts
 * a fade or waits for the effect, and End completes the life. Clear tells an ending from a mere
 * tidy-up by comparing its probe with bodyContext.
 */
#include "game/ammo/AmmoBodyBehavior.h"

#include "engine/animation/Animator.h"
#include "engine/render/Renderer.h"
#include "game/ammo/FlipbookAmmoModel.h"
#include "game/spells/HostileCollector.h"

namespace Zorvan::Game {

void AmmoBodyBehaviorLeaf::Construct() {
    ModelBehavior::Construct();
    bodyContext->SetObject(GetObject());
    // The root's components are looked up before ConstructModel, which passes the animator to the
    // model and links the two notifiers.
    if (Node* root = slotsData._ammoRoot) rootAnimationNotifyComponent = root->Get<AnimationNotify>();
    if (rootAnimationNotifyComponent) {
        ConstructLeaf(rootAnimationNotifyComponent->GetExecutor());
        rootAnimatorComponent = rootAnimationNotifyComponent->Get<Animator>();
    }
    if (Node* body = slotsData._body) ConstructModel(*body);
}

void AmmoBodyBehaviorLeaf::ConstructModel(Node& body) {
    modelLeaf = NewOwned<FlipbookAmmoModelLeaf>(this);
    modelLeaf->SetBodyBehavior(this);
    modelLeaf->primitiveComponent = FFlipbookModelPrimitiveScriptLibrary::GetBodyComponent<Renderer>(&body);
    modelLeaf->animationPlayer = rootAnimatorComponent;
    modelLeaf->flipbookArgumentData = argumentData;
    modelLeaf->Construct();

    auto* rootNotify = Cast<FlipbookAmmoAnimationNotify>(rootAnimationNotifyComponent);
    auto* bodyNotify = Cast<FlipbookAmmoAnimationNotify>(GetAnimationNotify());
    // Both notifiers then refer to the same collider, that of the body.
    if (rootNotify && bodyNotify) rootNotify->colliderComponent = bodyNotify->colliderComponent;
}

void AmmoBodyBehaviorLeaf::Init(FProbe* probe) {
    ModelBehavior::Init(probe);
    isCleared = isFinishing = hasAffectorStopped = false;
    if (modelLeaf) modelLeaf->Init(probe);
    // Only detaches the collector of the last life. keptCollector still holds it for the next
    // BuildHostileCollector.
    hostileCollectorPtr = nullptr;
}

void AmmoBodyBehaviorLeaf::Play(FProbe* probe) {
    if (affectorBranch) affectorBranch->Play(probe);
}

void AmmoBodyBehaviorLeaf::Finish(FProbe* probe) {
    isFinishing = true;
    // An effect that has already stopped will not report again, so the ammo then ends without
    // waiting. A body without an animator does not wait either, even if an effect is set.
    if (!hasAffectorStopped && modelLeaf && rootAnimatorComponent)
        modelLeaf->PlayFade();
    else if (!hasAffectorStopped && !modelLeaf && affectorBranch)
        affectorBranch->Finish(probe);
    else
        Clear(bodyContext);
}

void AmmoBodyBehaviorLeaf::Clear(FProbe* probe) {
    // The pointer itself is compared, so a different context for the same object only tidies up.
    if (IsRuinOnClear() && probe == bodyContext.Get()) return GetOwner()->Ruin();
    isCleared = true;
    if (modelLeaf) modelLeaf->Clear(probe);
    ModelBehavior::Clear(probe);
}

void AmmoBodyBehaviorLeaf::AffectorStopped(FProbe* probe) {
    // Remembered for a later Finish. If the effect stops first, the body is cleared now and Finish
    // ends the ammo.
    hasAffectorStopped = true;
    if (isFinishing)
        End();
    else
        Clear(probe);
}

void AmmoBodyBehaviorLeaf::End() {
    if (IsRuinOnClear())
        Clear(bodyContext);
    else
        GetBranch()->Clear(bodyContext);
}

bool AmmoBodyBehaviorLeaf::IsRuinOnClear() const { return !argumentData || argumentData->_ruinOnClear; }

AnimationNotify* AmmoBodyBehaviorLeaf::GetAnimationNotify() const {
    return modelLeaf ? modelLeaf->GetAnimationNotify() : nullptr;
}

void AmmoBodyBehaviorLeaf::SetAffector(AffectorBranch* value) {
    affectorBranch = value;
    if (value && value->GetLeaf() && value->GetLeaf()->onStop)
        value->GetLeaf()->onStop->NativeData().Add({this, &AmmoBodyBehaviorLeaf::AffectorStopped});
}

HostileCollectorLeaf* AmmoBodyBehaviorLeaf::BuildHostileCollector() {
    if (!keptCollector) keptCollector = NewLeaf<HostileCollectorLeaf>();
    return hostileCollectorPtr = keptCollector;
}

} // namespace Zorvan::Game
