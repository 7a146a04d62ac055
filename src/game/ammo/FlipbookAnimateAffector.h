#pragma once

#include "tree/model/AnimateAffector.h"

namespace Zorvan::Game {

/// Plays an effect with an animator. Play begins the animator's state "Appear". Finish sets its parameter "disappear".
class FlipbookAnimateAffectorLeaf : public AnimateAffectorLeaf {
    ZORVAN_CLASS(FlipbookAnimateAffectorLeaf, AnimateAffectorLeaf)
public:
    void Play(FProbe* probe) override;
    void Finish(FProbe* probe) override;
};

} // namespace Zorvan::Game
