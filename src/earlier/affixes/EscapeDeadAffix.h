#pragma once

#include "earlier/affixes/Affix.h"

namespace Zorvan::Game::Earlier {

/// Undoes its owner's death and plays its item's spell on the parent. Its item is used up after so many times.
class EscapeDeadAffix : public FunctionAffix {
    ZORVAN_CLASS(EscapeDeadAffix, FunctionAffix)
public:
    void Attach(Skill* newParent) override;
    void Detach(Skill* oldParent) override;
    void DetachAll() override { Detach(parent); }
    void EscapeDead(Damage* damage);

private:
    int _itemUseCount = 0; ///< 0 for no limit.
    int useCount = 0;
};

} // namespace Zorvan::Game::Earlier
