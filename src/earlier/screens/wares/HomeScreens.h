#pragma once

#include "earlier/Forward.h"

namespace Zorvan::Game::Earlier {

/// Functions that several windows of the home scene share.
namespace HomeScreens {

/// Plays the sound that tells the player that something can't be done. Does nothing if the player isn't at home.
void PlayErrorSound();
/// Redraws the materials in the window with the player's wares, and saves the player's inventory.
void CommitStuffs();

} // namespace HomeScreens

} // namespace Zorvan::Game::Earlier
