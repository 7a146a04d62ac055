#pragma once

#include "earlier/monsters/Monster.h"

namespace Zorvan::Game::Earlier {

/// A monster that fights the hero.
class Enemy : public Monster {
    ZORVAN_CLASS(Enemy, Monster)
public:
    /// How much this enemy adds to the supply of the living enemies in a room. While the sum is at or above the room's
    /// maxLivingSupply, the EnemySummoner creates no more enemies.
    int supply = 10;

    void InitGroup() override { JoinGroup(CollisionGroup::Enemy); }
    void OnFrame() override;
    void Kill() override;
};

} // namespace Zorvan::Game::Earlier
