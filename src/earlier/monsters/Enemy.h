#pragma once

#include "earlier/monsters/Monster.h"

namespace Zorvan::Game::Earlier {

/// A monster that fights the hero.
class Enemy : public Monster {
    ZORVAN_CLASS(Enemy, Monster)
public:
    /// How much this enemy counts towards the room's maxLivingSupply. The EnemySummoner adds up the supply of all
    /// living enemies, and creates no more enemies while the sum has reached maxLivingSupply.
    int supply = 10;

    void InitGroup() override { JoinGroup(CollisionGroup::Enemy); }
    void OnFrame() override;
    void Kill() override;
};

} // namespace Zorvan::Game::Earlier
