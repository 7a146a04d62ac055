#pragma once

#include "earlier/affixes/Affix.h"

namespace Zorvan::Game::Earlier {

/// Revives the owner at the moment of death, and plays the item's spell on the parent skill. After a set number of uses
/// the item is destroyed.
class EscapeDeadAffix : public FunctionAffix {
    ZORVAN_CLASS(EscapeDeadAffix, FunctionAffix)
public:
    void Attach(Skill* newParent) override;
    void Detach(Skill* oldParent) override;
    void DetachAll() override { Detach(parent); }
    void EscapeDead(Damage* damage);

private:
    int _itemUseCount = 0; ///< How many deaths the item prevents before it is destroyed. 0 means no limit.
    int useCount = 0;
};

} // namespace Zorvan::Game::Earlier
