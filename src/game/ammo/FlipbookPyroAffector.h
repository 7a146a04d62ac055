#pragma once

#include "tree/model/PyroAffector.h"

namespace Zorvan::Game {

/// A component for a particle system. It plays its stop hook when the system has ended.
class FlipbookPyroAffectorBranch : public Concrete<PyroAffectorBranch, PyroAffectorLeaf> {
    ZORVAN_CLASS(FlipbookPyroAffectorBranch, Concrete<PyroAffectorBranch, PyroAffectorLeaf>)
public:
    void Edit() override;
};

} // namespace Zorvan::Game
