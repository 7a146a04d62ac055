#pragma once

#include "earlier/Forward.h"
#include "game/screens/AnimationEffect.h"

namespace Zorvan::Game::Earlier {

/// The magic circle from which an enemy appears. Its clip calls SummonAct.
class EnemySummonEffect : public AnimationEffect {
    ZORVAN_CLASS(EnemySummonEffect, AnimationEffect)
public:
    /// Sets the enemy that appears from this circle. SummonAct then shows and starts only this enemy.
    void BindEnemy(Enemy& enemy);
    /// Shows the enemy if the code is 0, and starts the enemy's AI if the code is 1.
    void SummonAct(int code);

private:
    Ptr<Enemy> enemyCom;
};

} // namespace Zorvan::Game::Earlier
