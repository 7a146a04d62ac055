/*
 * Describes the emitters and their content fields to the type system, and implements the emitter
 * that plays a sound. The sound source goes from the branch's field to the leaf in Construct, and
 * Play reads the leaf's copy.
 */
#include "tree/emitter/OtherEmitters.h"

#include "engine/audio/AudioSource.h"
#include "engine/core/Describe.h"
#include "tree/audio/AudioLibrary.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(FRoleProbeContext) {}
ZORVAN_DESCRIBE(FCraneProbeContext) {}
ZORVAN_DESCRIBE(FSummonerProbeContext) {}
ZORVAN_DESCRIBE(FTreasuryProbeContext) {}
ZORVAN_DESCRIBE(CraneLeaf) {}
ZORVAN_DESCRIBE(CraneBranch) { type.Field("gadgetClass", &CraneBranch::gadgetClass); }
ZORVAN_DESCRIBE(CraneConcreteBranch) {}
ZORVAN_DESCRIBE(SummonerLeaf) {}
ZORVAN_DESCRIBE(SummonerBranch) { type.Field("pawnClass", &SummonerBranch::pawnClass); }
ZORVAN_DESCRIBE(SummonerConcreteBranch) {}
ZORVAN_DESCRIBE(TreasuryLeaf) {}
ZORVAN_DESCRIBE(TreasuryBranch) { type.Field("itemClass", &TreasuryBranch::itemClass); }
ZORVAN_DESCRIBE(TreasuryConcreteBranch) {}
ZORVAN_DESCRIBE(SymphonicLeaf) {}
ZORVAN_DESCRIBE(SymphonicBranch) { type.Field("audioSource", &SymphonicBranch::audioSource); }
ZORVAN_DESCRIBE(SymphonicConcreteBranch) {}

AudioSource* SymphonicLeaf::GetAudioSource() const { return audioSourceComponent; }
void SymphonicLeaf::SetAudioSource(AudioSource* value) { audioSourceComponent = value; }

void SymphonicLeaf::Play(FProbe* probe) {
    // The base class runs the usual play steps first. The sound follows here and not in
    // EmitEntity, so it starts at most once per Play, however many volleys a machine or chamber
    // makes.
    SkillEmitterLeaf::Play(probe);
    const auto* place = Cast<FTransformProbeContextBase>(probe);
    // A probe that carries no transform gives no position, so nothing sounds.
    if (!place || !audioSourceComponent) return;
    const FTransform& transform = place->GetWorldTransform();
    AudioLibrary::SpawnSoundAtLocation(*audioSourceComponent, nullptr, transform.position, transform.rotation, 1, 0);
}

void SymphonicBranch::Construct() {
    SkillEmitterBranch::Construct();
    // Copies the source even when it is null, which silences the leaf.
    if (SymphonicLeaf* leaf = GetLeaf()) leaf->SetAudioSource(audioSource);
}
AudioSource* SymphonicBranch::GetAudioSourceDefine() const { return audioSource; }
// Changes only the branch's field; the leaf keeps its old source until Construct runs again.
void SymphonicBranch::SetAudioSourceDefine(AudioSource* value) { audioSource = value; }

} // namespace Zorvan::Game
