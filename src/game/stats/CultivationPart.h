#pragma once

#include "tree/base/SkillLeaf.h"

namespace Zorvan::Game {

class HeroCultivationLeaf;

/// Turns a leaf into a part of a hero's cultivation, which is everything that a hero keeps between runs.
template<class Base> class CultivationPart : public Base {
public:
    HeroCultivationLeaf* GetCultivation() const { return thisHeroCultivateLeaf; }
    void SetCultivation(HeroCultivationLeaf* value) { thisHeroCultivateLeaf = value; }

private:
    HeroCultivationLeaf* thisHeroCultivateLeaf = nullptr;
};

} // namespace Zorvan::Game
