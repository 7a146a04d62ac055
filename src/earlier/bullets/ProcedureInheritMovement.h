#pragma once

#include "earlier/Forward.h"
#include "framework/movement/Movement.h"

namespace Zorvan::Game::Earlier {

/// Keeps a procedure on the one that has emitted it, and ends it with that one.
class ProcedureInheritMovement : public Movement {
    ZORVAN_CLASS(ProcedureInheritMovement, Movement)
public:
    void Init(ProcedureNode& procedure);
    void OnFrame() override;

private:
    Ptr<ProcedureNode> localProcedure, parentProcedure;
    bool hasParent = false;
};

} // namespace Zorvan::Game::Earlier
