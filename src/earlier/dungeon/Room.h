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

/// One room of the dungeon or of the home base. It holds the places where the hero arrives and where chests and gates
/// appear.
class Room : public Actor {
    ZORVAN_CLASS(Room, Actor)
public:
    // Both generators are optional. If content doesn't set them, Init finds them on child nodes.
    Ptr<EnemyGenerator_Deprecate> enemyGenerator_Deprecate;
    Ptr<BuildingGenerator> buildingGenerator;

    Ptr<Node> playerStart;
    Ptr<Node> chestSlots, gateSlots;        ///< The room's chests and gates are built at the children of these nodes.
    Ptr<RoomEnterEffectPlayer> enterEffect; ///< Moves the camera through the room when the hero enters. May be null.
    Ptr<AudioClip> backgroundMusic;

    Ptr<BattleGameMode> gameMode; ///< The game mode of the dungeon. Null if this is the room of the home base.
    std::vector<Ptr<PickupBuilding>> chests, gates;

    ItemGenerator* GetItemGenerator() const;
    PickupGenerator* GetPickupGenerator() const;

    void OnCreate() override;
    void OnStart() override;
    virtual void Init(HomeGameMode& mode) {}
    virtual void Init(BattleGameMode& mode);

    /// Called by enterEffect when its finish time is reached. An entrance room has no fight, so its chests appear now.
    void EnterFinished();
    /// Builds the chests with the room's rewards. If there are no rewards, calls MoveNext at once.
    void Clear();
    /// Removes the chests. Then starts the next fight in this room, or opens a gate.
    void MoveNext();
    /// Moves the hero to `target` after a delay in seconds. If `target` is null, the hero goes to playerStart.
    void TeleportHero(float delay, Node* target = nullptr, Vec3 offset = Vec3(0));
    void TeleportToChests(float delay);
    void Dead();

private:
    /// Says which enemies fight in this room, and where they spawn. May be null.
    Ptr<RoomEnemySpawnArea> _enemySpawnArea;

    Routine TeleportJob(float delay, Ptr<Node> target, Vec3 offset);
};

} // namespace Zorvan::Game::Earlier
