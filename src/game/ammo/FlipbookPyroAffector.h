#pragma once

#include "tree/model/PyroAffector.h"

namespace Zorvan::Game {

/// A particle system that tells others when it ends.
class FlipbookPyroAffectorBranch : public Concrete<PyroAffectorBranch, PyroAffectorLeaf> {
    ZORVAN_CLASS(FlipbookPyroAffectorBranch, Concrete<PyroAffectorBranch, PyroAffectorLeaf>)
public:
    void Edit() override;
};

} // namespace Zorvan::Game
