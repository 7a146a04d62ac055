/*
 * Spawns turrets from a template at a slot node, and finds the director of the run through the
 * game mode.
 */
#include "game/dungeon/directors/TurretDirector.h"

#include "game/dungeon/gadgets/Turret.h"
#include "game/shell/DungeonGameMode.h"

namespace Zorvan::Game {

TurretChunk* TurretDirectorLeaf::GenerateTurret(TurretChunk* turretClass, Node* attachSlot, FProbe* probe) {
    auto* turret = GadgetSourceChunk::SpawnGadget<TurretChunk>(turretClass, attachSlot, probe);
    // The spawn can yield null, which goes back to the caller without a Spawned call.
    if (turret) turret->GetGadgetRoot()->Spawned(probe);
    return turret;
}

TurretDirectorLeaf* TurretDirectorLeaf::Get() {
    const DungeonGameModeBranch* mode = DungeonGameModeBranch::Get();
    return mode ? mode->GetTurretDirector() : nullptr;
}

} // namespace Zorvan::Game
