#pragma once

#include "earlier/Forward.h"
#include "framework/movement/Movement.h"

namespace Zorvan::Game::Earlier {

/// Keeps a bullet or area at the position of its parent, which is the bullet or area that emitted it. When the parent
/// ends, the emitted bullet or area ends too.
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
