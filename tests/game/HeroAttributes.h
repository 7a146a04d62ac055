#pragma once

#include <string>

#include "game/roles/heroes/Hero.h"
#include "game/stats/VesselBattle.h"

namespace Zorvan::Game {

/// Changes the numbers by which the hero in the dungeon fights.
class HeroAttributes {
protected:
    /// Raises or lowers one of the attributes to the given value.
    static void Force(const std::string& symbol, float value) {
        VesselBattleLeaf& battle = *VesselBattleLeaf::Get();
        const float lacking = value - battle.GetAttribute(symbol)->GetValue();
        battle.InsertAttribute(symbol, HeroBranch::Get()->NewLeaf<FloatAttributeLeaf>(lacking), nullptr);
    }
    /// Makes every hit do the highest damage of its range, and none critical.
    static void TakeLuckAway() {
        Force("directRate", 1);
        Force("criticalRate", 0);
    }
};

} // namespace Zorvan::Game
