#pragma once

#include "game/player/CommonPlayerController.h"

namespace Zorvan::Game {

/// Empty, since what the player has at home outlasts the scene. CultivateStateLeaf holds it.
class HomePlayerStateLeaf : public CommonPlayerStateLeaf {
    ZORVAN_CLASS(HomePlayerStateLeaf, CommonPlayerStateLeaf)
public:
    static HomePlayerStateLeaf* Get();
};

/// The player's controller at home, which steers the lord.
class HomePlayerControllerBranch : public CommonPlayerControllerBranch {
    ZORVAN_CLASS(HomePlayerControllerBranch, CommonPlayerControllerBranch)
public:
    static HomePlayerControllerBranch* Get();

    void Edit() override;
    void Construct() override;
    HomePlayerStateLeaf* GetState() const { return stateLeaf; }

private:
    HomePlayerStateLeaf* stateLeaf = New<HomePlayerStateLeaf>();
};

} // namespace Zorvan::Game
