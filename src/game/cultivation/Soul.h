#pragma once

#include "game/stats/CultivationPart.h"

namespace Zorvan::Game {

/// The soul of a hero. It has no effect at present.
class SoulLeaf : public CultivationPart<SkillLeaf> {
    ZORVAN_CLASS(SoulLeaf, CultivationPart<SkillLeaf>)
};

} // namespace Zorvan::Game
