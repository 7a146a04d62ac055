#pragma once

#include "tree/spell/TimelineAffector.h"

namespace Zorvan::Game {

/// The settings of a RotateAffectorLeaf, which rotates a node.
class FRotateAffectorData : public PlainObject {
    ZORVAN_CLASS(FRotateAffectorData, PlainObject)
public:
    float speed = 0; ///< In degrees per second.
    bool clockwise = false;
    Vec3 axis = Vec3(0, 0, 1);
    bool autoUpdate = false; ///< If true, the node turns by itself. If false, it only turns when Update is called.
};

/// Rotates a node until Finish or Stop is called. Clear restores the rotation that the node had before.
class RotateAffectorLeaf : public TimelineAffectorLeaf {
    ZORVAN_CLASS(RotateAffectorLeaf, TimelineAffectorLeaf)
public:
    FRotateAffectorData* defineData = nullptr;
    Ptr<Node> nodePtr; ///< The node that is rotated.

    void Play(FProbe* probe) override;
    void Update(float deltaTime, FProbe* probe) override;
    void Clear(FProbe* probe = nullptr) override;
    void RotateInternal(float deltaTime);

private:
    Quat startRotation = Quat(1, 0, 0, 0);

    Routine TurnWhileIdle();
};

/// A component that holds a RotateAffectorLeaf, which rotates a node.
class RotateAffectorBranch : public TimelineAffectorBranch {
    ZORVAN_CLASS(RotateAffectorBranch, TimelineAffectorBranch)
public:
    RotateAffectorLeaf* GetLeaf() const { return LeafAs<RotateAffectorLeaf>(); }
};
/// A RotateAffectorBranch that creates its own leaf. Content sets the node that is rotated.
class RotateAffectorConcreteBranch : public Concrete<RotateAffectorBranch, RotateAffectorLeaf> {
    ZORVAN_CLASS(RotateAffectorConcreteBranch, Concrete<RotateAffectorBranch, RotateAffectorLeaf>)
public:
    void Construct() override;
    /// Rotates the node, unless the leaf rotates it by itself.
    void OnFrame() override;

private:
    FRotateAffectorData* rotation = New<FRotateAffectorData>();
    Ptr<Node> node;
};

/// Creates affectors that rotate a node.
class RotateAffectorSourceBranch : public SpellSourceBranch {
    ZORVAN_CLASS(RotateAffectorSourceBranch, SpellSourceBranch)
public:
    /// Creates the affector. Before playing it, the caller must set its nodePtr, the node that it rotates.
    SpellLeaf* CreateSpell(SkillLeaf* leaf, FProbe* probe) override;

private:
    FRotateAffectorData* rotation = New<FRotateAffectorData>();
};

} // namespace Zorvan::Game
