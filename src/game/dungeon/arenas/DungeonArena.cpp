/*
 * Gives arenas their shared behaviour: the room that appears and vanishes, the hero's arrival, the
 * clearing before reuse and the arena's part of the save. The room is spawned at the first change
 * of visibility, so some functions test for it while others need it to exist. Start lets the start
 * effect trigger HeroFlyIn and Started if that effect is enabled, and otherwise calls both itself.
 * Ruin clears and hides the arena before it hands it to the arena director.
 */
#include "game/dungeon/arenas/DungeonArena.h"

#include "game/dungeon/arenas/ArenaCameraShiftEffect.h"
#include "game/dungeon/chests/RewardAffix.h"
#include "game/dungeon/directors/ArenaDirector.h"
#include "game/dungeon/directors/ChestDirector.h"
#include "game/dungeon/directors/EnemyDirector.h"
#include "game/dungeon/directors/GateDirector.h"
#include "game/dungeon/directors/StageDirector.h"
#include "game/dungeon/legions/LegionRune.h"
#include "game/dungeon/rooms/Room.h"
#include "game/dungeon/rooms/RoomLoader.h"
#include "game/dungeon/rooms/RoomSlotMuzzle.h"
#include "game/dungeon/stages/DungeonStage.h"
#include "game/dungeon/stages/StageSource.h"
#include "game/dungeon/stages/StageTable.h"
#include "game/effects/CommonSymphonic.h"
#include "game/player/CommonPlayerController.h"
#include "game/roles/Teleport.h"
#include "game/roles/enemies/Enemy.h"
#include "game/roles/heroes/Hero.h"
#include "game/screens/DungeonHUD.h"
#include "game/screens/battle/BattleStatePanel.h"
#include "game/screens/battle/BattleWindow.h"
#include "game/shell/DungeonGameState.h"
#include "game/shell/FollowCamera.h"
#include "tree/ammo/Ammo.h"
#include "tree/obstacle/Gadget.h"

namespace Zorvan::Game {

// Without a battle window the message is dropped.
void DungeonWidgetStream::AnnotateArenaClear(const std::string& message, FProbe* probe) {
    if (const BattleWindow* window = DungeonHUDLeaf::FindBattleWindow())
        window->GetBattleStatePanel()->AnnotateArenaClear(message, probe);
}

void DungeonArenaLeaf::SetData(FDungeonArenaData* value) {
    thisData = value;
    // An arena that gets new data may already have its effect, which would otherwise keep the
    // settings of the old source.
    if (startEffectLeaf) AssignStartEffect();
}

void DungeonArenaLeaf::ConstructStartEffect(bool isEnabled) {
    startEffectLeaf = NewOwned<ArenaCameraShiftEffectLeaf>(this);
    startEffectLeaf->SetArena(this);
    startEffectLeaf->enabledFlag = isEnabled;
    // Reads thisData, so SetData must have been called before the effect is constructed.
    AssignStartEffect();
    startEffectLeaf->Construct();
}

void DungeonArenaLeaf::AssignStartEffect() {
    // Static, because the effect keeps only a pointer to its settings. All arenas whose source has
    // no start effect share this object.
    static const FArenaCameraShiftEffectData plainShift;
    const ArenaCameraShiftEffectSourceBranch* source = thisData->sourceBranch->GetStartEffectSource();
    startEffectLeaf->dataPointer = source ? &source->shiftEffect : &plainShift;
}

void DungeonArenaLeaf::Init(FProbe* probe) {
    CommonArenaLeaf::Init(probe);
    if (startEffectLeaf) startEffectLeaf->Init(probe);
}

void DungeonArenaLeaf::Start(FProbe* probe) {
    // The flag matters only here. LootArenaLeaf::FirstStart plays the effect even if it is
    // disabled.
    if (startEffectLeaf && startEffectLeaf->enabledFlag)
        return PlayStartEffect([this](FProbe* shift) { HeroFlyIn(shift); }, probe);
    ReleaseFollowCamera();
    HeroFlyIn(probe);
    // Does not wait for the flight to end, because HeroFlyIn gets no action here.
    Started(probe);
}

void DungeonArenaLeaf::PlayStartEffect(const Callback<FProbe*>& heroAppears, FProbe* probe) {
    // Both callbacks are added before Play, so that neither is missed if the effect reports during
    // that call.
    startEffectLeaf->OnFinish()->Native().Add(heroAppears);
    startEffectLeaf->onStop->Native().Add({this, &DungeonArenaLeaf::Started});
    startEffectLeaf->Play(probe);
}

void DungeonArenaLeaf::HeroFlyIn(FProbe* probe, Callback<> action) {
    // Without a hero, nothing is played and `action` is not called. With a hero, the room must
    // already exist, because its player start is the target.
    if (const HeroBranch* hero = HeroBranch::Get())
        hero->GetTeleport()->FlyIn(GetRoomData().playerStart->GetPosition(), probe, std::move(action));
}

void DungeonArenaLeaf::PlayMusic(const FSoundEffectData* music) {
    constexpr float fadeOutSeconds = 1;
    CommonPlayerControllerBranch::Get()->GetSymphonic()->PlayMusic(music, fadeOutSeconds, 0);
}

void DungeonArenaLeaf::PlayBackgroundMusic() { PlayMusic(stagePtr->stageDataPointer->music.background); }

void DungeonArenaLeaf::Clear(FProbe* probe) {
    // An arena that was never visible has no room, and ClearRoom would dereference null.
    if (roomEntity) ClearRoom(probe);
    CommonArenaLeaf::Clear(probe);
}

void DungeonArenaLeaf::ClearRoom(FProbe* probe) {
    auto ruinGadgets = [&](const auto& muzzle) {
        for (GadgetObstacle* gadget : muzzle.GetGadgets()) gadget->Ruin(probe);
    };
    // Slots for combat are optional in a room, but slots for chests and gates are required.
    if (const RoomSlotMuzzleLeaf* combatSlots = roomEntity->GetCombatSlotMuzzle()) ruinGadgets(*combatSlots);
    ruinGadgets(*roomEntity->GetChestSlotMuzzle());
    ChestDirectorLeaf::Get()->ClearAll();
    ruinGadgets(*roomEntity->GetGateSlotMuzzle());
    GateDirectorLeaf::Get()->ClearAll();

    // First collects all objects, because ruining an object inside the loop would change the list of children.
    for (const Node* child = GetRoomRootSlot()->GetFirstChild(); child; child = child->GetNextSibling()) {
        auto* chunk = child->Get<Chunk>();
        // Only direct children of the room are examined. Whatever is neither ammo nor an enemy
        // stays, because the room is kept for another use.
        if (Cast<AmmoAbility>(chunk) || Cast<EnemyPawnChunk>(chunk)) pendingRuinCache.push_back(chunk);
    }
    for (Chunk* chunk : pendingRuinCache)
        if (chunk) chunk->Ruin(probe);
    // The list is a member, so its memory is reused. Entries left in it would be ruined again by
    // the next call.
    pendingRuinCache.clear();
    // Must follow the loop, because the enemies have to be ruined before the director can forget
    // them.
    EnemyDirectorLeaf::Get()->ForgetRuinedEnemies();
}

void DungeonArenaLeaf::Ruin(FProbe* probe) {
    Clear(probe);
    HideRoom();
    // Comes last, because a free arena can be handed out again and must be empty and hidden by
    // then.
    ArenaDirectorLeaf::Get()->PushFreeArena(this);
}

void DungeonArenaLeaf::ShowRoom() {
    SetRoomVisible(true);
    // Runs at each call, even if the room was visible before, but not if the room could not be
    // spawned. Overrides must accept a null probe.
    if (roomEntity) RoomVisibled(nullptr);
}

void DungeonArenaLeaf::SetRoomVisible(bool value) {
    // Hiding an arena without a room spawns the room too, so the loader must be set before either
    // call. If spawning fails, the next call tries again.
    if (!roomEntity) roomEntity = roomAsyncLoaderLeaf->SpawnRoom();
    if (roomEntity) roomEntity->GetNode().SetActive(value);
}

bool DungeonArenaLeaf::IsRoomVisible() const { return roomEntity && roomEntity->GetNode().IsActiveInHierarchy(); }

void DungeonArenaLeaf::SetRoomLoader(RoomAsyncLoaderLeaf* value) {
    roomAsyncLoaderLeaf = value;
    value->Subscribe(this);
}

DungeonArenaMiscAsset* DungeonArenaLeaf::GetMisc() const { return thisData->sourceBranch->GetMisc(); }
Vec3 DungeonArenaLeaf::GetCameraPosition() const { return GetRoomData().playerStart->GetPosition(); }
int DungeonArenaLeaf::GetStageId() const { return stagePtr->GetStageLevel(); }
// Does not test the room. GetCameraPosition and HeroFlyIn rely on it as well, so call them only
// after the room has been spawned.
const FDungeonRoomData& DungeonArenaLeaf::GetRoomData() const { return roomEntity->room; }
Node* DungeonArenaLeaf::GetRoomRootSlot() const { return roomEntity ? &roomEntity->GetNode() : nullptr; }

// Returns a reference into the stage director's archive, so whatever is written to it changes the
// archive at once.
FDungeonArenaClassArchive& DungeonArenaLeaf::GetCurrentRecord() {
    return StageDirectorLeaf::Get()->GetArenaArchive()->current;
}

void DungeonArenaLeaf::Serialize(FDungeonArenaArchive& archive, FProbe*) {
    archive.isExcellent = arenaArchiveData.isExcellent;
    archive.nexts = arenaArchiveData.nexts;
}

// Restores only the records. To turn them into arenas, LootArenaLeaf::InitNext must run
// afterwards.
void DungeonArenaLeaf::Deserialize(const FDungeonArenaArchive& archive, FProbe*) {
    arenaArchiveData.isExcellent = archive.isExcellent;
    arenaArchiveData.nexts = archive.nexts;
}

void DungeonArenaLeaf::SerializeArchive(FProbe* probe) {
    Serialize(DungeonGameStateLeaf::Get()->GetArchiveStream()->dungeon.stage.arena, probe);
}

void DungeonArenaLeaf::DeserializeArchive(FProbe* probe) {
    Deserialize(DungeonGameStateLeaf::Get()->GetArchiveStream()->dungeon.stage.arena, probe);
}

// Stores names instead of pointers. LootArenaLeaf::GenerateNextByArchive looks them up in the
// tables, so renaming a source makes older saves lose their gates, which are then chosen anew.
void DungeonArenaLeaf::SerializeSource(FDungeonArenaClassArchive& sourceArchive, FProbe*) const {
    const DungeonArenaMiscAsset* misc = GetMisc();
    const RewardAffixSourceAsset* reward = GetRewardAffixSource();
    const LegionRuneChunk* elite = GetEliteAffixClass();
    sourceArchive.source = thisData->sourceBranch->mazeName;
    sourceArchive.misc = misc ? misc->symbol : "";
    sourceArchive.reward = reward ? reward->symbol : "";
    sourceArchive.elite = elite ? elite->runeSource->symbol : "";
}

} // namespace Zorvan::Game
