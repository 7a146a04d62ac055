#pragma once

#include "game/roles/RoleBehavior.h"

namespace Zorvan::Game {

class HeroLeaf;

/// Returns the hero to whom a behaviour belongs.
HeroLeaf& GetHeroOf(const RoleBehaviorLeaf& behavior);

/// The main behaviour of the hero. A pause or the hero's death interrupts the current pose.
class HeroBehaviorLeaf : public BattleRoleBehaviorLeaf {
    ZORVAN_CLASS(HeroBehaviorLeaf, BattleRoleBehaviorLeaf)
public:
    void Pause(FProbe* probe = nullptr) override;
    void Finished(FProbe* probe) override;

private:
    void CancelPoses();
};

} // namespace Zorvan::Game
