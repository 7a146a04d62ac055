/*
 * Copies the authored audio source to the leaf at construction, so that a later Play can spawn the
 * sound at the probe's world position and rotation.
 */
#include "tree/emitter/Symphonic.h"

#include "engine/audio/AudioSource.h"
#include "engine/core/Describe.h"
#include "tree/audio/AudioLibrary.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(SymphonicBranch, audioSource);
ZORVAN_REGISTER(SymphonicConcreteBranch);

void SymphonicLeaf::Play(FProbe* probe) {
    SkillEmitterLeaf::Play(probe);
    const auto* place = Cast<FTransformProbeContextBase>(probe);
    // A probe that carries no transform gives no place for the sound, so the leaf stays silent.
    if (!place || !audioSourceComponent) return;
    const FTransform& transform = place->GetWorldTransform();
    AudioLibrary::SpawnSoundAtLocation(*audioSourceComponent, nullptr, transform.position, transform.rotation, 1, 0);
}

void SymphonicBranch::Construct() {
    SkillEmitterBranch::Construct();
    if (SymphonicLeaf* leaf = GetLeaf()) leaf->audioSourceComponent = audioSource;
}

} // namespace Zorvan::Game
