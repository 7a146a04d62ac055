#pragma once

#include "earlier/Forward.h"
#include "framework/actors/Actor.h"

namespace Zorvan::Game::Earlier {

class MonsterSkill;

/// Marks an object in a room that may shoot. No code looks for this component.
class Turret : public Actor {
    ZORVAN_CLASS(Turret, Actor)
};

/// Marks a turret that fights on the enemies' side. The component itself does nothing.
class EnemyTurret : public Turret {
    ZORVAN_CLASS(EnemyTurret, Turret)
private:
    Ptr<MonsterSkill> _monsterSkill; ///< Content may set it, but nothing uses it.
};

} // namespace Zorvan::Game::Earlier
