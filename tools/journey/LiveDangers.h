#pragma once

#include "journey/Dangers.h"

namespace Zorvan::Game {

/// The dangers of a fight in the live game.
class LiveDangers final : public Dangers {
    void Spot() override;
};

} // namespace Zorvan::Game
