#pragma once

#include "tree/emitter/Summoner.h"

namespace Zorvan::Game {

/// With which a director calls its roles.
class CommonSummonerLeaf : public SummonerLeaf {
    ZORVAN_CLASS(CommonSummonerLeaf, SummonerLeaf)
};

/// Gives each enemy that it calls the rank that is set at that moment.
class EnemySummonerLeaf : public CommonSummonerLeaf {
    ZORVAN_CLASS(EnemySummonerLeaf, CommonSummonerLeaf)
public:
    void BuildEntity(SkillBranch* component, FProbe* probe) override;
    float rankValue = 0;
};

} // namespace Zorvan::Game
