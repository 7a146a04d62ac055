#pragma once

#include "earlier/Forward.h"

namespace Zorvan::Game::Earlier {

/// What the workshops share of the home's screens. Each does nothing in another scene.
namespace HomeScreens {

void PlayErrorSound();
/// Redraws the materials of the inventory window, and saves the inventory.
void CommitStuffs();

} // namespace HomeScreens

} // namespace Zorvan::Game::Earlier
