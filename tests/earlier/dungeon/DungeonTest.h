/*
 * Gives dungeon tests short ways to reach the parts of a running battle and to act as a player
 * would. Begin has to come first, since it starts the game, sets the room plan and enters the
 * dungeon, and the getters follow pointers that exist only from then on. The actions build on each
 * other: Use waits for a building, stands the hero at it and presses the key, and PassGate and
 * TakeOffer wait for what follows. Waiting is done by condition where possible, so tests depend
 * little on how long animations take.
 */
#pragma once

#include "earlier/Authored.h"
#include "earlier/EarlierGameTest.h"
#include "earlier/bodies/HeroProxySkill.h"
#include "earlier/bodies/MonsterProxySkill.h"
#include "earlier/buildings/ChestBuilding.h"
#include "earlier/buildings/GateTrigger.h"
#include "earlier/buildings/Pickup.h"
#include "earlier/buildings/PickupGenerator.h"
#include "earlier/damage/Damage.h"
#include "earlier/dungeon/EnemyGenerator.h"
#include "earlier/dungeon/Room.h"
#include "earlier/dungeon/RoomEnemySpawnArea.h"
#include "earlier/dungeon/RoomGenerator.h"
#include "earlier/monsters/Enemy.h"
#include "earlier/screens/battle/BattleCanvas.h"
#include "earlier/screens/battle/EarlierDropItemWindow.h"
#include "earlier/shell/EarlierCameraMovement.h"

namespace Zorvan::Game::Earlier {

/// A run with the real content, which a test may change before it enters the dungeon.
class DungeonTest : public EarlierGameTest {
protected:
    static constexpr int FrameRate = 30;

    static BattleGameMode& GetBattle() { return *BattleGameMode::GetMain(); }
    static RoomGenerator& GetRooms() { return *GetBattle().roomGenerator; }
    static Room& GetRoom() { return *GetBattle().GetRoom(); }
    static RoomEnemySpawnArea& GetArea() { return *GetBattle().enemyGenerator->spawnArea; }
    static Hero& GetHero() { return *GetBattle().hero; }
    static EarlierDropItemWindow& GetOffer() { return *GetBattle().canvas->selectionWindow; }
    static bool IsOfferOpen() { return GetOffer().GetNode().IsActiveInHierarchy(); }
    static void Play(float seconds) { Driver::Play(seconds, FrameRate); }

    // The result is the loaded asset itself, not a copy. Writing to it changes what the game later
    // builds from it.
    template<class T> static T& Load(const std::string& path) { return *Assets::Load<T>("earlier/" + path); }
    static Pickup& LoadPickup(const std::string& name) { return Load<Pickup>("buildings/pickups/" + name + ".json"); }

    /// Enters a run whose first stage has the given rooms, and waits until the camera has arrived.
    static void Begin(std::vector<RoomOrder> orders = {}) {
        StartGame();
        // The plan must be in place after the game has started and before the dungeon is entered,
        // when the rooms are chosen. An empty list keeps the authored plan.
        if (!orders.empty()) Load<RoomOrderTable>("stages/orders.json#first").roomOrders = std::move(orders);
        ReachDungeon();
        // So much health keeps stray hits from killing the hero during long waits. Slay still
        // works on him, because it does not go through health.
        GetHero().proxySkill->SetHealthMax(1'000'000);
        WaitForCamera();
    }
    static void WaitForCamera() {
        PlayUntil("the camera to follow the hero", [] { return !GetBattle().cameraMovement->IsFreeMode(); });
    }

    static void StandAt(const Component& thing) {
        // The hero stands 0.3 below the thing and at depth 0. The short play that follows lets
        // triggers notice him.
        GetHero().GetNode().SetPosition(Vec3(Vec2(thing.GetNode().GetPosition()) - Vec2(0, 0.3f), 0));
        Play(0.2f);
    }
    static void Interact() {
        // The key is held for one frame and released for another, so that two calls in a row count
        // as two presses.
        Driver::Hold("Interactive");
        Driver::Step();
        Driver::Release("Interactive");
        Driver::Step();
    }
    static void Use(const PickupBuilding& building) {
        PlayUntil("the building to be ready",
                  [&] { return building.pickupTrigger->GetNode().IsActive() && !GetHero().controller->waiting; });
        StandAt(building);
        Interact();
    }
    /// Takes the first item of the open offer, and waits until the chests are taken away.
    static void TakeOffer() {
        PlayUntil("the offer", &IsOfferOpen);
        Play(1);
        GetOffer().Select(0);
        GetOffer().Pick();
        PlayUntil("the chests to go", [] { return GetRoom().chests.empty(); });
    }
    static void PassGate(int index = 0) {
        // The pointer is taken before the gate is used and turns null when the old room is
        // destroyed, which tells that the change is done.
        const Ptr<Room> left = &GetRoom();
        Use(*GetRoom().gates.at(index));
        PlayUntil("the next room", [&] { return !left; });
        WaitForCamera();
    }
    static void Slay(const BattleCharacter& fighter) {
        const Ref<Damage> blow = MakeRef<Damage>();
        blow->target = fighter.proxySkill;
        // Death is called directly with a blow that names only its target, so health and defence
        // play no part.
        fighter.proxySkill->Dead(*blow);
    }
    /// Slays whoever is in the room until the fight has ended.
    static void WinFight() {
        const int roomId = GetRooms().roomId;
        const auto slayAll = [&] {
            for (const Enemy* enemy : GetArea().GetLivingEnemies())
                if (enemy->IsReady()) Slay(*enemy);
            // A changed room id also ends the wait, so enemies of a following room are not slain
            // by mistake.
            return !GetBattle().isBattling || GetRooms().roomId != roomId;
        };
        PlayUntil("the end of the fight", slayAll, 60);
    }
};

} // namespace Zorvan::Game::Earlier
