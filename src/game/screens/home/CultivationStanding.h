#pragma once

#include <array>
#include <string>

#include "framework/basics/PercentInt.h"

namespace Zorvan::Game {

/// Lists the four things on which a hero's experience is spent.
enum class CultivationStep { Short, Long, SubLevelUp, MainLevelUp };

/// Holds a hero's progress on the ladder of cultivation, as the screens show it.
struct CultivationStanding {
    std::string levelName;
    Runtime::PercentInt divine; ///< The insight gathered, and what the next sub level takes.
    std::string divinePercent;
    int subLevel = 0, subLevelCount = 0;
    bool isMainLevelFull = false, canMainLevelUp = false, canSubLevelUp = false;
    std::array<int, 4> costs = {}; ///< The experience that each step takes.

    int GetCost(CultivationStep step) const { return costs[static_cast<std::size_t>(step)]; }

    /// Reads the progress from whatever keeps a hero's levels.
    template<class State> static CultivationStanding Of(const State& state) {
        return {state.GetLevelName(),
                state.GetDivinePercent(),
                state.GetDivinePercentString(),
                state.GetSubLevel(),
                state.GetLevelData()->GetSubLevelMax(),
                state.IsMainLevelFull(),
                state.CanMainLevelUp(),
                state.CanSubLevelUp(),
                {state.GetShortDivineCost(), state.GetLongDivineCost(), state.GetSubLevelUpCost(),
                 state.GetMainLevelUpCost()}};
    }

    /// Lets whatever keeps a hero's levels take a step.
    template<class State> static void Take(State& state, CultivationStep step) {
        switch (step) {
        case CultivationStep::Short: state.ShortCultivate(); break;
        case CultivationStep::Long: state.LongCultivate(); break;
        case CultivationStep::SubLevelUp: state.SubLevelUp(); break;
        case CultivationStep::MainLevelUp: state.MainLevelUp(); break;
        }
    }
};

} // namespace Zorvan::Game
