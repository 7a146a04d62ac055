/*
 * Runs a particle system as an ammo that lives until the particles stop. The leaf passes its life
 * cycle on to the body behaviour, while the branch supplies the settings, picks the material and
 * ruins the owner at the end.
 */
#include "game/ammo/FlipbookParticle.h"

#include "engine/core/Describe.h"
#include "engine/render/Material.h"
#include "engine/render/ParticleRenderer.h"
#include "engine/render/ParticleSystem.h"
#include "game/roles/CommonRole.h"
#include "game/roles/RoleArgument.h"
#include "tree/model/PyroAffector.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FFlipbookPyroData, affector, lockRotation);
ZORVAN_FIELDS(FlipbookParticleBranch, _slots, _bodyArgument, pyro);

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
    // The base class's Finish may leave the owner no longer live, so the body is finished only
    // after this check.
    if (IsLive(GetOwner())) bodyBehaviorLeaf->Finish(probe);
}

void FlipbookParticleBranch::Construct() {
    // The settings are handed over before the base class constructs the leaf and its body
    // behaviour.
    leaf->GetBodyBehavior()->slotsData = _slots;
    leaf->GetBodyBehavior()->argumentData = _bodyArgument;
    Concrete::Construct();
    if (FProcedure* stop = pyro.affector && pyro.affector->GetLeaf() ? pyro.affector->GetLeaf()->onStop : nullptr)
        stop->NativeData().Add({this, &FlipbookParticleBranch::Ruin});
    // Remembers the original material, so that Init can put it back.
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
    const FProbe* cause = probe ? probe->GetParent() : nullptr;
    const auto* role = cause ? Cast<CommonRoleBranch>(cause->GetObject()) : nullptr;
    const FFlashBodyEffectDefine* flash =
        role && role->GetBodyModel() ? role->GetBodyModel()->GetFlashEffectDefine() : nullptr;
    // Written on every Init, because an earlier use may have left another role's broken material
    // on the renderer.
    renderer->SetMaterial(flash && flash->_brokenMaterial ? flash->_brokenMaterial : usualMaterial);
}

void FlipbookParticleBranch::Spawned(FProbe* probe) {
    Concrete::Spawned(probe);
    if (!pyro.affector || !pyro.lockRotation) return;
    // Removes the rotation from spawning before Play, so that the particles start unrotated.
    pyro.affector->GetNode().SetRotation(Quat(1, 0, 0, 0));
    pyro.affector->Play(probe);
}

void FlipbookParticleBranch::Ruin() { GetOwner()->Ruin(); }

} // namespace Zorvan::Game
