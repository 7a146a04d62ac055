#pragma once

#include "tree/base/SkillLeaf.h"

namespace Zorvan::Game {

class HeroCultivationLeaf;

/// Makes a leaf a part of a hero's cultivation, which is what a hero keeps between runs.
template<class Base> class CultivationPart : public Base {
public:
    HeroCultivationLeaf* GetCultivation() const { return thisHeroCultivateLeaf; }
    void SetCultivation(HeroCultivationLeaf* value) { thisHeroCultivateLeaf = value; }

private:
    HeroCultivationLeaf* thisHeroCultivateLeaf = nullptr;
};

/// The meridians of a hero. They hold nothing yet that a player could change.
class MeridianLeaf : public CultivationPart<SkillLeaf> {
    ZORVAN_CLASS(MeridianLeaf, CultivationPart<SkillLeaf>)
};

/// The soul of a hero. It holds nothing yet that a player could change.
class SoulLeaf : public CultivationPart<SkillLeaf> {
    ZORVAN_CLASS(SoulLeaf, CultivationPart<SkillLeaf>)
};

} // namespace Zorvan::Game
