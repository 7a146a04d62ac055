#pragma once

#include "game/stats/CultivationPart.h"

namespace Zorvan::Game {

/// The meridians of a hero. They hold nothing yet that a player could change.
class MeridianLeaf : public CultivationPart<SkillLeaf> {
    ZORVAN_CLASS(MeridianLeaf, CultivationPart<SkillLeaf>)
};

} // namespace Zorvan::Game
