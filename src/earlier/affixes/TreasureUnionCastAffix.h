#pragma once

#include "earlier/affixes/Affix.h"

namespace Zorvan::Game::Earlier {

/// When the hero uses a treasure whose energy meter is full, this affix also uses the hero's other treasures.
class TreasureUnionCastAffix : public FunctionAffix {
    ZORVAN_CLASS(TreasureUnionCastAffix, FunctionAffix)
public:
    void Attach(Skill* newParent) override;
    void Detach(Skill* oldParent) override;
    void DetachAll() override { Detach(parent); }
    void UnionCast(Skill* cast);

private:
    /// True while UnionCast uses the other treasures. Prevents these treasures from triggering this affix again.
    bool isCasting = false;
};

} // namespace Zorvan::Game::Earlier
