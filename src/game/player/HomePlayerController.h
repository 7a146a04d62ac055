#pragma once

#include "game/player/CommonPlayerController.h"

namespace Zorvan::Game {

/// Empty: what the player has at home outlasts the scene, and is CultivateStateLeaf's.
class HomePlayerStateLeaf : public CommonPlayerStateLeaf {
    ZORVAN_CLASS(HomePlayerStateLeaf, CommonPlayerStateLeaf)
public:
    static HomePlayerStateLeaf* Get();
};

/// Steers the lord at home.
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
