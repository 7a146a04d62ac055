/*
 * Runs one stage of the dungeon as a chain of arenas. Init creates the first arena, and
 * GenerateNextArenas creates the candidates behind the gates. A teleport then passes through
 * TeleportNext, Teleport, StartSlide and SlideFinished, which replaces the current arena.
 * destArenaPointer is set during this whole sequence and blocks a second teleport. arenaLevelValue
 * is the position in the stage and must stay in step with the order table.
 */
#include "game/dungeon/stages/DungeonStage.h"

#include <algorithm>

#include "engine/core/Log.h"
#include "framework/basics/CollectionExtention.h"
#include "game/dungeon/arenas/AdventureArena.h"
#include "game/dungeon/arenas/ArenaSlideEffect.h"
#include "game/dungeon/arenas/BossArena.h"
#include "game/dungeon/arenas/CombatArenaSource.h"
#include "game/dungeon/arenas/LobbyArena.h"
#include "game/dungeon/arenas/RestArena.h"
#include "game/dungeon/arenas/RewardArena.h"
#include "game/dungeon/directors/ArenaDirector.h"
#include "game/dungeon/directors/StageDirector.h"
#include "game/dungeon/stages/StageSource.h"
#include "game/dungeon/stages/StageTable.h"
#include "game/roles/Teleport.h"
#include "game/roles/heroes/Hero.h"

namespace Zorvan::Game {

void DungeonStageLeaf::Construct() {
    StageLeaf::Construct();
    arenaSlideEffectLeaf = NewOwned<ArenaSlideEffectLeaf>(this);
    // The effect gets its stage and its settings before Construct runs on it. The settings come
    // from the common part of the stage table, so they do not depend on the stage.
    arenaSlideEffectLeaf->SetStage(this);
    arenaSlideEffectLeaf->dataPointer = &DungeonStageTableAsset::GetCommon().slideEffect;
    arenaSlideEffectLeaf->Construct();
}

void DungeonStageLeaf::Init(FProbe* probe) {
    StageLeaf::Init(probe);
    if (beginArenaPtr)
        beginArenaPtr->GenerateNext(probe);
    else
        InitBeginArena(probe);
    // Set after the first arena is initialized, because GenerateNextArenas takes a null current
    // arena as a sign that the run is just beginning. If no first arena could be made, this stays
    // null, which Update and FinishArena accept.
    currentArenaPointer = beginArenaPtr;
}

void DungeonStageLeaf::InitBeginArena(FProbe* probe) {
    const StageDirectorLeaf& director = *StageDirectorLeaf::Get();
    ArenaDirectorLeaf& arenas = *ArenaDirectorLeaf::Get();
    // Checks for a lobby first. At the start of a stage, the save still names the last arena of the previous stage. If
    // that was a rest, the next check would wrongly create a rest.
    const std::string& savedMisc = director.GetArenaArchive()->current.misc;
    // An interrupted fight also begins in a lobby. Its gate then leads back to the fight, see
    // GenerateNextArenas.
    if (director.GetArenaLevelArchiveData() < 1 || director.IsFighting())
        beginArenaPtr = arenas.GenerateLobby(this, probe);
    else if (Cast<RestArenaMiscAsset>(DungeonStageTableAsset::GetCommon().GetArenaMisc(savedMisc)))
        beginArenaPtr = arenas.GenerateRest(this, probe);
    else
        beginArenaPtr = arenas.GenerateReward(this, probe);

    if (!beginArenaPtr) return Log::Error(stageDataPointer->stageName, " lacks the arena in which the run begins");
    beginArenaPtr->InitNext(probe);
}

void DungeonStageLeaf::Update(float deltaTime, FProbe* probe) {
    StageLeaf::Update(deltaTime, probe);
    if (currentArenaPointer) currentArenaPointer->Update(deltaTime, probe);
}

void DungeonStageLeaf::GenerateNextArenas(std::vector<DungeonArenaLeaf*>& arenas, int count, FProbe* probe) {
    const DungeonStageTableAsset& table = *DungeonStageTableAsset::Get();
    // If the gate leads back to an interrupted fight, the position in the stage does not change.
    const bool resumesFight = !currentArenaPointer && StageDirectorLeaf::Get()->IsFighting();
    // At position 3, the gates normally lead to position 4. When a fight is resumed from the
    // lobby, they lead to 3 again, and TeleportNext does not increase the number either. Once the
    // hero is in the resumed arena, the current arena is no longer null, and the next gates lead
    // to 4.
    const int position = arenaLevelValue + (resumesFight ? 0 : 1);
    const FDungeonArenaOrderData* order = table.GetArenaOrder(stageLevelValue, position);
    if (!order || !order->arena) return;

    FDungeonStageData::Sources chosen;
    for (const FDungeonArenaGenerationData& gate : order->arena->arenas) {
        // Counts the chosen sources and not the created arenas, so a source whose arena could not
        // be generated still uses up one of the `count` places.
        if (std::ssize(chosen) >= count) break;
        DungeonArenaMiscAsset* misc = gate.RandMisc();
        if (Cast<AdventureArenaMiscAsset>(misc)) misc = table.common.eliteCombatArenaMiscAsset;

        const FDungeonStageData::Sources* sources = stageDataPointer->GetArenas(misc);
        if (!sources) {
            Log::Warning(stageDataPointer->stageName, " has no arena for a gate after ", GetArenaTitle());
            continue;
        }
        // Works on a copy, because the erasing below must not change the data of the stage.
        FDungeonStageData::Sources candidates = *sources;
        // Two gates must not lead to the same boss arena. With two boss sources and three boss
        // gates, the third gate finds no candidate, and the loop ends with two. For other kinds,
        // the same source can be chosen twice.
        if (misc == table.common.bossArenaMiscAsset.Get()) {
            for (const auto& source : chosen) std::erase(candidates, source);
            if (candidates.empty()) break;
        }
        chosen.push_back(CollectionExtention::RandomElement(candidates));
        if (DungeonArenaLeaf* arena = ArenaDirectorLeaf::Get()->Generate(this, chosen.back(), probe)) {
            arena->Build(misc, probe);
            arenas.push_back(arena);
        }
    }
    // Mixes the arenas so that their order does not reveal the order of the gates in the table.
    CollectionExtention::Shuffle(arenas);
}

// Creates an arena from a source that the caller has already chosen, without the random choice of
// GenerateNextArenas. The reward and the elite affix are set after Build. Returns null if the
// arena cannot be generated.
DungeonArenaLeaf* DungeonStageLeaf::GenerateArena(DungeonArenaSourceBranch* arenaSource, DungeonArenaMiscAsset* misc,
                                                  RewardAffixSourceAsset* reward, LegionRuneChunk* elite,
                                                  FProbe* probe) {
    DungeonArenaLeaf* arena = ArenaDirectorLeaf::Get()->Generate(this, arenaSource, probe);
    if (!arena) return nullptr;
    arena->Build(misc, probe);
    arena->SetRewardAffixSource(reward);
    arena->SetEliteAffixClass(elite);
    return arena;
}

bool DungeonStageLeaf::CanTeleport() const {
    const HeroBranch* hero = HeroBranch::Get();
    return hero && hero->IsAlive() && !hero->GetTeleport()->flyingFlag && !destArenaPointer;
}

bool DungeonStageLeaf::TeleportNext(DungeonArenaLeaf* arena, GateLeaf* gate, FProbe* probe) {
    // Teleport makes the same check, but it must also happen here. Otherwise a refused teleport
    // would still increase the position.
    if (!arena || !CanTeleport()) return false;
    // Counts fights and rests. A resumed fight was already counted before.
    const bool isPosition =
        Cast<FightArenaLeaf>(arena) || Cast<AdventureArenaLeaf>(arena) || Cast<RestArenaLeaf>(arena);
    if (isPosition && !StageDirectorLeaf::Get()->IsFighting()) ++arenaLevelValue;
    arenaSlideEffectLeaf->gatePointer = gate;
    return Teleport(arena, probe);
}

bool DungeonStageLeaf::Teleport(DungeonArenaLeaf* arena, FProbe* probe) {
    if (!arena || !CanTeleport()) return false;
    // Must be set before the hero flies out: StartSlide reads it, and CanTeleport returns false as
    // long as it is set.
    destArenaPointer = arena;
    HeroBranch::Get()->GetTeleport()->FlyOut(probe, {this, &DungeonStageLeaf::StartSlide});
    return true;
}

void DungeonStageLeaf::StartSlide() {
    destArenaPointer->ShowRoom();
    if (destArenaPointer->GetRoom()) arenaSlideEffectLeaf->StartSlide(currentArenaPointer, destArenaPointer);
}

// Completes the teleport. The old arena is ruined while currentArenaPointer still points to it.
// The new arena becomes current before the next arenas are generated, so that their position is
// counted from it. The destination is cleared last, so CanTeleport stays false until the new arena
// has started.
void DungeonStageLeaf::SlideFinished() {
    currentArenaPointer->Ruin(nullptr);
    currentArenaPointer = destArenaPointer;
    StageDirectorLeaf::Get()->GenerateNextArena(currentArenaPointer, nullptr);
    currentArenaPointer->Start(nullptr);
    destArenaPointer = nullptr;
}

void DungeonStageLeaf::FinishArena() {
    if (currentArenaPointer) currentArenaPointer->Finish(nullptr);
}

bool DungeonStageLeaf::IsFinalStage() const {
    // Stages are counted from 0, so with three orders the stage with the value 2 is the final one.
    return stageLevelValue + 1 == DungeonStageTableAsset::Get()->GetOrderCount();
}

std::string DungeonStageLeaf::GetArenaTitle() const {
    // The stage is shown counting from 1, while the position is shown as it is: stage 0 at
    // position 4 gives "1-4", and its lobby "1-0".
    return std::to_string(stageLevelValue + 1) + "-" + std::to_string(arenaLevelValue);
}

} // namespace Zorvan::Game
