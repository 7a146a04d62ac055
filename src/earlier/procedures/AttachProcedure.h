#pragma once

#include "earlier/procedures/ProcedureNode.h"

namespace Zorvan::Game::Earlier {

/// A procedure that becomes a child of its target and attaches its caster to it, or to the carrier if the target is a
/// buff. It is never emitted, and goes with the target.
class AttachProcedure : public ProcedureNode {
    ZORVAN_CLASS(AttachProcedure, ProcedureNode)
public:
    void Use() override;
};

} // namespace Zorvan::Game::Earlier
