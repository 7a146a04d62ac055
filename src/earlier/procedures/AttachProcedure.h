#pragma once

#include "earlier/procedures/ProcedureNode.h"

namespace Zorvan::Game::Earlier {

/// Attaches its caster to a target, and becomes a child of the target. If the target is a buff, the caster is attached
/// to the fighter who has the buff. This object is destroyed together with its target.
class AttachProcedure : public ProcedureNode {
    ZORVAN_CLASS(AttachProcedure, ProcedureNode)
public:
    void Use() override;
};

} // namespace Zorvan::Game::Earlier
