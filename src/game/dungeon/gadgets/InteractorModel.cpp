/*
 * Plays the effects of an interactor and reports back when they have reached the right point. To
 * appear or disappear, the body is hidden and a hook is played; the first particle of the hook
 * then decides through its animation when Tick shows the body or Stop ends the interactor. To open
 * or close, Look starts a camera movement, and ZoomedIn or ZoomedOut tells the interactor that it
 * has ended. If an effect, particle or camera movement is not there to wait for, the next step
 * runs at once, so the interactor does not get stuck. Construct must run before the other methods,
 * since it sets the interactor and the effect player.
 */
#include "game/dungeon/gadgets/InteractorModel.h"

#include <algorithm>

#include "game/ammo/FlipbookParticle.h"
#include "game/dungeon/gadgets/Interactor.h"
#include "game/effects/CameraLook.h"
#include "game/effects/FlipbookEffect.h"
#include "game/emitters/BulletBarrelData.h"
#include "game/emitters/ParticleBarrelData.h"
#include "game/player/CommonPlayerController.h"

namespace Zorvan::Game {

namespace {

CameraLookEffectLeaf& GetPlayerCameraLook() { return *CommonPlayerControllerBranch::Get()->GetCameraLookEffect(); }

// Returns null if the particle has no AnimationNotify below its node. The callers then go on
// without waiting for the animation.
AnimationNotifyExecutor* FindNotifyOf(const FlipbookParticleBranch& particle) {
    const auto* notify = particle.GetNode().GetBelow<AnimationNotify>();
    return notify ? notify->GetExecutor() : nullptr;
}

} // namespace

CommonInteractorLeaf* FlipbookInteractorModelLeaf::FindInteractor() const {
    return Cast<CommonInteractorLeaf>(GetBranch()->GetRootLeaf());
}

void FlipbookInteractorModelLeaf::Construct() {
    GadgetModelLeaf::Construct();
    // FindInteractor is virtual, so a subclass whose interactor is not the root leaf can supply
    // its own.
    thisInteractor = FindInteractor();
    effectPlayerLeaf = NewLeaf<FFlipbookEffectPlayerLeaf>();
    // Without a primitive there is nothing to animate, and no animator is made. Tick and
    // PlayActive therefore test animationPlayer before they use the animator.
    if (!primitiveComponent) return;

    animatorPtr = NewOwned<AnimatorLeaf>(this);
    ConstructAnimator();
    const FFlipbookInteractorArgument* speeds = thisInteractor->GetBodyArgument();
    if (!speeds) return;
    // A speed of 0.01 or less is not assigned, so the animator keeps its own value. For example,
    // 1.5 is assigned, but the default 0 is not.
    for (const auto& [name, speed] : {std::pair{"appearSpeed", speeds->appearSpeed},
                                      {"idleSpeed", speeds->idleSpeed},
                                      {"fadeSpeed", speeds->fadeSpeed}})
        if (speed > 0.01f) animatorPtr->Assign(name, speed);
}

void FlipbookInteractorModelLeaf::Clear(FProbe* probe) {
    openedFlag = false;
    // Drops a handler that still waits for a particle, so that it cannot show or end the
    // interactor after the reset.
    effectPlayerLeaf->OnParticleEmitted().Clear();
    GadgetModelLeaf::Clear(probe);
}

void FlipbookInteractorModelLeaf::Play(FFlipbookProcedureSourceData* hook) {
    FTransformProbeContext* place = thisInteractor->GetTransformContext();
    // The context belongs to the interactor, so its position is set again before each hook, to
    // where the model is now.
    place->SetWorldPosition(GetObject()->GetNode().GetPosition());
    effectPlayerLeaf->Play(hook, place);
}

/// Hides the interactor and plays a hook. Calls `emitted` when the particle of the hook appears. Returns false if the
/// hook has no particle.
bool FlipbookInteractorModelLeaf::PlayHidden(FFlipbookProcedureSourceData* hook,
                                             const Callback<FlipbookParticleBranch*>& emitted) {
    auto hasParticle = [](const FFlipbookEffectData* effect) {
        return effect->_barrel && effect->_barrel->GetAmmoClass();
    };
    // One effect with a barrel and an ammo class is enough. This is worked out before playing,
    // because the caller must know whether a callback can be expected.
    const bool emits = hook && std::ranges::any_of(FFlipbookEffectPlayerLeaf::GetEffects(*hook), hasParticle);
    thisInteractor->SetVisible(false);
    // Removes the handler of an earlier effect. Otherwise, a fall that starts before the rise has
    // emitted its particle would also call RiseEmitted and show the body again.
    effectPlayerLeaf->OnParticleEmitted().Clear();
    // Added before Play, so that a particle emitted during Play is not missed.
    if (emits) effectPlayerLeaf->OnParticleEmitted().Add(emitted);
    Play(hook);
    return emits;
}

void FlipbookInteractorModelLeaf::PlayRise(FProbe* probe) {
    const FInteractorEffectData* effect = thisInteractor->GetEffect();
    if (!effect)
        thisInteractor->SetVisible(true);
    else if (!PlayHidden(effect->rise, {this, &FlipbookInteractorModelLeaf::RiseEmitted}))
        Tick(probe);
}

void FlipbookInteractorModelLeaf::RiseEmitted(FlipbookParticleBranch* particle) {
    // One hook can emit several particles. The first one sets the timing, and the others are
    // ignored.
    effectPlayerLeaf->OnParticleEmitted().Clear();
    if (AnimationNotifyExecutor* notify = FindNotifyOf(*particle))
        notify->AddTicker(this);
    else
        Tick(nullptr);
}

// Reached from the particle's animation, or directly if there is no particle or no animation to
// wait for. The body becomes visible before its animator and its figure effect start again.
void FlipbookInteractorModelLeaf::Tick(FProbe*) {
    thisInteractor->SetVisible(true);
    if (animationPlayer) animatorPtr->RefreshAll();
    if (thisInteractor->HasFigure()) thisInteractor->GetFigureEffect()->Replay("Effect");
}

void FlipbookInteractorModelLeaf::PlayFall(FProbe* probe) {
    const FInteractorEffectData* effect = thisInteractor->GetEffect();
    // An interactor without effects passes null here. It is still hidden, and as nothing is
    // emitted, Stop ends it at once.
    if (!PlayHidden(effect ? effect->fall : nullptr, {this, &FlipbookInteractorModelLeaf::FallEmitted})) Stop(probe);
}

void FlipbookInteractorModelLeaf::FallEmitted(FlipbookParticleBranch* particle) {
    effectPlayerLeaf->OnParticleEmitted().Clear();
    if (AnimationNotifyExecutor* notify = FindNotifyOf(*particle))
        notify->AddStopTimer(this);
    else
        Stop(nullptr);
}

// Ruins the owner and not just this model, so the whole interactor goes.
void FlipbookInteractorModelLeaf::Stop(FProbe* probe) { thisInteractor->GetOwner()->Ruin(probe); }

void FlipbookInteractorModelLeaf::PlayActive(bool isActive) {
    if (animationPlayer) animatorPtr->Set("active", isActive);
    if (const FInteractorEffectData* effect = thisInteractor->GetEffect())
        Play(isActive ? effect->active : effect->deactive);
}

void FlipbookInteractorModelLeaf::PlayOpen(FProbe* probe) {
    // The flag is set here and not on arrival, so a second call during the camera movement does
    // nothing.
    if (std::exchange(openedFlag, true)) return;
    const FInteractorEffectData* effect = thisInteractor->GetEffect();
    Node* pivot = thisInteractor->GetSlotNode("pivot");
    // The camera goes to the "pivot" slot if the interactor has one, otherwise to the model's own
    // node.
    Look(effect ? effect->open : nullptr, pivot ? pivot : &GetObject()->GetNode(),
         {this, &FlipbookInteractorModelLeaf::ZoomedIn}, probe);
}

void FlipbookInteractorModelLeaf::PlayClose(FProbe* probe) {
    if (!openedFlag) return;
    const FInteractorEffectData* effect = thisInteractor->GetEffect();
    Look(effect ? effect->close : nullptr, nullptr, {this, &FlipbookInteractorModelLeaf::ZoomedOut}, probe);
}

/// Plays a hook that moves the camera to `target`, or back if `target` is null. Calls `arrived` at the end of the
/// movement, or at once if the hook does not move the camera.
void FlipbookInteractorModelLeaf::Look(FCameraLookProcedureSourceData* hook, Node* target,
                                       const ProcedureDelegate& arrived, FProbe* probe) {
    if (!hook || !hook->GetCameraLook()) {
        Play(hook);
        return arrived(probe);
    }
    CameraLookEffectLeaf& look = GetPlayerCameraLook();
    // The same movement is already under way. Going on would register the handler twice and play
    // the hook again.
    if (look.onFinish->ContainsMethod(arrived)) return;
    look.onFinish->Native().Add(arrived);
    // The target is set before the hook is played, so the movement does not start with the target
    // of an earlier one.
    look.target = target;
    Play(hook);
}

void FlipbookInteractorModelLeaf::ZoomedIn(FProbe* probe) {
    // The camera effect belongs to the player and is shared. If the handler stayed, the end of a
    // later movement would open this interactor again.
    GetPlayerCameraLook().onFinish->Native().Remove({this, &FlipbookInteractorModelLeaf::ZoomedIn});
    thisInteractor->Opened(probe);
}

void FlipbookInteractorModelLeaf::ZoomedOut(FProbe* probe) {
    GetPlayerCameraLook().onFinish->Native().Remove({this, &FlipbookInteractorModelLeaf::ZoomedOut});
    thisInteractor->Closed(probe);
    // Reset after Closed, so a call to PlayOpen from within Closed is still ignored. From here on,
    // the interactor can be opened again.
    openedFlag = false;
}

} // namespace Zorvan::Game
