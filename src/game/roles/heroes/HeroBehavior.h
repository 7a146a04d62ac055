#pragma once

#include "game/roles/RoleBehavior.h"

namespace Zorvan::Game {

class HeroLeaf;

/// Returns the hero to whom a behaviour belongs.
HeroLeaf& GetHeroOf(const RoleBehaviorLeaf& behavior);

/// The main behaviour of the hero. A pause and the hero's death break off the pose of its wands.
class HeroBehaviorLeaf : public BattleRoleBehaviorLeaf {
    ZORVAN_CLASS(HeroBehaviorLeaf, BattleRoleBehaviorLeaf)
public:
    void Pause(FProbe* probe = nullptr) override;
    void Finished(FProbe* probe) override;

private:
    void CancelPoses();
};

} // namespace Zorvan::Game
