/*
 * Plays effects once a hook's spells and listeners have run. CreateAction stores the source data
 * and the leaf's player, Init turns that pair into the first entry of the job list, AddProcedure
 * appends the jobs of other hooks, and Perform plays the list at one place. What CreateAction sets
 * therefore joins the list only at the next Init.
 */
#include "game/ammo/FlipbookProcedure.h"

#include "engine/core/Describe.h"
#include "game/effects/FlipbookEffect.h"
#include "tree/ammo/Ammo.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(FFlipbookProcedure);
ZORVAN_FIELDS(FFlipbookProcedureSourceData, _effects, _effectSources);

void FFlipbookProcedure::Init(FProbe* probe) {
    FProcedure::Init(probe);
    // Drops the jobs that AddProcedure has appended, so a reused hook does not play them again.
    effectJobList.clear();
    if (initEffectJob.define && initEffectJob.define->HasEffect()) effectJobList.push_back(initEffectJob);
}

void FFlipbookProcedure::AddProcedure(FProcedure* other) {
    FProcedure::AddProcedure(other);
    if (const auto* flipbook = Cast<FFlipbookProcedure>(other))
        effectJobList.insert(effectJobList.end(), flipbook->effectJobList.begin(), flipbook->effectJobList.end());
}

void FFlipbookProcedure::Perform(FProbe* probe) {
    const Ref<FProbe> held = probe; // a spell can end the ammo that owns the probe
    FProcedure::Perform(probe);
    if (effectJobList.empty()) return;
    FProbe* place = GetEffectProbe(probe);
    // The index and the copied job stay usable even if Play leads to a change of this list.
    for (std::size_t i = 0; i < effectJobList.size(); ++i)
        if (const FFlipbookEffectJob job = effectJobList[i]; job.player) job.player->Play(job.define, place);
}

FProbe* FFlipbookProcedure::GetEffectProbe(FProbe* probe) {
    if (Cast<FTransformProbeContext>(probe)) return probe;
    if (!transformContext) transformContext = MakeRef<FTransformProbeContext>();
    // Copies the transform into the reused context. If the probe is of another kind or its object
    // is null, the context keeps its last transform.
    if (ObjectBase* ammo = Cast<FAmmoProbeContext>(probe) ? probe->GetObject() : nullptr) {
        transformContext->SetWorldPosition(ammo->GetNode().GetPosition());
        transformContext->SetWorldRotation(ammo->GetNode().GetRotation());
    }
    return transformContext;
}

void FFlipbookProcedureSourceData::LoadData() {
    FProcedureSourceData::LoadData();
    for (FFlipbookEffectData* effect : _effects)
        if (effect) effect->LoadData();
    for (FlipbookEffectSourceBranch* source : _effectSources)
        if (source) source->LoadData();
}

void FFlipbookProcedureSourceData::CreateAction(FProcedure* procedure, SkillLeaf* leaf, FProbe* probe) {
    FProcedureSourceData::CreateAction(procedure, leaf, probe);
    auto* flipbook = Cast<FFlipbookProcedure>(procedure);
    if (!flipbook) return;
    flipbook->SetDefine(this);
    if (const auto* playable = Cast<IFlipbookEffectPlayable>(leaf))
        flipbook->SetEffectPlayer(playable->GetEffectPlayer());
}

} // namespace Zorvan::Game
