#pragma once

#include "tree/obstacle/Gadget.h"

namespace Zorvan::Game {

class MechanismBranch;

/// Something that the hero can use by standing next to it.
class MechanismLeaf : public GadgetLeaf {
    ZORVAN_CLASS(MechanismLeaf, GadgetLeaf)
public:
    virtual void Interact(FProbe* probe) {}
    MechanismBranch* GetInteractorBranch() const;
    GadgetObstacle* GetGadgetChunk() const;
};

/// The root of something that the hero can use.
class MechanismBranch : public GadgetBranch {
    ZORVAN_CLASS(MechanismBranch, GadgetBranch)
public:
    void Edit() override;
    void Construct() override;
    MechanismLeaf* GetLeaf() const { return static_cast<MechanismLeaf*>(GadgetBranch::GetLeaf()); }

private:
    /// The leaf that content has written, or null. A subclass that brings its own also constructs it.
    MechanismLeaf* mechanismPtr = nullptr;
};

} // namespace Zorvan::Game
