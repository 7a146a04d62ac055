/*
 * Lets the animation events of an effect's particle move a role on. Follow registers the receiver
 * with the particle's notify executor, and Unfollow removes it again. Depending on the receiver,
 * the events then start the role, report its death, or hide and show its body during a flight.
 * Since a missing event would leave the role waiting, CheckClips and CheckHook inspect the content
 * and log an error.
 */
#include "game/roles/EffectReceiver.h"

#include <set>

#include "engine/animation/AnimationClip.h"
#include "engine/animation/Animator.h"
#include "engine/animation/AnimatorController.h"
#include "engine/core/Log.h"
#include "game/ammo/FlipbookParticle.h"
#include "game/ammo/FlipbookProcedure.h"
#include "game/effects/FlipbookEffect.h"
#include "game/emitters/ParticleBarrelData.h"
#include "game/roles/CommonRole.h"
#include "game/roles/Teleport.h"

namespace Zorvan::Game {

namespace {

/// Returns true if any clip of the controller contains an event for which `accepts` returns true.
template<class Test> bool MakesCall(AnimatorController& controller, Test&& accepts) {
    return std::ranges::any_of(controller.GetClips(), [&](const AnimationClip* clip) {
        return clip && std::ranges::any_of(clip->GetEvents(), accepts);
    });
}

// Finds in clip data the event that IsCue recognises at run time. The argument must be 0, so a
// call of the same method with 1 is no cue.
bool IsCueCall(const AnimationEvent& event) {
    return event.method == AnimationNotify::notifyTickIndexFunction && event.argument == Argument(0);
}
// Compares only the beginning of the name, so longer method names that start with this text count
// too.
bool IsTickCall(const AnimationEvent& event) { return event.method.starts_with(AnimationNotify::notifyTickFunction); }
bool IsStopCall(const AnimationEvent& event) { return event.method == AnimationNotify::notifyStopFunction; }

/// Logs an error only once, because a whole wave of enemies may cause the same error.
void ReportOnce(const std::string& line) {
    static std::set<std::string> reported;
    // The whole text is the key, so the same effect is reported again if a different event is
    // missing.
    if (reported.insert(line).second) Log::Error(line);
}

bool HasParticle(const FFlipbookProcedureSourceData& hook) {
    // An effect without an ammo class in its barrel does not count, because no particle would come
    // from it.
    const auto emits = [](const FFlipbookEffectData* effect) { return effect && effect->_barrel->GetAmmoClass(); };
    return std::ranges::any_of(hook.GetEffects(), emits) ||
           std::ranges::any_of(hook.GetEffectSources(), [&](const FlipbookEffectSourceBranch* source) {
               return source && emits(source->GetEffect());
           });
}

} // namespace

void FRoleEffectReceiver::Follow(FlipbookParticleBranch* particle) {
    const SkillModelLeaf* model = particle->GetLeaf()->GetBodyModel();
    AnimationNotify* notify = model ? model->GetAnimationNotify() : nullptr;
    // This runs even without a notify. The animator is then null, so each event that the receiver
    // needs counts as missing.
    CheckClips(*particle, notify ? model->animationPlayer.Get() : nullptr);
    if (!notify) return;
    followed = notify->GetExecutor();
    // The receiver registers only for the interfaces that it implements. Follow does not remove an
    // earlier registration, so call Unfollow before following another particle.
    if (auto* ticker = Cast<ITickPlayable>(this)) followed->AddTicker(ticker);
    if (auto* timer = Cast<ITimeStopPlayable>(this)) followed->AddStopTimer(timer);
}

void FRoleEffectReceiver::Unfollow() {
    // Empties `followed` first, so a second call does nothing.
    AnimationNotifyExecutor* executor = std::exchange(followed, nullptr);
    if (!executor) return;
    executor->RemoveTicker(Cast<ITickPlayable>(this));
    executor->RemoveStopTimer(Cast<ITimeStopPlayable>(this));
}

void FRoleEffectReceiver::CheckClips(FlipbookParticleBranch& particle, Animator* animator) {
    Chunk* particleClass = particle.GetOwner()->GetObjectClass();
    // Skips the check while the class stays the same. For particles of the classes A, A, B, A it
    // runs on the first, third and fourth, and ReportOnce keeps the fourth from repeating the
    // first one's error.
    if (std::exchange(checkedClass, particleClass) == particleClass) return;

    AnimatorController* controller = animator ? animator->GetController() : nullptr;
    const auto lacks = [&](auto accepts) { return !controller || !MakesCall(*controller, accepts); };
    const Needs needs = GetNeeds();
    // Names only the first missing event, in the order cue, tick, stop. If a receiver needs the
    // cue and the stop and the clips have neither, the error mentions only the cue.
    const char* missing = needs.cue && lacks(IsCueCall)        ? "NotifyTickIndex with 0"
                          : needs.anyTick && lacks(IsTickCall) ? "NotifyTick"
                          : needs.stop && lacks(IsStopCall)    ? "NotifyStop"
                                                               : nullptr;
    if (!missing) return;

    // A controller without a path cannot be named in the error, so the path of the particle's
    // template takes its place.
    const bool hasFile = controller && !controller->GetPath().empty();
    ReportOnce(Concat(hasFile ? controller->GetPath() : particleClass->GetNode().GetPath(),
                      ": a role waits for ever, since no clip of this effect calls ", missing));
}

void FRoleEffectReceiver::CheckHook(const FFlipbookProcedureSourceData* hook, std::string_view name) const {
    // The qualified call uses the base class's IsBound, whatever the derived class defines.
    if (hook && (HasParticle(*hook) || hook->FProcedureSourceData::IsBound())) return;
    // The error must name the template of the pawn. Only the base version of GetObjectClass always returns it: the
    // version for enemies returns the enemy's source.
    const Chunk* pawnClass = rolePtr->GetPawn()->Chunk::GetObjectClass();
    ReportOnce(Concat(pawnClass->GetNode().GetPath(), ": a role waits for ever, since its \"", name,
                      "\" has neither a particle nor a spell"));
}

bool FRoleEffectReceiver::IsCue(FProbe* probe) {
    const auto* notify = Cast<FNotifyProbeContext>(probe);
    return notify && notify->indexValue == 0;
}

void FRoleBornEffectReceiver::Tick(FProbe* probe) {
    // Ignores repeated cues once the role has started. A role that was finished during its birth
    // is also neither shown nor started by a late cue.
    if (!IsCue(probe) || rolePtr->GetStage() != ERoleStage::Spawned) return;
    rolePtr->GetBodyBehavior()->SetVisible(true);
    rolePtr->GetRoleBranch()->Started(probe);
}

// Accepts any tick, not only the cue.
void FRoleDeadEffectReceiver::Tick(FProbe* probe) { rolePtr->Dead(probe); }

void FFlyInEffectReceiver::Tick(FProbe* probe) {
    if (!IsCue(probe)) return;
    rolePtr->GetBodyBehavior()->SetVisible(true);
    rolePtr->GetCommonRoleBehavior()->Resume(probe);
}

void FFlyInEffectReceiver::Stop(FProbe* probe) {
    TeleportBehaviorLeaf* teleport = teleportBehaviorPointer;
    // Must be cleared before the base call. If the flag is true afterwards, a callback has set it
    // for a new flight.
    teleport->flyingFlag = false;
    FFlyEffectReceiver::Stop(probe);
    // Makes it possible to hit the role again, unless a callback in FFlyEffectReceiver::Stop has already started the
    // next flight.
    if (!teleport->flyingFlag) teleport->FlyInStopped(probe);
}

// Hides the body and takes control away at the cue. The cue of FFlyInEffectReceiver shows the body
// again and resumes the behaviour.
void FFlyOutEffectReceiver::Tick(FProbe* probe) {
    if (!IsCue(probe)) return;
    rolePtr->GetBodyBehavior()->SetVisible(false);
    rolePtr->GetCommonRoleBehavior()->SetControllable(false);
}

} // namespace Zorvan::Game
