#include "game/practice/PracticeMode.h"

#include "engine/core/Describe.h"
#include "framework/movement/CameraMovement.h"
#include "tree/pawn/Role.h"
#include "tree/pawn/RolePawn.h"

namespace Zorvan::Game {

void PracticeGuest::Describe(RecordBuilder<PracticeGuest>& record) {
    record.Field("role", &PracticeGuest::role).Field("place", &PracticeGuest::place);
}
ZORVAN_DESCRIBE(PracticeModeBranch) {
    type.Field("player", &PracticeModeBranch::player);
    type.Field("guests", &PracticeModeBranch::guests);
    type.Field("view", &PracticeModeBranch::view);
}

void PracticeModeBranch::Init(FProbe* probe) {
    GameModeRootBranch::Init(probe);
    if (RolePawn* mage = Welcome(player)) {
        PossesPlayerPawn(mage);
        if (view) view->target = &mage->GetNode();
    }
    for (const PracticeGuest& guest : guests) Welcome(guest);
}

RolePawn* PracticeModeBranch::Welcome(const PracticeGuest& guest) {
    const FTransform place = guest.place ? FTransform(*guest.place) : FTransform();
    RolePawn* role = SpawnEntity(guest.role.Get(), place, nullptr, nullptr);
    if (role) role->GetRoleRoot()->Spawned();
    return role;
}

} // namespace Zorvan::Game
