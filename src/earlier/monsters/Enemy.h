#pragma once

#include "earlier/monsters/Monster.h"

namespace Zorvan::Game::Earlier {

/// A monster that fights the hero.
class Enemy : public Monster {
    ZORVAN_CLASS(Enemy, Monster)
public:
    int supply = 10; ///< How much of a room's budget it takes.

    void InitGroup() override { JoinGroup(CollisionGroup::Enemy); }
    void OnFrame() override;
    void Kill() override;
};

} // namespace Zorvan::Game::Earlier
