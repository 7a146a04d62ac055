#pragma once

namespace Zorvan::Game::Earlier {

/// Says whom a cast aims at, or where a spell that a procedure plays takes effect.
enum class AimType { none = -1, skill = 0, focus = 1, all = 2, last = 3, spell = 4, procedureSlotPivot = 5 };

} // namespace Zorvan::Game::Earlier
