#pragma once

#include "earlier/procedures/ProcedureNode.h"

namespace Zorvan::Game::Earlier {

/// Attaches the spell of its Caster component to the target, and becomes a child of the target's node. If the target is
/// a buff, the spell is attached to the fighter who has the buff. The procedure is destroyed together with the target.
class AttachProcedure : public ProcedureNode {
    ZORVAN_CLASS(AttachProcedure, ProcedureNode)
public:
    void Use() override;
};

} // namespace Zorvan::Game::Earlier
