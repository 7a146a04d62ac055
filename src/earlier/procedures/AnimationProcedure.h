#pragma once

#include "earlier/procedures/ProcedureNode.h"

namespace Zorvan::Game {
class AnimationEffect;
}

namespace Zorvan::Game::Earlier {

/// A procedure that starts to act when its clip has ended, such as a mark on the ground that explodes.
class AnimationProcedure : public ProcedureNode {
    ZORVAN_CLASS(AnimationProcedure, ProcedureNode)
public:
    void Init() override;
    void Use() override;

private:
    /// Plays the clip that must end before the procedure acts. If null, the AnimationEffect on this node is used.
    Ptr<AnimationEffect> _animator;
    bool _finishAffect = true; ///< If false, the procedure acts at once, without waiting for the clip.

    void UseNow() { ProcedureNode::Use(); }
};

} // namespace Zorvan::Game::Earlier
