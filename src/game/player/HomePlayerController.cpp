/*
 * Gives the controller at home its state and finds both through the root controller.
 */
#include "game/player/HomePlayerController.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(HomePlayerControllerBranch);

HomePlayerStateLeaf* HomePlayerStateLeaf::Get() {
    HomePlayerControllerBranch* controller = HomePlayerControllerBranch::Get();
    return controller ? controller->GetState() : nullptr;
}

HomePlayerControllerBranch* HomePlayerControllerBranch::Get() {
    // The cast gives null while the root controller is of another class, so callers must check the
    // result.
    return Cast<HomePlayerControllerBranch>(PlayerControllerRootBranch::Get());
}

void HomePlayerControllerBranch::Edit() {
    CommonPlayerControllerBranch::Edit();
    stateLeaf->SetObject(this);
}

void HomePlayerControllerBranch::Construct() {
    CommonPlayerControllerBranch::Construct();
    stateLeaf->Construct();
}

} // namespace Zorvan::Game
