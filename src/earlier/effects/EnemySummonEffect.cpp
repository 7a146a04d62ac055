/*
 * Ties an enemy's entrance to the codes that the animation raises. Before BindEnemy they do
 * nothing, and codes other than 0 and 1 are ignored.
 */
#include "earlier/effects/EnemySummonEffect.h"

#include "earlier/monsters/Enemy.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_REGISTER(EnemySummonEffect);

void EnemySummonEffect::BindEnemy(Enemy& enemy) {
    enemyCom = &enemy;
    localAnimationAct = {};
    OnAnimationAct().AddListener(this, &EnemySummonEffect::SummonAct);
}

void EnemySummonEffect::SummonAct(int code) {
    if (!enemyCom) return;
    if (code == 0) enemyCom->Born();
    if (code == 1) enemyCom->StartControl();
}

} // namespace Zorvan::Game::Earlier
