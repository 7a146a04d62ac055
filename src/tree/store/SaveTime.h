#pragma once

namespace Zorvan::Game {

/// Says when a file must be on the disk: before the save returns, or soon after. Choose Soon for saves that the game
/// makes by itself during play, so that no frame waits for the disk. Choose Now if the caller must know whether the
/// save has succeeded.
enum class SaveTime { Now, Soon };

} // namespace Zorvan::Game
