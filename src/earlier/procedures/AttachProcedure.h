#pragma once

#include "earlier/procedures/ProcedureNode.h"

namespace Zorvan::Game::Earlier {

/// A procedure that gives the spell of its Caster component to the target. If the target is a buff, the fighter who has
/// the buff gets the spell. The procedure becomes a child of the target's node, and is destroyed together with the
/// target.
class AttachProcedure : public ProcedureNode {
    ZORVAN_CLASS(AttachProcedure, ProcedureNode)
public:
    void Use() override;
};

} // namespace Zorvan::Game::Earlier
