#pragma once

#include "tree/spell/IntentSpell.h"
#include "tree/spell/SkillBuilder.h"

namespace Zorvan::Game {

/// How far an object is turned.
struct FRandomRotateBuilderData {
    /// Whether the object is turned by an angle between the two that follow. Otherwise it gets any direction.
    bool localRotate = false;
    /// The angle lies between these two, in degrees.
    float beginAngle = 0, endAngle = 0;

    static void Describe(RecordBuilder<FRandomRotateBuilderData>& record);
};

/// Turns a node at random within the plane of the game.
class RandomRotateSpellLeaf : public IntentSpellLeaf {
    ZORVAN_CLASS(RandomRotateSpellLeaf, IntentSpellLeaf)
public:
    Ptr<Node> nodeObject;
    FRandomRotateBuilderData randomRotateData;

    void Play(FProbe* probe) override;
    /// Returns any direction.
    static Quat RandRotation();
    /// Returns the start, turned by an angle between the two. Angles are in degrees.
    static Quat RandRotation(const Quat& start, float beginAngle, float endAngle);
};

/// Turns a node of its object whenever it is played.
class RandomRotateSpellBranch : public Concrete<IntentSpellBranch, RandomRotateSpellLeaf> {
    ZORVAN_CLASS(RandomRotateSpellBranch, Concrete<IntentSpellBranch, RandomRotateSpellLeaf>)
public:
    void Construct() override;

private:
    Ptr<Node> _node;
};

/// Turns each new bullet at random. It builds by itself; the leaves that it creates only pass the call on.
class RandomRotateBuilderSourceBranch : public SkillBuilderSourceBranch {
    ZORVAN_CLASS(RandomRotateBuilderSourceBranch, SkillBuilderSourceBranch)
public:
    SpellLeaf* CreateSpell(SkillLeaf* leaf, FProbe* probe) override;
    void Build(SkillBranch* component, FProbe* probe) override;

private:
    FRandomRotateBuilderData randomRotate;
    RandomRotateSpellLeaf* randomRotateSpellLeaf = New<RandomRotateSpellLeaf>();
};

} // namespace Zorvan::Game
