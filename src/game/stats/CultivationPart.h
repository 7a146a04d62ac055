#pragma once

#include "tree/base/SkillLeaf.h"

namespace Zorvan::Game {

class HeroCultivationLeaf;

/// Base class for the parts of a hero's cultivation, which is everything that a hero keeps between runs. Adds a
/// reference to the cultivation to the leaf class `Base`.
template<class Base> class CultivationPart : public Base {
public:
    HeroCultivationLeaf* GetCultivation() const { return thisHeroCultivateLeaf; }
    void SetCultivation(HeroCultivationLeaf* value) { thisHeroCultivateLeaf = value; }

private:
    HeroCultivationLeaf* thisHeroCultivateLeaf = nullptr;
};

} // namespace Zorvan::Game
