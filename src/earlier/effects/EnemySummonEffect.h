#pragma once

#include "earlier/Forward.h"
#include "game/screens/AnimationEffect.h"

namespace Zorvan::Game::Earlier {

/// The circle out of which an enemy rises. Its clip's act 0 shows the enemy, and act 1 lets it loose.
class EnemySummonEffect : public AnimationEffect {
    ZORVAN_CLASS(EnemySummonEffect, AnimationEffect)
public:
    /// Ties the circle to its enemy. It then raises an act event of its own, not the one that all instances of its
    /// source share.
    void BindEnemy(Enemy& enemy);
    void SummonAct(int code);

private:
    Ptr<Enemy> enemyCom;
};

} // namespace Zorvan::Game::Earlier
