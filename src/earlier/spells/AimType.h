#pragma once

namespace Zorvan::Game::Earlier {

/// The target of a cast. For a spell that a bullet, area or buff plays, the place where the spell takes effect.
enum class AimType { none = -1, skill = 0, focus = 1, all = 2, last = 3, spell = 4, procedureSlotPivot = 5 };

} // namespace Zorvan::Game::Earlier
