/*
 * Spawns the lord at home, or swaps the present one for a lord of another class. A swap hands the
 * place and aim of the former lord to the new one, and a shared context tells both pawns that it
 * is a swap. The home game mode must exist.
 */
#include "game/dungeon/directors/LordDirector.h"

#include "game/cultivation/CultivateState.h"
#include "game/roles/heroes/Hero.h"
#include "game/roles/heroes/HeroSource.h"
#include "game/roles/heroes/Lord.h"
#include "game/shell/GameCameraMovement.h"
#include "game/shell/HomeGameMode.h"

namespace Zorvan::Game {

LordPawnChunk* LordDirectorLeaf::Generate() {
    const HeroPawnChunk* heroClass = CultivateStateLeaf::Get()->GetActiveHeroClass();
    return heroClass ? SpawnLord(heroClass->_heroSource->_lordClass.Get()) : nullptr;
}

LordPawnChunk* LordDirectorLeaf::SpawnLord(LordPawnChunk* pawnClass) {
    const HomeGameModeBranch& home = *HomeGameModeBranch::Get();
    FTransform transform = GetStartTransform();
    Vec2 aim(1, 0);
    LordPawnChunk* former = home.GetLordPawn();
    // Computed anew for each spawn, because the context is reused and would otherwise keep the
    // last answer.
    lordDirectorProbeContext->isChangeMode = former && former->GetLordClass() != pawnClass;
    if (lordDirectorProbeContext->isChangeMode) {
        // Place and aim have to be read before Ruin ends the former lord.
        transform = FTransform(former->GetNode());
        aim = former->GetLordBranch()->GetAim()->GetInputDirection();
        former->Ruin(lordDirectorProbeContext);
    }

    auto* pawn = SpawnRole<LordPawnChunk>(pawnClass, transform, lordDirectorProbeContext);
    if (!pawn) return nullptr;
    LordBranch* lord = pawn->GetLordBranch();
    if (RoleCameraMovement* camera = home.GetLordCamera()) camera->SetLord(lord);
    lord->GetAim()->SetInputDirection(aim);
    // Comes last, when the camera and the aim are already set.
    lord->Spawned(lordDirectorProbeContext);
    return pawn;
}

LordDirectorLeaf* LordDirectorLeaf::Get() {
    const HomeGameModeBranch* mode = HomeGameModeBranch::Get();
    return mode ? mode->GetLordDirector() : nullptr;
}

} // namespace Zorvan::Game
