#pragma once

#include "tree/obstacle/Gadget.h"

namespace Zorvan::Game {

class MechanismBranch;

/// An object in a level that the hero can use by standing next to it.
class MechanismLeaf : public GadgetLeaf {
    ZORVAN_CLASS(MechanismLeaf, GadgetLeaf)
public:
    virtual void Interact(FProbe* probe) {}
    MechanismBranch* GetInteractorBranch() const;
    GadgetObstacle* GetGadgetChunk() const;
};

/// The root branch of an object that the hero can use by standing next to it.
class MechanismBranch : public GadgetBranch {
    ZORVAN_CLASS(MechanismBranch, GadgetBranch)
public:
    void Edit() override;
    void Construct() override;
    MechanismLeaf* GetLeaf() const { return static_cast<MechanismLeaf*>(GadgetBranch::GetLeaf()); }

private:
    /// The leaf that content has set, or null. This class constructs the leaf. A subclass that passes a leaf of its own
    /// to EnrolLeaf must construct that leaf itself.
    MechanismLeaf* mechanismPtr = nullptr;
};

} // namespace Zorvan::Game
