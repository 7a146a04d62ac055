/*
 * On every update, the hero's nearest enemy, aim and stare are worked out first, and then the base
 * class's update runs with the new aim. The aim is a plain difference of positions or the stick's
 * input, so its length varies. The stare is stored in the same way and becomes a unit vector only
 * when it is read.
 */
#include "game/roles/heroes/HeroAimBehavior.h"

#include "game/dungeon/arenas/DungeonArena.h"
#include "game/dungeon/directors/StageDirector.h"
#include "game/dungeon/rooms/Room.h"
#include "game/dungeon/rooms/RoomSlotMuzzle.h"
#include "game/roles/enemies/Enemy.h"
#include "game/roles/heroes/Hero.h"

namespace Zorvan::Game {

namespace {

/// Returns the node at which the hero looks between fights: the place of the room's chest or gate. Returns null if the
/// room has neither.
const Node* FindThingToStareAt() {
    const StageDirectorLeaf* director = StageDirectorLeaf::Get();
    const DungeonArenaLeaf* arena = director ? director->GetCurrentArena() : nullptr;
    const DungeonRoomBranch* room = arena ? arena->GetRoom() : nullptr;
    if (!room) return nullptr;
    for (const RoomInteractorSlotMuzzleLeaf* row : {room->GetChestSlotMuzzle(), room->GetGateSlotMuzzle()})
        if (row && row->HasGadget()) return row->GetSlot(0, 1); // the center of the row
    return nullptr;
}

} // namespace

void HeroAimBehaviorLeaf::Update(float deltaTime, FProbe* probe) {
    PreUpdateAim();
    AimBehaviorLeaf::Update(deltaTime, probe);
}

void HeroAimBehaviorLeaf::PreUpdateAim() {
    const HeroBranch& hero = *GetHeroOf(*this).GetHeroBranch();
    // Copies the aim before it is recomputed below. With an enemy near or during a fight, the look
    // therefore follows the aim one update later.
    stareDirectionVector = aimDirectionVector;
    const RadarBranch* radar = hero._radar;
    aimEnemyTargetBranch = radar ? Cast<EnemyBranch>(radar->FindNearTarget(*hero._slots._pivot)) : nullptr;

    // A pose that controls the aim does not clear the enemy, so GetTarget can return one at which
    // the hero is not aiming.
    const bool followsTarget = aimEnemyTargetBranch && !aimControlContainer.IsOn();
    aimDirectionVector =
        followsTarget ? aimEnemyTargetBranch->GetPivotPosition() - hero.GetPivotPosition() : inputDirectionVector;
    if (aimEnemyTargetBranch || hero.GetHeroFight()->fightingFlag) return;
    constexpr Vec2 Above(0, 2);
    // With the hero's pivot at (1, 1) and a chest at (4, 1), the stare becomes (3, 2).
    if (const Node* thing = FindThingToStareAt())
        stareDirectionVector = Vec2(thing->GetPosition()) - hero.GetPivotPosition() + Above;
}

CommonRoleBranch* HeroAimBehaviorLeaf::GetTarget() const { return aimEnemyTargetBranch.Get(); }
Vec2 HeroAimBehaviorLeaf::GetStareDirection() const { return GetMirrorRotation(stareDirectionVector) * Vec3(1, 0, 0); }

} // namespace Zorvan::Game
