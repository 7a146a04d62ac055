#pragma once

#include "earlier/procedures/ProcedureNode.h"

namespace Zorvan::Game {
class AnimationEffect;
}

namespace Zorvan::Game::Earlier {

/// A procedure that plays a clip first and is used when that has finished, such as a mark that bursts.
class AnimationProcedure : public ProcedureNode {
    ZORVAN_CLASS(AnimationProcedure, ProcedureNode)
public:
    void Init() override;
    void Use() override;

private:
    Ptr<AnimationEffect> _animator; ///< Null stands for the one on its node.
    bool _finishAffect = true;      ///< Switch it off to use the procedure at once.

    void UseNow() { ProcedureNode::Use(); }
};

} // namespace Zorvan::Game::Earlier
