#pragma once

#include "tree/spell/TimelineAffector.h"

namespace Zorvan::Game {

/// Holds what content says about a turning.
class FRotateAffectorData : public PlainObject {
    ZORVAN_CLASS(FRotateAffectorData, PlainObject)
public:
    float speed = 0; ///< In degrees a second.
    bool clockwise = false;
    Vec3 axis = Vec3(0, 0, 1);
    bool autoUpdate = false; ///< Lets the leaf turn the node by itself. Otherwise its owner calls Update.
};

/// Turns a node while it is idle, and puts it back when it is cleared.
class RotateAffectorLeaf : public TimelineAffectorLeaf {
    ZORVAN_CLASS(RotateAffectorLeaf, TimelineAffectorLeaf)
public:
    FRotateAffectorData* defineData = nullptr;
    Ptr<Node> nodePtr; ///< The node that is turned.

    void Play(FProbe* probe) override;
    void Update(float deltaTime, FProbe* probe) override;
    void Clear(FProbe* probe = nullptr) override;
    void RotateInternal(float deltaTime);

private:
    Quat startRotation = Quat(1, 0, 0, 0);

    Routine TurnWhileIdle();
};

/// An affector on an object that turns a node.
class RotateAffectorBranch : public TimelineAffectorBranch {
    ZORVAN_CLASS(RotateAffectorBranch, TimelineAffectorBranch)
public:
    RotateAffectorLeaf* GetLeaf() const { return LeafAs<RotateAffectorLeaf>(); }
};
/// An affector on an object that turns an authored node.
class RotateAffectorConcreteBranch : public Concrete<RotateAffectorBranch, RotateAffectorLeaf> {
    ZORVAN_CLASS(RotateAffectorConcreteBranch, Concrete<RotateAffectorBranch, RotateAffectorLeaf>)
public:
    void Construct() override;
    /// Turns the node, unless the leaf does that by itself.
    void OnFrame() override;

private:
    FRotateAffectorData* rotation = New<FRotateAffectorData>();
    Ptr<Node> node;
};

/// Makes affectors that turn a node.
class RotateAffectorSourceBranch : public SpellSourceBranch {
    ZORVAN_CLASS(RotateAffectorSourceBranch, SpellSourceBranch)
public:
    /// Makes a leaf without a node. Whoever plays it sets the node first.
    SpellLeaf* CreateSpell(SkillLeaf* leaf, FProbe* probe) override;

private:
    FRotateAffectorData* rotation = New<FRotateAffectorData>();
};

} // namespace Zorvan::Game
