/*
 * Takes a dungeon room from its setup through its rewards to the next fight or gate. Init must
 * come first, since it stores the game mode that the later steps read and wires up the generators,
 * the spawn area and the enter effect. The end of the enter effect clears an entrance room.
 * Clearing builds the chests, and MoveNext removes them and hands control to the room generator.
 * Teleports run beside this as coroutines that place the hero after a delay.
 */
#include "earlier/dungeon/Room.h"

#include "earlier/buildings/BuildingGenerator.h"
#include "earlier/buildings/PickupGenerator.h"
#include "earlier/buildings/Wall.h"
#include "earlier/dungeon/BattleGameMode.h"
#include "earlier/dungeon/EnemyGenerator.h"
#include "earlier/dungeon/EnemyGenerator_Deprecate.h"
#include "earlier/dungeon/RoomEnemySpawnArea.h"
#include "earlier/dungeon/RoomEnterEffectPlayer.h"
#include "earlier/dungeon/RoomGenerator.h"
#include "earlier/heroes/Hero.h"
#include "earlier/items/ItemGenerator.h"
#include "earlier/screens/battle/EarlierBattleWindow.h"
#include "earlier/shell/Game_Deprecate.h"
#include "engine/audio/AudioClip.h"
#include "engine/core/Describe.h"
#include "game/roles/Teleport.h"
#include "game/roles/heroes/Hero.h"
#include "game/shell/GameConfig.h"

namespace Zorvan::Game::Earlier {

ZORVAN_DESCRIBE(Room) {
    ZORVAN_REQUIRED(playerStart);
    ZORVAN_OPTIONAL(enemyGenerator_Deprecate, buildingGenerator, chestSlots, gateSlots, _enemySpawnArea, enterEffect,
                    backgroundMusic);
}

ItemGenerator* Room::GetItemGenerator() const { return gameMode ? gameMode->itemGenerator.Get() : nullptr; }

PickupGenerator* Room::GetPickupGenerator() const { return gameMode ? gameMode->pickupGenerator.Get() : nullptr; }

void Room::OnCreate() {
    // The drawn walls are plain colliders. Bullets would fly through them without the tag and the Wall component.
    if (Node* walls = GetNode().FindChild("Drawing/Walls")) {
        walls->tag = "Wall";
        walls->Add<Wall>();
    }
}

void Room::OnStart() {
    if (GameConfigAsset::IsRootFramework()) return;
    // Does nothing in the home base, where there is no battle game mode.
    if (const BattleGameMode* mode = BattleGameMode::GetMain())
        mode->battleWindow->ShowBlackScreen(EffectState::appear);
}

void Room::Init(BattleGameMode& mode) {
    gameMode = &mode;
    // A generator set by content wins over one found on a child node.
    if (!enemyGenerator_Deprecate) enemyGenerator_Deprecate = GetNode().GetBelow<EnemyGenerator_Deprecate>();
    if (enemyGenerator_Deprecate) {
        enemyGenerator_Deprecate->room = this;
        enemyGenerator_Deprecate->Init();
    }

    if (!buildingGenerator) buildingGenerator = GetNode().GetBelow<BuildingGenerator>();
    if (buildingGenerator) buildingGenerator->GenerateGates(*this);

    if (_enemySpawnArea) _enemySpawnArea->Init();
    // Replaces the area of the previous room, even with null, so that new enemies don't go to a
    // room that has been left.
    if (mode.enemyGenerator) mode.enemyGenerator->spawnArea = _enemySpawnArea;

    if (enterEffect) {
        enterEffect->Init();
        enterEffect->room = this;
        enterEffect->cameraMovement = mode.GetMainCamera();
        // Set before the effect can finish, because this callback is what clears an entrance room.
        enterEffect->onFinish = {this, &Room::EnterFinished};
    }
}

void Room::EnterFinished() {
    // Other room types do nothing here, as they still have a fight ahead.
    if (gameMode->roomGenerator->GetRoomType() == RoomType::enter) Clear();
}

void Room::Clear() {
    // Without a pickup generator or a building generator no rewards are built. If the chest list
    // is then empty, the room moves on below.
    if (PickupGenerator* pickups = GetPickupGenerator(); pickups && buildingGenerator)
        buildingGenerator->Generate(*this, pickups->GetRandomPickups(gameMode->roomGenerator->GetPickupGroups()));
    // In a new player's first battle, the tutorial opens the gate instead.
    if (chests.empty() && !Game_Deprecate::GetDefaultPlayer()->IsNewStage()) MoveNext();
}

void Room::MoveNext() {
    // The chests go first, because the room generator may start another fight in this same room.
    if (buildingGenerator) buildingGenerator->ClearChest(*this);
    if (gameMode) gameMode->roomGenerator->MoveNext();
}

void Room::TeleportHero(float delay, Node* target, Vec3 offset) { StartRoutine(TeleportJob(delay, target, offset)); }

void Room::TeleportToChests(float delay) {
    // For chest slots at (2, 10, 0), the hero lands at (2, 6.5, 0).
    constexpr Vec3 InFrontOfChests(0, -3.5f, 0);
    TeleportHero(delay, chestSlots, InFrontOfChests);
}

// The target is held as a Ptr, which becomes null if the node is destroyed during the wait. The
// hero then goes to playerStart instead of a dead node.
Routine Room::TeleportJob(float delay, Ptr<Node> target, Vec3 offset) {
    // A delay of 0.01 seconds or less still waits for the end of the frame, so the hero doesn't
    // move within the caller's own call.
    if (delay > 0.01f)
        co_await Seconds(delay);
    else
        co_await EndOfFrame();

    // Read after the wait, so a target that has moved meanwhile is used at its new position. The
    // offset is also added to playerStart.
    const Vec3 place = (target ? target : playerStart)->GetPosition() + offset;
    if (const BattleGameMode* mode = BattleGameMode::GetMain(); mode && mode->hero) {
        mode->hero->GetNode().SetPosition(place);
        mode->hero->skillRoot->SetRotation(RotationZ(90));
        mode->hero->FlyIn();
    }
    // Runs only in the live game's dungeon, where no content uses this class.
    if (const HeroBranch* liveHero = HeroBranch::Get()) liveHero->GetTeleport()->FlyIn(place, nullptr);
}

void Room::Dead() {
    if (enterEffect) enterEffect->Stop();
    GetNode().Destroy();
}

} // namespace Zorvan::Game::Earlier
