/*
 * Drives three pooled effects: an animated picture that may carry a particle system, a floating
 * number, and a trail on a timer. Each branch hands its parts to its leaf before the base
 * Construct or Edit runs, and the leaf then follows the life cycle from Init through Spawned to
 * its end. A stopped particle system, a cleared number and a finished trail all give the object
 * back through the owner's Ruin.
 */
#include "game/ammo/CommonParticle.h"

#include "engine/core/Describe.h"
#include "engine/render/Material.h"
#include "engine/render/ParticleRenderer.h"
#include "engine/render/ParticleSystem.h"
#include "engine/render/WorldText.h"
#include "game/ammo/FlipbookAffector.h"
#include "game/ammo/LineTrail.h"
#include "game/effects/FloatingNumber.h"
#include "game/roles/CommonRole.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FFlipbookPyroData, affector, lockRotation);
ZORVAN_FIELDS(FlipbookParticleBranch, _slots, _bodyArgument, pyro);
ZORVAN_DESCRIBE(FloatingNumberParticleBranch) { ZORVAN_REQUIRED(_textRender); }
ZORVAN_DESCRIBE(LineTrailParticleBranch) {
    ZORVAN_REQUIRED(_trail);
    ZORVAN_OPTIONAL(duration);
}

void FlipbookParticleLeaf::Construct() {
    ParticleLeaf::Construct();
    ConstructLeaf(bodyBehaviorLeaf);
}

void FlipbookParticleLeaf::Init(FProbe* probe) {
    ParticleLeaf::Init(probe);
    bodyBehaviorLeaf->Init(probe);
}

void FlipbookParticleLeaf::Clear(FProbe* probe) {
    bodyBehaviorLeaf->Clear(probe);
    ParticleLeaf::Clear(probe);
}

void FlipbookParticleLeaf::Finish(FProbe* probe) {
    ParticleLeaf::Finish(probe);
    // The base call may already have ruined the owner, and the body must not be touched after
    // that.
    if (IsLive(GetOwner())) bodyBehaviorLeaf->Finish(probe);
}

void FlipbookParticleBranch::Construct() {
    leaf->GetBodyBehavior()->slotsData = _slots;
    leaf->GetBodyBehavior()->SetArgument(_bodyArgument);
    Concrete::Construct();
    // Registered here and not in Init, so that a reused object does not collect one more handler
    // with each life.
    if (FProcedure* stop = pyro.affector && pyro.affector->GetLeaf() ? pyro.affector->OnStop() : nullptr)
        stop->NativeData().Add({this, &FlipbookParticleBranch::Ruin});
    // Read before Init can swap the material, so this is the template's own.
    if (const ParticleRenderer* renderer = FindParticleRenderer()) usualMaterial = renderer->GetSharedMaterial();
}

ParticleRenderer* FlipbookParticleBranch::FindParticleRenderer() const {
    const ParticleSystem* emitter = pyro.affector ? pyro.affector->GetEmitterComponent() : nullptr;
    return emitter ? emitter->Get<ParticleRenderer>() : nullptr;
}

void FlipbookParticleBranch::Init(FProbe* probe) {
    Concrete::Init(probe);
    ParticleRenderer* renderer = FindParticleRenderer();
    if (!renderer) return;
    // The role is the object of the parent probe. If any link of this chain is missing, the usual
    // material is used.
    const FProbe* cause = probe ? probe->GetParent() : nullptr;
    const auto* role = cause ? Cast<CommonRoleBranch>(cause->GetObject()) : nullptr;
    const FFlashBodyEffectDefine* flash =
        role && role->GetBodyModel() ? role->GetBodyModel()->GetFlashEffectDefine() : nullptr;
    // Set in every life, not only when a role has a material: an effect that last wore a role's
    // fragments gets its usual material back.
    renderer->SetMaterial(flash && flash->_brokenMaterial ? flash->_brokenMaterial : usualMaterial);
}

void FlipbookParticleBranch::Spawned(FProbe* probe) {
    Concrete::Spawned(probe);
    if (!pyro.affector || !pyro.lockRotation) return;
    // Turned before it plays, so that the first particles already come out upright.
    pyro.affector->GetNode().SetRotation(Quat(1, 0, 0, 0));
    pyro.affector->Play(probe);
}

void FlipbookParticleBranch::Ruin() { GetOwner()->Ruin(); }

FloatingNumberParticleLeaf::FloatingNumberParticleLeaf() : floatingAffectorLeaf(New<FloatingNumberAffectorLeaf>()) {}

void FloatingNumberParticleLeaf::Construct() {
    ParticleLeaf::Construct();
    ConstructLeaf(floatingAffectorLeaf);
}

void FloatingNumberParticleLeaf::Init(FProbe* probe) {
    ParticleLeaf::Init(probe);
    const FloatingNumberEffectLeaf* effect = GetCreatorEffect();
    // Without an effect or its define, the text keeps the colours it had.
    if (const FFloatingNumberDefine* look = effect ? effect->effectDefineData : nullptr) {
        textRenderComponent->SetColor(look->GetTextColor());
        textRenderComponent->SetOutlineColor(look->GetOutlineColor());
    }
    InitNumber(probe);
}

// Also called by the branch's Resume, which thus renews motion and text but not the colours. With
// a null probe or one that is not from a barrel, nothing changes, and a number that was empty
// stays cleared.
void FloatingNumberParticleLeaf::InitNumber(FProbe* probe) {
    if (!Cast<FBarrelProbeContext>(probe)) return;
    const auto* effect = probe->GetContentAs<FloatingNumberEffectLeaf>();
    // Null is passed on as well, so the emission of an earlier effect does not linger.
    floatingAffectorLeaf->SetEmission(effect ? effect->emissionData : nullptr);
    if (const auto* number = Cast<FFloatingNumberProbeContext>(probe->GetParent())) SetText(number->text);
}

void FloatingNumberParticleLeaf::Spawned(FProbe* probe) {
    ParticleLeaf::Spawned(probe);
    floatingAffectorLeaf->Play(probe);
}

void FloatingNumberParticleLeaf::Clear(FProbe* probe) {
    // The ruin comes back here, and the number is cleared then.
    if (IsLive(GetOwner())) return GetOwner()->Ruin(probe);
    // IsCleared tests for an empty text, so this is what marks the number as cleared.
    SetText({});
    ParticleLeaf::Clear(probe);
}

const std::string& FloatingNumberParticleLeaf::GetText() const { return textRenderComponent->GetText(); }
void FloatingNumberParticleLeaf::SetText(const std::string& value) { textRenderComponent->SetText(value); }

FloatingNumberEffectLeaf* FloatingNumberParticleLeaf::GetCreatorEffect() const {
    return GetCreator() ? GetCreator()->GetContentAs<FloatingNumberEffectLeaf>() : nullptr;
}

void FloatingNumberParticleBranch::Edit() {
    // SetText writes to this component, so it must be assigned first. The empty text makes the
    // number count as cleared until InitNumber fills it.
    leaf->textRenderComponent = _textRender;
    leaf->SetText({});
    Concrete::Edit();
}

void LineTrailParticleLeaf::Construct() {
    ParticleLeaf::Construct();
    // A duration of 0.5 gets a timer; 0, the default, and anything up to 0.01 get none, and then
    // other code must finish the trail.
    if (GetDuration() > 0.01f) CreateTimer();
}

void LineTrailParticleLeaf::Spawned(FProbe* probe) {
    ParticleLeaf::Spawned(probe);
    // The trail runs along the node's right axis, so the rotation at the spawn sets its direction.
    trailBranch->Emit(GetObject()->GetNode().GetRight(), probe);
}

void LineTrailParticleLeaf::Update(float deltaTime, FProbe* probe) {
    ParticleLeaf::Update(deltaTime, probe);
    trailBranch->UpdateTrail();
}

void LineTrailParticleLeaf::Finished(FProbe* probe) {
    ParticleLeaf::Finished(probe);
    GetOwner()->Ruin(probe);
}

void LineTrailParticleBranch::Construct() {
    leaf->trailBranch = _trail;
    // Must precede the base call, because the leaf's Construct reads the duration to decide on the
    // timer.
    leaf->SetDuration(duration);
    Concrete::Construct();
}

} // namespace Zorvan::Game
