#pragma once

#include "earlier/Forward.h"
#include "framework/actors/Actor.h"

namespace Zorvan::Game::Earlier {

class MonsterSkill;

/// Marks something that stands in a room and may shoot.
class Turret : public Actor {
    ZORVAN_CLASS(Turret, Actor)
};

/// A turret on the enemies' side.
class EnemyTurret : public Turret {
    ZORVAN_CLASS(EnemyTurret, Turret)
private:
    Ptr<MonsterSkill> _monsterSkill;
};

} // namespace Zorvan::Game::Earlier
