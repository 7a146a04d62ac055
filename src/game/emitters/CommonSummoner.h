#pragma once

#include "tree/emitter/Summoner.h"

namespace Zorvan::Game {

/// Spawns a role, such as the hero at the start of a run.
class CommonSummonerLeaf : public SummonerLeaf {
    ZORVAN_CLASS(CommonSummonerLeaf, SummonerLeaf)
};

/// Spawns the enemies of a wave. Each enemy gets the rank `rankValue`.
class EnemySummonerLeaf : public CommonSummonerLeaf {
    ZORVAN_CLASS(EnemySummonerLeaf, CommonSummonerLeaf)
public:
    float rankValue = 0;

    void BuildEntity(SkillBranch* component, FProbe* probe) override;
};

} // namespace Zorvan::Game
