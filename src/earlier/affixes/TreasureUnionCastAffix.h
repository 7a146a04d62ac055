#pragma once

#include "earlier/affixes/Affix.h"

namespace Zorvan::Game::Earlier {

/// When the hero casts a treasure with a full meter, the other treasures go off with it.
class TreasureUnionCastAffix : public FunctionAffix {
    ZORVAN_CLASS(TreasureUnionCastAffix, FunctionAffix)
public:
    void Attach(Skill* newParent) override;
    void Detach(Skill* oldParent) override;
    void DetachAll() override { Detach(parent); }
    void UnionCast(Skill* cast);

private:
    bool isCasting = false; ///< The casts that it causes must not cause more.
};

} // namespace Zorvan::Game::Earlier
