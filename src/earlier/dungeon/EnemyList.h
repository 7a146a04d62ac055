#pragma once

#include <vector>

#include "earlier/Forward.h"
#include "engine/core/Object.h"

/// What is done to all enemies of a fight. Entries that are gone are skipped. A list is taken by value where an enemy's
/// answer may change the original.
namespace Zorvan::Game::Earlier::EnemyList {

std::vector<Enemy*> GetLiving(const std::vector<Ptr<Enemy>>& enemies);
void Stun(std::vector<Ptr<Enemy>> enemies);
void Kill(std::vector<Ptr<Enemy>> enemies);
/// Returns the enemy whose death a record reports, or null.
Enemy* GetVictim(const Damage* damage);

} // namespace Zorvan::Game::Earlier::EnemyList
