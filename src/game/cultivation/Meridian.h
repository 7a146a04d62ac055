#pragma once

#include "game/stats/CultivationPart.h"

namespace Zorvan::Game {

/// The meridians of a hero. They have no effect at present.
class MeridianLeaf : public CultivationPart<SkillLeaf> {
    ZORVAN_CLASS(MeridianLeaf, CultivationPart<SkillLeaf>)
};

} // namespace Zorvan::Game
