/*
 * Ties the life of an ammo to the animation of its body. Construct finds the animator and
 * collider, adds missing calls to the idle clip and sets the phase speeds. During flight, the
 * clip's calls reach the notify object, whose executor is bound to the affector leaf. The hooks of
 * that leaf call the behaviour leaf, which informs the bullet and finally ends the body. Init sets
 * the state that can differ from one use to the next, such as whether the collider is enabled.
 */
#include "game/ammo/FlipbookAmmoModel.h"

#include "engine/animation/AnimationClip.h"
#include "engine/core/Describe.h"
#include "engine/physics/Collider.h"
#include "engine/render/Renderer.h"
#include "framework/basics/TransformExtention.h"
#include "game/ammo/CommonBullet.h"
#include "game/ammo/FlipbookParticle.h"
#include "game/common/RuntimeConstant.h"
#include "game/roles/BattleRole.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(FFlipbookAmmoArgumentDefine, _idleAnimation, _appearSpeed, _idleSpeed, _fadeSpeed, enableCollisionFrame,
              disableCollisionFrame, _ruinOnClear);
ZORVAN_DESCRIBE(FlipbookAmmoArgumentSourceBranch) {
    ZORVAN_OPTIONAL(_bodyArgument);
    type.Main("_bodyArgument");
}
// The short names are bound to the methods of AnimationNotify itself, so a clip that uses them
// takes the same path as one with the full names.
ZORVAN_DESCRIBE(FlipbookAmmoAnimationNotify) {
    ZORVAN_METHODS(EnableCollision, DisableCollision, Drag);
    type.Method("Cast", &AnimationNotify::NotifyTick);
    for (const char* name : {"Act", "AnimAct"}) type.Method(name, &AnimationNotify::NotifyTickIndex);
    for (const char* name : {"Emit", "Appear"}) type.Method(name, &AnimationNotify::NotifyStart);
    type.Method("Fade", &AnimationNotify::NotifyFinish);
    for (const char* name : {"End", "Dead"}) type.Method(name, &AnimationNotify::NotifyStop);
}

namespace {

const std::string AmmoIdleClip = "Effect";

} // namespace

void FlipbookAmmoAnimationNotify::EnableCollision() {
    // The collider is null until the model's Construct assigns it, and stays null if the ammo has
    // none.
    if (colliderComponent) colliderComponent->SetEnabled(true);
}
void FlipbookAmmoAnimationNotify::DisableCollision() {
    if (colliderComponent) colliderComponent->SetEnabled(false);
}

// The hooks are added here and not in Init, so that a repeated Init does not make the bullet start
// or stop twice. The executor is bound only if the model has a notify object.
void FlipbookAmmoModelBehaviorLeaf::Construct() {
    ModelBehavior::Construct();
    ConstructLeaf(modelAffectorLeaf);
    modelAffectorLeaf->onStart->NativeData().Add({this, &FlipbookAmmoModelBehaviorLeaf::FlipbookStarted});
    modelAffectorLeaf->onFinish->NativeData().Add({this, &FlipbookAmmoModelBehaviorLeaf::FlipbookFinished});
    modelAffectorLeaf->onStop->NativeData().Add({this, &FlipbookAmmoModelBehaviorLeaf::FlipbookStopped});
    if (AnimationNotify* notify = thisAmmoModel->GetAnimationNotify())
        notify->GetExecutor()->BindTimer(modelAffectorLeaf);
}

void FlipbookAmmoModelBehaviorLeaf::Init(FProbe* probe) {
    ModelBehavior::Init(probe);
    modelAffectorLeaf->Init(probe);
}

// Clears in the reverse order of Init, so the affector leaf goes first, while the base class is
// still set up.
void FlipbookAmmoModelBehaviorLeaf::Clear(FProbe* probe) {
    modelAffectorLeaf->Clear(probe);
    ModelBehavior::Clear(probe);
}

CommonBulletBranch* FlipbookAmmoModelBehaviorLeaf::GetBullet() const { return Cast<CommonBulletBranch>(GetObject()); }
FlipbookParticleBranch* FlipbookAmmoModelBehaviorLeaf::GetParticle() const {
    return Cast<FlipbookParticleBranch>(GetObject());
}

void FlipbookAmmoModelBehaviorLeaf::FlipbookStarted(FProbe* probe) {
    if (CommonBulletBranch* bullet = GetBullet()) bullet->Started(probe);
}

void FlipbookAmmoModelBehaviorLeaf::FlipbookFinished(FProbe* probe) {
    if (CommonBulletBranch* bullet = GetBullet()) bullet->Finished(probe);
}

// The bullet's Stopped can leave the owner no longer live, so this is checked again before the
// body behaviour is ended. Both steps run inside WhileHeld, because the ammo is still used after
// the first one.
void FlipbookAmmoModelBehaviorLeaf::FlipbookStopped(FProbe* probe) {
    static_cast<AmmoBranch*>(GetObject())->WhileHeld([&] {
        if (CommonBulletBranch* bullet = GetBullet()) bullet->Stopped(probe);
        if (IsLive(GetOwner())) thisAmmoModel->GetBodyBehavior()->End();
    });
}

// All three phases swap the probe before they call the base class, so its hooks do not get the
// context of the clip's call.
void FlipbookAmmoModelAffectorLeaf::Started(FProbe* probe) { AffectorLeaf::Started(GetAmmoProbe(probe)); }
void FlipbookAmmoModelAffectorLeaf::Finished(FProbe* probe) { AffectorLeaf::Finished(GetAmmoProbe(probe)); }
void FlipbookAmmoModelAffectorLeaf::Stopped(FProbe* probe) {
    static_cast<AmmoBranch*>(GetObject())->WhileHeld([&] { AffectorLeaf::Stopped(GetAmmoProbe(probe)); });
}

FProbe* FlipbookAmmoModelAffectorLeaf::GetAmmoProbe(FProbe* probe) const {
    return Cast<FNotifyProbeContext>(probe) ? static_cast<AmmoBranch*>(GetObject())->GetLeaf()->GetAmmoContext()
                                            : probe;
}

FlipbookAmmoModelLeaf::FlipbookAmmoModelLeaf() {
    animatorPtr = New<AnimatorLeaf>();
    // The base class gets the same behaviour object that this class keeps in its own field. The
    // field's initializer has already run when this body begins.
    modelBehaviorPointer = flipbookModelBehaviorLeaf;
}

void FlipbookAmmoModelLeaf::SetBodyBehavior(AmmoBodyBehaviorLeaf* value) {
    thisBodyBehavior = value;
    SetObject(value->GetObject());
}

// The order matters: the animator needs its object before ConstructAnimator. Without a renderer
// the rest is skipped. Without an animation player only the clip and the speeds are skipped, and
// the collider and the behaviour leaf are still set up.
void FlipbookAmmoModelLeaf::Construct() {
    AmmoModelLeaf::Construct();
    animatorPtr->SetObject(GetObject());
    ConstructAnimator();
    if (!primitiveComponent) return;

    colliderRoot = primitiveComponent->Get<Collider>();
    // A collider beside the renderer is preferred. The one on the ammo's own object is the
    // fallback.
    if (!colliderRoot) colliderRoot = GetObject()->Get<Collider>();
    if (auto* notify = Cast<FlipbookAmmoAnimationNotify>(GetAnimationNotify()))
        notify->colliderComponent = colliderRoot;
    // The leaf is constructed only if there is a renderer. Init makes the same test, so that it
    // does not initialize a leaf that was not constructed.
    ConstructLeaf(flipbookModelBehaviorLeaf);
    if (!animationPlayer) return;
    ConstructIdleClip();
    ConstructSpeeds();
}

// Replaces the idle clip if the settings name one, then makes sure that a clip that does not loop
// reports its end. Without settings, the animator's own clip still gets the end call, but no
// collision calls.
void FlipbookAmmoModelLeaf::ConstructIdleClip() {
    const FFlipbookAmmoArgumentDefine* argument = flipbookArgumentData;
    AnimationClip* clip = argument ? argument->_idleAnimation.Get() : nullptr;
    if (clip) animatorPtr->SetAnimation(AmmoIdleClip, clip);
    if (argument && !argument->_ruinOnClear) return;

    if (!clip) clip = animatorPtr->GetAnimation(AmmoIdleClip);
    // A looping clip gets no end call, since that call would end the ammo after the first round.
    if (!clip || clip->IsLooping()) return;
    if (!HasEndNotify(*clip)) AddEndNotify(*clip);
    if (!argument) return;
    for (const auto& [function, frame] : {std::pair("EnableCollision", argument->enableCollisionFrame),
                                          std::pair("DisableCollision", argument->disableCollisionFrame)})
        if (frame >= 0 && !HasNotify(*clip, function)) AddFrameNotify(*clip, function, frame);
}

// The speeds default to 0, which counts as not set. Assigning it would halt the phase, so the
// animator keeps its own value.
void FlipbookAmmoModelLeaf::ConstructSpeeds() {
    if (!flipbookArgumentData) return;
    for (const auto& [name, speed] : {std::pair("appearSpeed", flipbookArgumentData->_appearSpeed),
                                      std::pair("speed", flipbookArgumentData->_idleSpeed),
                                      std::pair("fadeSpeed", flipbookArgumentData->_fadeSpeed)})
        if (speed > 0.01f) animatorPtr->Assign(name, speed);
}

void FlipbookAmmoModelLeaf::Init(FProbe* probe) {
    AmmoModelLeaf::Init(probe);
    if (animationPlayer) animatorPtr->RefreshAll();
    if (primitiveComponent) flipbookModelBehaviorLeaf->Init(probe);
    // The collider is set on each Init, because the last flight may have left it disabled. With
    // enableCollisionFrame at -1 it is enabled at once. With 3 it stays disabled until the clip
    // calls EnableCollision.
    if (colliderRoot) colliderRoot->SetEnabled(!flipbookArgumentData || flipbookArgumentData->enableCollisionFrame < 0);
}

void FlipbookAmmoModelLeaf::Clear(FProbe* probe) {
    flipbookModelBehaviorLeaf->Clear(probe);
    AmmoModelLeaf::Clear(probe);
}

bool FlipbookAmmoModelLeaf::HasAppear() const { return animatorPtr->HasState(BulletAnimationStateId::appear); }
bool FlipbookAmmoModelLeaf::HasFade() const { return animatorPtr->HasState(BulletAnimationStateId::fade); }
// "Appear" is restarted directly, whereas the fade only sets a parameter and leaves the change of
// state to the animator.
void FlipbookAmmoModelLeaf::PlayAppear() { animatorPtr->Replay(BulletAnimationStateId::appear); }
void FlipbookAmmoModelLeaf::PlayFade() { animatorPtr->Set(BulletAnimationId::fade, true); }

// Needs SetBodyBehavior to have been called, because the path to the role begins at the body
// behaviour.
BattleRoleBranch* FlipbookAmmoModelLeaf::GetBattleRole() const {
    return Cast<BattleRoleBranch>(thisBodyBehavior->GetAmmoRoot()->GetRole());
}

// The direction is the target's pivot minus the creator's, in x and y only. A creator at (2, 0)
// and a target at (2, 5) give (0, 5), which points straight up. The returned position keeps the
// target's z.
FTransform FlipbookAmmoModelLeaf::GetImpact(const BattleRoleBranch& target) const {
    const BattleRoleBranch* creator = GetBattleRole();
    if (!creator) return FTransform();
    const Vec3 position = target._slots._pivot->GetPosition();
    return FTransform(TransformExtention::Rotation2D(Vec2(position) - creator->GetPivotPosition()), position);
}

bool FlipbookAmmoModelLeaf::HasNotify(const AnimationClip& clip, std::string_view function) {
    return std::ranges::any_of(clip.GetEvents(), [&](const AnimationEvent& event) { return event.method == function; });
}

// A clip may report its end by the full name or by "End". Both are checked, so that such a clip
// does not get a second stop call.
bool FlipbookAmmoModelLeaf::HasEndNotify(const AnimationClip& clip) {
    return HasNotify(clip, AnimationNotify::notifyStopFunction) || HasNotify(clip, "End");
}

void FlipbookAmmoModelLeaf::AddEndNotify(AnimationClip& clip) {
    clip.AddEvent({clip.GetLength(), AnimationNotify::notifyStopFunction, {}});
}

// Turns a picture index into a time in seconds: frame 3 at 12 frames per second gives 0.25. The
// cast keeps the fraction whatever type the frame rate has.
void FlipbookAmmoModelLeaf::AddFrameNotify(AnimationClip& clip, std::string function, int frame) {
    clip.AddEvent({static_cast<float>(frame) / clip.GetFrameRate(), std::move(function), {}});
}

} // namespace Zorvan::Game
