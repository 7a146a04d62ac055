#pragma once

#include <vector>

#include "earlier/Forward.h"
#include "engine/core/Object.h"

/// Functions for the list of enemies in a fight. They skip entries whose enemy no longer exists.
namespace Zorvan::Game::Earlier::EnemyList {

std::vector<Enemy*> GetLiving(const std::vector<Ptr<Enemy>>& enemies);
void Stun(std::vector<Ptr<Enemy>> enemies);
void Kill(std::vector<Ptr<Enemy>> enemies);
/// Returns the enemy that the damage record hit, or null.
Enemy* GetVictim(const Damage* damage);

} // namespace Zorvan::Game::Earlier::EnemyList
