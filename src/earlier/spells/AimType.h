#pragma once

namespace Zorvan::Game::Earlier {

/// Selects the targets of a cast. If a bullet, area or buff plays the spell, selects where the spell takes effect.
enum class AimType { none = -1, skill = 0, focus = 1, all = 2, last = 3, spell = 4, procedureSlotPivot = 5 };

} // namespace Zorvan::Game::Earlier
