#pragma once

#include <vector>

#include "earlier/Forward.h"
#include "framework/actors/Actor.h"

namespace Zorvan {
class AudioClip;
}

namespace Zorvan::Game::Earlier {

class BuildingGenerator;
class EnemyGenerator_Deprecate;
class ItemGenerator;
class PickupBuilding;
class PickupGenerator;
class RoomEnemySpawnArea;
class RoomEnterEffectPlayer;

/// One place of the dungeon or of home. It knows where the hero arrives and where chests and gates appear.
class Room : public Actor {
    ZORVAN_CLASS(Room, Actor)
public:
    // Both generators are optional, and are looked for below the room when content names none.
    Ptr<EnemyGenerator_Deprecate> enemyGenerator_Deprecate;
    Ptr<BuildingGenerator> buildingGenerator;

    Ptr<Node> playerStart;
    Ptr<Node> chestSlots, gateSlots;        ///< Their children mark the places of the buildings.
    Ptr<RoomEnterEffectPlayer> enterEffect; ///< May be null.
    Ptr<AudioClip> backgroundMusic;

    Ptr<BattleGameMode> gameMode; ///< Null at home.
    std::vector<Ptr<PickupBuilding>> chests, gates;

    ItemGenerator* GetItemGenerator() const;
    PickupGenerator* GetPickupGenerator() const;

    void OnCreate() override;
    void OnStart() override;
    virtual void Init(HomeGameMode& mode) {}
    virtual void Init(BattleGameMode& mode);

    /// The enter effect calls it. A room without a fight offers its pickups then.
    void EnterFinished();
    /// Builds the chests of the room's pickups. A room that offers none moves on by itself.
    void Clear();
    /// Takes the chests away and lets the run go on.
    void MoveNext();
    /// Lets the hero fly in after so many seconds. A null target stands for the player start.
    void TeleportHero(float delay, Node* target = nullptr, Vec3 offset = Vec3(0));
    void TeleportToChests(float delay);
    void Dead();

private:
    Ptr<RoomEnemySpawnArea> _enemySpawnArea; ///< May be null.

    Routine TeleportJob(float delay, Ptr<Node> target, Vec3 offset);
};

} // namespace Zorvan::Game::Earlier
