#pragma once

#include "tree/spell/IntentSpell.h"
#include "tree/spell/SkillBuilder.h"

namespace Zorvan::Game {

/// The settings for a random rotation.
struct FRandomRotateBuilderData {
    /// If true, the object is turned by an angle between beginAngle and endAngle. If false, the object is turned in a
    /// completely random direction.
    bool localRotate = false;
    /// The limits of the random angle, in degrees. Used only if localRotate is true.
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
    /// Returns a random rotation.
    static Quat RandRotation();
    /// Returns `start`, turned by a random angle between beginAngle and endAngle, which are in degrees.
    static Quat RandRotation(const Quat& start, float beginAngle, float endAngle);
};

/// The component for a spell that turns a node of the same object at random.
class RandomRotateSpellBranch : public Concrete<IntentSpellBranch, RandomRotateSpellLeaf> {
    ZORVAN_CLASS(RandomRotateSpellBranch, Concrete<IntentSpellBranch, RandomRotateSpellLeaf>)
public:
    void Construct() override;

private:
    Ptr<Node> _node;
};

/// Turns each new bullet by a random angle.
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
