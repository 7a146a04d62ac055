/*
 * Drives the visible body of a role: its animator parameters, visibility, facing and hit flash.
 * The branch takes the speeds and flash settings from its pawn's source, then passes construction,
 * reset and frame updates to its leaf. The leaf passes them on to the behaviours, which write the
 * animator parameters. The settings must be in place before the leaf is constructed, because the
 * flash is built from them at that time.
 */
#include "game/roles/RoleModel.h"

#include "engine/animation/AnimationClip.h"
#include "engine/animation/Animator.h"
#include "engine/core/Describe.h"
#include "engine/render/Renderer.h"
#include "engine/scene/Time.h"
#include "game/ammo/FlipbookFlashAffector.h"
#include "game/common/RuntimeConstant.h"
#include "game/roles/CommonPawn.h"
#include "game/roles/RoleArgument.h"
#include "game/roles/enemies/Enemy.h"
#include "game/roles/heroes/Hero.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FlipbookRoleModelData, bodyRoot, faceAim);
ZORVAN_FIELDS(FlipbookRoleModelBranch, roleModel);

void FlipbookRoleModelBehaviorLeaf::Construct() {
    ModelBehavior::Construct();
    if (const AnimationClip* run = GetAnimator().GetAnimation(runAnimationName)) runAnimationLength = run->GetLength();
}

void FlipbookRoleModelBehaviorLeaf::Init(FProbe* probe) {
    ModelBehavior::Init(probe);
    stunStateContainer.Clear();
}

void FlipbookRoleModelBehaviorLeaf::SetVisible(bool value) {
    // The exchange stores the new value and returns the old one, so a repeated call with the same
    // value does not set up the animation state again.
    if (std::exchange(visible, value) != value) RefreshVisibility();
}

void FlipbookRoleModelBehaviorLeaf::RefreshVisibility() {
    FlipbookRoleModelBranch* model = GetFlipbookRoleModel();
    model->GetNode().SetActive(visible);
    // Showing the body sets up its animation state anew, once the node is active. Hiding it ends a
    // running flash.
    if (visible)
        model->InitAnimationState();
    else
        model->GetLeaf()->StopFlashEffect();
    if (const CommonRoleBranch* role = GetCommonRole())
        for (Node* node : role->_slots._subModels)
            if (node) node->SetActive(visible);
}

void FlipbookRoleModelBehaviorLeaf::SetMoveState(AttributeLeaf* state, bool on) {
    moveStateContainer.Set(state, on);
    const CommonRoleBranch* role = GetCommonRole();
    // A role that cannot act is shown standing even while a move state is on. This is evaluated
    // only when a move state is set, so a change in control alone does not update the animator. A
    // body without a common role depends on the move states only.
    const bool isRunning = moveStateContainer.IsOn() && (!role || role->GetCommonRoleBehavior()->IsControllable());
    GetAnimator().Set(CharacterAnimationId::move, isRunning ? 1 : 0);
}

void FlipbookRoleModelBehaviorLeaf::SetMoveSpeed(float speed) {
    // Without a run animation of usable length, the playback rate below would be meaningless, so
    // the parameter keeps its value.
    if (runAnimationLength <= 0.01f) return;
    const float runSpeed = GetFlipbookRoleModel()->GetFlipbookAnimationState()->_runSpeed;
    // Runs per unit times units per second gives runs per second, and the clip's length turns that
    // into a playback rate. With a clip of 0.5 seconds, a _runSpeed of 0.5 and a speed of 4, the
    // role needs 2 runs per second, so the rate is 1.
    GetAnimator().Set(CharacterAnimationId::runSpeed, runAnimationLength * runSpeed * speed);
}

void FlipbookRoleModelBehaviorLeaf::SetStunState(AttributeLeaf* state, bool on) {
    stunStateContainer.Set(state, on);
    GetAnimator().Set(CharacterAnimationId::stun, IsStun());
}

void FlipbookRoleModelBehaviorLeaf::SetHurtState() { GetAnimator().Set(CharacterAnimationId::hurt); }
void FlipbookRoleModelBehaviorLeaf::SetDeadState(bool value) { GetAnimator().Set(CharacterAnimationId::dead, value); }
// Writes the same parameter as SetStunState but leaves stunStateContainer alone, so the next
// SetStunState overwrites this value.
void FlipbookRoleModelBehaviorLeaf::SetDeadStunState(bool value) {
    GetAnimator().Set(CharacterAnimationId::stun, value);
}

FlipbookRoleModelBranch* FlipbookRoleModelBehaviorLeaf::GetFlipbookRoleModel() const {
    return Cast<FlipbookRoleModelBranch>(GetObject());
}
CommonRoleBranch* FlipbookRoleModelBehaviorLeaf::GetCommonRole() const { return Cast<CommonRoleBranch>(GetRole()); }
BattleRoleBranch* FlipbookRoleModelBehaviorLeaf::GetBattleRole() const { return Cast<BattleRoleBranch>(GetRole()); }
AnimatorLeaf& FlipbookRoleModelBehaviorLeaf::GetAnimator() const { return *GetModel()->GetAnimator(); }

void UpdateFaceModelBehaviorLeaf::Update(float deltaTime, FProbe* probe) {
    FlipbookRoleModelBehaviorLeaf::Update(deltaTime, probe);
    if (const CommonRoleBranch* role = GetCommonRole()) UpdateFaceDirection(role->GetAim()->aimDirectionVector);
}

void UpdateFaceModelBehaviorLeaf::UpdateFaceDirection(Vec2 aim) {
    // An aim that points almost straight up or down has no clear side, so the body keeps its last
    // facing. A role that cannot act does not turn either. The role must exist, which Update has
    // checked.
    if (NumberExtention::NearlyEqual(aim.x, 0) || !GetCommonRole()->GetCommonRoleBehavior()->IsControllable()) return;
    flipbookMirrored = aim.x < 0;
    // In w, x, y, z order, FacingRight is no rotation and FacingLeft is half a turn about the y
    // axis, which mirrors the picture.
    constexpr Quat FacingLeft(0, 0, 1, 0), FacingRight(1, 0, 0, 0);
    const Quat facing = flipbookMirrored ? FacingLeft : FacingRight;
    // Writes the rotation only when the side changes, not in each frame.
    if (Renderer* picture = GetModel()->GetPrimitive(); picture && picture->GetNode().GetLocalRotation() != facing)
        picture->GetNode().SetLocalRotation(facing);
}

FlipbookRoleModelLeaf::FlipbookRoleModelLeaf() {
    SetFlipbookModelBehavior(New<FlipbookRoleModelBehaviorLeaf>());
    animatorPtr = New<AnimatorLeaf>();
}

// Keeps the typed pointer and the base class's pointer on the same object. Setting only one of
// them would split the calls between two behaviours.
void FlipbookRoleModelLeaf::SetFlipbookModelBehavior(FlipbookRoleModelBehaviorLeaf* value) {
    flipbookModelBehaviorLeaf = value;
    modelBehaviorPointer = value;
}

void FlipbookRoleModelLeaf::Construct() {
    RoleModelLeaf::Construct();
    // The animator is connected before the behaviours are constructed, because their Construct
    // looks up the run animation in it.
    animatorPtr->SetObject(GetObject());
    ConstructAnimator();
    ConstructRootAnimator();
    ConstructLeaf(flipbookModelBehaviorLeaf);
    ConstructLeaf(updateFaceBehaviorLeaf);

    const CommonRoleBranch* role = flipbookModelBehaviorLeaf->GetCommonRole();
    ConstructFlash(role);
    // Comes last, when the body's animators, behaviours and flash are set up. A body without a
    // common role skips it.
    if (SurviveBehaviorLeaf* survive = role ? role->GetRole()->GetSurvive() : nullptr) survive->ConstructAction();
}

void FlipbookRoleModelLeaf::ConstructRootAnimator() {
    const Node* root = roleModelData ? roleModelData->bodyRoot.Get() : nullptr;
    rootAnimationNotifyComponent = root ? root->Get<AnimationNotify>() : nullptr;
    // The root animation is optional. Without a body root that has an AnimationNotify,
    // rootAnimatorLeaf is not connected to an animator here.
    if (!rootAnimationNotifyComponent) return;
    ConstructLeaf(rootAnimationNotifyComponent->GetExecutor());
    rootAnimatorLeaf->playerObject = root->Get<Animator>();
    ConstructLeaf(rootAnimatorLeaf);
}

void FlipbookRoleModelLeaf::ConstructFlash(const CommonRoleBranch* role) {
    const FFlashBodyEffectDefine* flash = flashEffectDefineData;
    // Without a curve no affector is created, which is why Init, PlayFlashEffect and
    // StopFlashEffect test the pointer.
    if (!flash || !flash->_flashCurve) return;
    flipbookFlashAffectorLeaf = NewFor<FlipbookFlashAffectorLeaf>(this);
    flipbookFlashAffectorLeaf->SetFlashCurve(flash->_flashCurve);
    flipbookFlashAffectorLeaf->playRateValue = flash->_flashSpeed;
    flipbookFlashAffectorLeaf->flashColorValue = flash->_flashColor;
    flipbookFlashAffectorLeaf->flashStrengthValue = flash->_flashStrength;
    flipbookFlashAffectorLeaf->AddPrimitive(primitiveComponent);
    if (role) flipbookFlashAffectorLeaf->AddPrimitives(role->_slots._flashPrimitives);
    ConstructLeaf(flipbookFlashAffectorLeaf);
}

void FlipbookRoleModelLeaf::Init(FProbe* probe) {
    RoleModelLeaf::Init(probe);
    flipbookModelBehaviorLeaf->Init(probe);
    if (flipbookFlashAffectorLeaf) flipbookFlashAffectorLeaf->Init(probe);
}

void FlipbookRoleModelLeaf::Update(float deltaTime, FProbe* probe) {
    RoleModelLeaf::Update(deltaTime, probe);
    flipbookModelBehaviorLeaf->Update(deltaTime, probe);
    // Only bodies with faceAim turn towards the aim; others keep their rotation.
    if (roleModelData && roleModelData->faceAim) updateFaceBehaviorLeaf->Update(deltaTime, probe);
}

void FlipbookRoleModelLeaf::InitAnimationState() {
    animatorPtr->Assign(CharacterAnimationId::idleSpeed, GetFlipbookArgument()->_idleSpeed);
    animatorPtr->Assign(CharacterAnimationId::deadSpeed, GetFlipbookArgument()->deadSpeed);
    animatorPtr->RefreshAll();
}

void FlipbookRoleModelLeaf::PlayFlashEffect(FProbe* probe) {
    if (flipbookFlashAffectorLeaf) flipbookFlashAffectorLeaf->Play(probe);
}

void FlipbookRoleModelLeaf::StopFlashEffect(FProbe* probe) {
    if (flipbookFlashAffectorLeaf) flipbookFlashAffectorLeaf->Stop(probe);
}

const FFlipbookRoleArgumentDefine* FlipbookRoleModelLeaf::GetFlipbookArgument() const {
    // Shared by all bodies without their own argument. Its speeds are all 1, and the result is
    // never null, so InitAnimationState needs no check.
    static const FFlipbookRoleArgumentDefine usual;
    return flipbookArgumentData ? flipbookArgumentData : &usual;
}

FlipbookRoleModelBranch::FlipbookRoleModelBranch() { SetEnabled(true); }

void FlipbookRoleModelBranch::Edit() {
    RoleModelBranch::Edit();
    flipbookRoleModelLeaf->SetObject(this);
    EnrolLeaf(flipbookRoleModelLeaf);
}

void FlipbookRoleModelBranch::Construct() {
    RoleModelBranch::Construct();
    flipbookRoleModelLeaf->roleModelData = &roleModel;
    const auto* pawn = Cast<CommonPawnChunk>(GetOwner());
    // If the owner is no CommonPawnChunk or has no source, both settings stay as they were.
    if (const CommonRoleSourceChunkBase* source = pawn ? pawn->GetSource() : nullptr) {
        flipbookRoleModelLeaf->SetFlipbookArgument(source->GetBodyArgument());
        flipbookRoleModelLeaf->flashEffectDefineData = source->GetFlashBodyEffect();
    }
    // Must follow the assignments above, because ConstructFlash reads flashEffectDefineData during
    // this call. A disabled model is not constructed here.
    if (IsEnabled()) ConstructLeaf(flipbookRoleModelLeaf);
}

void FlipbookRoleModelBranch::Init(FProbe* probe) {
    RoleModelBranch::Init(probe);
    flipbookRoleModelLeaf->Init(probe);
}

// Uses the scaled time, so the body slows down together with the game.
void FlipbookRoleModelBranch::OnFrame() { flipbookRoleModelLeaf->Update(Time::GetDelta(), nullptr); }

CommonRoleBranch* FlipbookRoleModelBranch::GetCommonRole() const { return Cast<CommonRoleBranch>(GetRoleObject()); }
BattleRoleBranch* FlipbookRoleModelBranch::GetBattleRole() const { return Cast<BattleRoleBranch>(GetRoleObject()); }
HeroBranch* FlipbookRoleModelBranch::GetHero() const { return Cast<HeroBranch>(GetRoleObject()); }
EnemyBranch* FlipbookRoleModelBranch::GetEnemy() const { return Cast<EnemyBranch>(GetRoleObject()); }

} // namespace Zorvan::Game
