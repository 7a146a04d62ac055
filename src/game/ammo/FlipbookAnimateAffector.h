#pragma once

#include "tree/model/AnimateAffector.h"

namespace Zorvan::Game {

/// Plays an effect whose animator begins with the state "Appear" and ends after the switch "disappear".
class FlipbookAnimateAffectorLeaf : public AnimateAffectorLeaf {
    ZORVAN_CLASS(FlipbookAnimateAffectorLeaf, AnimateAffectorLeaf)
public:
    void Play(FProbe* probe) override;
    void Finish(FProbe* probe) override;
};

} // namespace Zorvan::Game
