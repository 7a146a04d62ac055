/*
 * Draws the stages of a run, moves the hero from one to the next and keeps the stage archive. The
 * first stage becomes current at once; a later one waits in nextStageLeaf until MoveNext starts
 * the change. From there control passes through the flight of the hero, the black screen,
 * MoveStart and a short delay to MoveFinish, which makes the stage current and starts its lobby.
 * For a resumed run, Deserialize must come before Generate, because the saved levels, random state
 * and arenas decide which stage is made.
 */
#include "game/dungeon/directors/StageDirector.h"

#include <algorithm>

#include "engine/core/Log.h"
#include "framework/basics/CollectionExtention.h"
#include "framework/timers/ComponentExtension.h"
#include "game/cultivation/CultivateState.h"
#include "game/cultivation/DungeonLevelState.h"
#include "game/dungeon/arenas/LobbyArena.h"
#include "game/dungeon/directors/ChestDirector.h"
#include "game/dungeon/stages/DungeonStage.h"
#include "game/dungeon/stages/StageSource.h"
#include "game/dungeon/stages/StageTable.h"
#include "game/roles/Teleport.h"
#include "game/roles/heroes/Hero.h"
#include "game/screens/DungeonHUD.h"
#include "game/screens/battle/BattleWindow.h"
#include "game/shell/DungeonGameMode.h"
#include "game/shell/DungeonGameState.h"
#include "tree/base/Lists.h"

namespace Zorvan::Game {

void StageDirectorLeaf::Init(FProbe* probe) {
    GadgetDirectorLeaf::Init(probe);
    // A working copy from which drawn stages are removed; the table itself stays complete.
    stageAssetList = DungeonStageTableAsset::Get()->stages;
    std::erase(stageAssetList, nullptr);
}

void StageDirectorLeaf::Update(float deltaTime, FProbe* probe) {
    GadgetDirectorLeaf::Update(deltaTime, probe);
    // A waiting next stage gets no updates until it becomes current.
    if (currentStageLeaf) currentStageLeaf->Update(deltaTime, probe);
}

DungeonStageLeaf* StageDirectorLeaf::Generate(FProbe* probe) {
    return Generate(stageArchiveData.stageLevel, stageArchiveData.arenaLevel, probe, GetSavedSources());
}

/// Returns the names of the arenas that the stage of a resumed run must contain. These are the arenas to which the
/// saved gates lead, except the lobby of the next stage. If there are none, returns the name of the last fight or rest.
std::vector<std::string> StageDirectorLeaf::GetSavedSources() const {
    const FDungeonStageCommonData& common = DungeonStageTableAsset::GetCommon();
    const auto isKnown = [&](const std::string& source) {
        return std::ranges::any_of(stageAssetList, [&](const auto& asset) { return asset->stage.GetArena(source); });
    };
    std::vector<std::string> sources;
    for (const FDungeonArenaClassArchive& next : arenaArchivePtr->nexts)
        if (isKnown(next.source) && !Cast<LobbyArenaMiscAsset>(common.GetArenaMisc(next.misc)))
            sources.push_back(next.source);
    // Only needed when no saved gate gave a name, for example when the gates led only to a lobby.
    if (sources.empty() && isKnown(arenaArchivePtr->current.source)) sources.push_back(arenaArchivePtr->current.source);
    return sources;
}

DungeonStageSourceAsset* StageDirectorLeaf::DrawStage(const std::vector<std::string>& savedSources) {
    // With no saved names, every stage that is not null qualifies, so a new run simply keeps the
    // random draw. The null check matters because the full table is searched too.
    auto holdsSaved = [&](const DungeonStageSourceAsset* asset) {
        return asset && std::ranges::all_of(savedSources,
                                            [&](const auto& name) { return asset->stage.GetArena(name) != nullptr; });
    };
    // Drawn even if a saved stage replaces it below, so the random sequence advances in both
    // cases.
    Ptr<DungeonStageSourceAsset> drawn = CollectionExtention::RandomElement(stageAssetList);
    if (!holdsSaved(drawn)) {
        const auto& stages = DungeonStageTableAsset::Get()->stages;
        if (const auto saved = std::ranges::find_if(stages, holdsSaved); saved != stages.end()) drawn = *saved;
    }
    // The last stage stays, so the list never runs empty through draws. Of A, B and C, drawing B
    // and then C leaves A, which is then drawn each time.
    if (stageAssetList.size() > 1) RemoveFirst(stageAssetList, drawn);
    return drawn;
}

DungeonStageLeaf* StageDirectorLeaf::Generate(int stageLevel, int arenaLevel, FProbe* probe,
                                              const std::vector<std::string>& savedSources) {
    if (stageAssetList.empty()) {
        Log::Error("The stage table has no stages.");
        return nullptr;
    }
    randomizeSequencer->RandBegin();
    // Names the asset of the newest stage, which is already the next one while currentStageLeaf is
    // still the old one.
    currentStageAsset = DrawStage(savedSources);
    DungeonStageLeaf* stage = CreateStage(currentStageAsset, probe);
    // The levels are set before Init, so Init can already rely on them.
    stage->SetStageLevel(stageLevel);
    stage->SetArenaLevel(arenaLevel);
    if (currentStageLeaf) {
        nextStageLeaf = stage;
    } else {
        currentStageLeaf = stage;
        stage->Init(probe);
    }
    randomizeSequencer->RandEnd();
    return stage;
}

DungeonStageLeaf* StageDirectorLeaf::CreateStage(DungeonStageSourceAsset* asset, FProbe*) {
    auto* stage = NewOwned<DungeonStageLeaf>(this);
    // The stage points into the asset and holds no copy, so the asset has to outlive it. The
    // pointer is set before the stage is constructed.
    stage->stageDataPointer = &asset->stage;
    ConstructLeaf(stage);
    return stage;
}

void StageDirectorLeaf::GenerateNextArena(DungeonArenaLeaf* arena, FProbe* probe) {
    // The bracket ties the draws for the following arenas to the sequencer whose state is saved,
    // so a resumed run can repeat them.
    randomizeSequencer->RandBegin();
    arena->GenerateNext(probe);
    randomizeSequencer->RandEnd();
}

void StageDirectorLeaf::MoveNext(FProbe* probe) {
    if (!nextStageLeaf) return;
    nextStageLeaf->Init(probe);
    // The archive takes the levels of the next stage now, although the old stage stays current
    // until MoveFinish.
    RecordLevelsOf(*nextStageLeaf);
    ChestDirectorLeaf::Get()->StartLoot(probe);

    const HeroBranch* hero = HeroBranch::Get();
    if (!hero) return;
    hero->GetTeleport()->FlyOut(probe, [this] {
        if (BattleWindow* window = DungeonHUDLeaf::FindBattleWindow())
            window->ShowBlackScreen(EffectState::fade, {this, &StageDirectorLeaf::MoveStart});
        else
            MoveStart();
    });
}

void StageDirectorLeaf::MoveStart() {
    constexpr float secondsInTheDark = 0.4f;
    // This is still the arena of the old stage, because currentStageLeaf has not changed yet.
    GetCurrentArena()->Ruin(nullptr);
    DungeonArenaLeaf* lobby = nextStageLeaf->GetCurrentArena();
    lobby->ShowRoom();
    if (!lobby->GetRoom()) return;
    lobby->GetRoomRootSlot()->SetPosition(Vec3(0));
    // The screen stays dark for 0.4 seconds after the room of the lobby is shown, and only then
    // does the lobby start.
    ComponentExtension::Invoke(
        *GetObject(), [this] { MoveFinish(); }, secondsInTheDark);
}

void StageDirectorLeaf::MoveFinish() {
    // Makes the next stage the current one before its lobby starts, because the lobby can save the run at once.
    MoveStopped();
    GetCurrentArena()->Start(nullptr);
}

void StageDirectorLeaf::MoveStopped() {
    // The exchange also empties nextStageLeaf, so a second call changes nothing.
    if (nextStageLeaf) currentStageLeaf = std::exchange(nextStageLeaf, nullptr);
}

void StageDirectorLeaf::ChangeArenaLevel(int stageLevel, int arenaLevel) {
    // Changes only the stage; RecordArenaLevel has to follow for the archive to take the new
    // levels.
    currentStageLeaf->SetStageLevel(stageLevel);
    currentStageLeaf->SetArenaLevel(arenaLevel);
}

void StageDirectorLeaf::RecordArenaLevel() { RecordLevelsOf(*currentStageLeaf); }

void StageDirectorLeaf::RecordLevelsOf(const DungeonStageLeaf& stage) {
    stageArchiveData.stageLevel = stage.GetStageLevel();
    stageArchiveData.arenaLevel = stage.GetArenaLevel();
}

void StageDirectorLeaf::SerializeArchive(FProbe* probe) {
    Serialize(DungeonGameStateLeaf::Get()->GetArchiveStream(), probe);
}

void StageDirectorLeaf::Serialize(BattleStateArchiveStreamLeaf* stream, FProbe* probe) {
    FDungeonStageArchive& record = stream->dungeon.stage;
    record.randState = randomizeSequencer->recordState;
    record.stageLevel = stageArchiveData.stageLevel;
    record.arenaLevel = stageArchiveData.arenaLevel;
    record.arena.isFighting = IsFighting();
    // Copied before the pointer moves to the new record. In the opposite order the record would be
    // copied onto itself and the known arena lost.
    record.arena.current = arenaArchivePtr->current;
    arenaArchivePtr = &record.arena;
    if (DungeonArenaLeaf* arena = GetCurrentArena()) arena->Serialize(record.arena, probe);
}

void StageDirectorLeaf::Deserialize(BattleStateArchiveStreamLeaf* stream, FProbe*) {
    FDungeonStageArchive& record = stream->dungeon.stage;
    randomizeSequencer->recordState = record.randState;
    stageArchiveData.stageLevel = record.stageLevel;
    stageArchiveData.arenaLevel = record.arenaLevel;
    SetFighting(record.arena.isFighting);
    // Points into the stream instead of copying, so the stream must stay alive as long as
    // GetSavedSources or Serialize may read it.
    arenaArchivePtr = &record.arena;
}

DungeonArenaLeaf* StageDirectorLeaf::GetCurrentArena() const {
    return currentStageLeaf ? currentStageLeaf->GetCurrentArena() : nullptr;
}

// The main and sub levels live in the cultivation state, not in the stage archive, so these
// accessors need no director and work without a current stage.
int StageDirectorLeaf::GetDungeonMainLevel() {
    return CultivateStateLeaf::Get()->dungeonLevelStateLeaf->mainLevelValue;
}
void StageDirectorLeaf::SetDungeonMainLevel(int value) {
    CultivateStateLeaf::Get()->dungeonLevelStateLeaf->mainLevelValue = value;
}
int StageDirectorLeaf::GetDungeonSubLevel() { return CultivateStateLeaf::Get()->dungeonLevelStateLeaf->subLevelValue; }
void StageDirectorLeaf::SetDungeonSubLevel(int value) {
    CultivateStateLeaf::Get()->dungeonLevelStateLeaf->subLevelValue = value;
}

StageDirectorLeaf* StageDirectorLeaf::Get() {
    const DungeonGameModeBranch* mode = DungeonGameModeBranch::Get();
    return mode ? mode->GetStageDirector() : nullptr;
}

} // namespace Zorvan::Game
