#pragma once

#include "earlier/monsters/Monster.h"

namespace Zorvan::Game::Earlier {

/// A monster that fights the hero.
class Enemy : public Monster {
    ZORVAN_CLASS(Enemy, Monster)
public:
    /// How much of a room's limit the enemy uses up. The supplies of all enemies in a room may not exceed the room's
    /// supply.
    int supply = 10;

    void InitGroup() override { JoinGroup(CollisionGroup::Enemy); }
    void OnFrame() override;
    void Kill() override;
};

} // namespace Zorvan::Game::Earlier
