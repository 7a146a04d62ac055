#pragma once

#include "tree/spell/TimeAffector.h"

namespace Zorvan::Game {

/// What content says about a turning.
class FRotateAffectorData : public PlainObject {
    ZORVAN_CLASS(FRotateAffectorData, PlainObject)
public:
    /// Degrees a second.
    float GetSpeed() const { return speed; }
    bool IsClockwise() const { return clockwise; }
    Vec3 GetAxis() const { return axis; }
    /// It turns by itself; otherwise its owner calls Update.
    bool IsAutoUpdate() const { return autoUpdate; }

private:
    float speed = 0;
    bool clockwise = false;
    Vec3 axis = Vec3(0, 0, 1);
    bool autoUpdate = false;
};

/// Turns a node while it is idle, and puts it back when it is cleared.
class RotateAffectorLeaf : public TimelineAffectorLeaf {
    ZORVAN_CLASS(RotateAffectorLeaf, TimelineAffectorLeaf)
public:
    void Play(FProbe* probe) override;
    void Update(float deltaTime, FProbe* probe) override;
    void Clear(FProbe* probe = nullptr) override;
    void RotateInternal(float deltaTime);
    void SetDefine(FRotateAffectorData* value) { defineData = value; }
    Node* GetNode() const { return nodePtr; }
    void SetNode(Node* value) { nodePtr = value; }

private:
    FRotateAffectorData* defineData = nullptr;
    Ptr<Node> nodePtr;
    Quat startRotation = Quat(1, 0, 0, 0);

    Routine TurnWhileIdle();
};

/// Such an affector on an object.
class RotateAffectorBranch : public TimelineAffectorBranch {
    ZORVAN_CLASS(RotateAffectorBranch, TimelineAffectorBranch)
public:
    RotateAffectorLeaf* GetLeaf() const { return LeafAs<RotateAffectorLeaf>(); }
};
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
class RotateAffectorSourceBranch : public SpellSourceBranch {
    ZORVAN_CLASS(RotateAffectorSourceBranch, SpellSourceBranch)
public:
    /// Whoever plays the leaf gives it its node first.
    SpellLeaf* CreateSpell(SkillLeaf* leaf, FProbe* probe) override;

private:
    FRotateAffectorData* rotation = New<FRotateAffectorData>();
};

} // namespace Zorvan::Game
