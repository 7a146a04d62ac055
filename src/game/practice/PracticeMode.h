#pragma once

#include <vector>

#include "tree/domain/GameModeRoot.h"

namespace Zorvan::Runtime {
class CameraMovement;
}

namespace Zorvan::Game {

/// Somebody who takes part, and the place where.
struct PracticeGuest {
    Ptr<RolePawn> role;
    Ptr<Node> place;
    static void Describe(RecordBuilder<PracticeGuest>& record);
};

/// The rules of the practice ground: the player's mage comes in, and then those on whom wands are tried.
class PracticeModeBranch : public GameModeRootBranch {
    ZORVAN_CLASS(PracticeModeBranch, GameModeRootBranch)
public:
    void Init(FProbe* probe = nullptr) override;

private:
    PracticeGuest player;
    std::vector<PracticeGuest> guests;
    Ptr<Runtime::CameraMovement> view;

    static RolePawn* Welcome(const PracticeGuest& guest);
};

} // namespace Zorvan::Game
