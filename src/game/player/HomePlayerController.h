#pragma once

#include "game/player/CommonPlayerController.h"

namespace Zorvan::Game {

/// The player's state at home. It is empty, because CultivateStateLeaf holds everything that the player keeps between
/// scenes.
class HomePlayerStateLeaf : public CommonPlayerStateLeaf {
    ZORVAN_CLASS(HomePlayerStateLeaf, CommonPlayerStateLeaf)
public:
    static HomePlayerStateLeaf* Get();
};

/// The player's controller at home. It controls the lord, which is the hero at home.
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
