/*
 * Shows a text that rises and vanishes, where an empty text means that the particle is cleared.
 * Init takes the colors from the creator's effect, InitNumber takes the motion and the text from
 * the probe, and Spawned starts the motion. Init must therefore come before Spawned.
 */
#include "game/ammo/FloatingNumberParticle.h"

#include "engine/core/Describe.h"
#include "engine/render/WorldText.h"
#include "game/ammo/FloatingNumberAffector.h"
#include "game/effects/FloatingNumber.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(FloatingNumberParticleBranch) { ZORVAN_REQUIRED(_textRender); }

FloatingNumberParticleLeaf::FloatingNumberParticleLeaf() : floatingAffectorLeaf(New<FloatingNumberAffectorLeaf>()) {}

void FloatingNumberParticleLeaf::Construct() {
    ParticleLeaf::Construct();
    ConstructLeaf(floatingAffectorLeaf);
}

void FloatingNumberParticleLeaf::Init(FProbe* probe) {
    ParticleLeaf::Init(probe);
    const FloatingNumberEffectLeaf* effect = GetCreatorEffect();
    // Without an effect or its define, the text keeps the colors it has.
    if (const FFloatingNumberDefine* look = effect ? effect->effectDefineData : nullptr) {
        textRenderComponent->color = look->_textColor;
        textRenderComponent->outlineColor = look->_outlineColor;
    }
    InitNumber(probe);
}

// The branch's Resume also calls this, which renews text and motion without a full Init. Other
// kinds of probe change nothing.
void FloatingNumberParticleLeaf::InitNumber(FProbe* probe) {
    if (!Cast<FBarrelProbeContext>(probe)) return;
    const auto* effect = probe->GetContentAs<FloatingNumberEffectLeaf>();
    // A null emission is passed on too, so that the next Play ends the number instead of reusing
    // the former motion.
    floatingAffectorLeaf->SetEmission(effect ? effect->emissionData : nullptr);
    if (const auto* number = Cast<FFloatingNumberProbeContext>(probe->GetParent())) SetText(number->text);
}

void FloatingNumberParticleLeaf::Spawned(FProbe* probe) {
    ParticleLeaf::Spawned(probe);
    floatingAffectorLeaf->Play(probe);
}

void FloatingNumberParticleLeaf::Clear(FProbe* probe) {
    // Ruin calls Clear again, which then removes the text.
    if (IsLive(GetOwner())) return GetOwner()->Ruin(probe);
    // Comes before the base call, so IsCleared is already true when that runs.
    SetText({});
    ParticleLeaf::Clear(probe);
}

const std::string& FloatingNumberParticleLeaf::GetText() const { return textRenderComponent->text; }
void FloatingNumberParticleLeaf::SetText(const std::string& value) { textRenderComponent->text = value; }

FloatingNumberEffectLeaf* FloatingNumberParticleLeaf::GetCreatorEffect() const {
    return GetCreator() ? GetCreator()->GetContentAs<FloatingNumberEffectLeaf>() : nullptr;
}

void FloatingNumberParticleBranch::Edit() {
    // SetText writes through this pointer, so it must be set first. The empty text makes a new
    // object count as cleared.
    leaf->textRenderComponent = _textRender;
    leaf->SetText({});
    Concrete::Edit();
}

} // namespace Zorvan::Game
