#pragma once

#include "tree/spell/Intent.h"
#include "tree/spell/SkillBuilder.h"

namespace Zorvan {
class SpriteRenderer;
}

namespace Zorvan::Game {

/// Which ways a picture may be mirrored.
struct FRandomFlipSpellData {
    bool flipX = false, flipY = false;

    static void Describe(RecordBuilder<FRandomFlipSpellData>& record);
};

/// Mirrors a picture, or does not, by the toss of a coin for each way.
class RandomFlipSpellLeaf : public IntentSpellLeaf {
    ZORVAN_CLASS(RandomFlipSpellLeaf, IntentSpellLeaf)
public:
    void Play(FProbe* probe) override;
    Ptr<SpriteRenderer> spritePrimitive;
    void SetDefine(const FRandomFlipSpellData& value) { defineData = value; }

private:
    FRandomFlipSpellData defineData;
};

/// That spell on an object.
class RandomFlipSpellBranch : public Concrete<IntentSpellBranch, RandomFlipSpellLeaf> {
    ZORVAN_CLASS(RandomFlipSpellBranch, Concrete<IntentSpellBranch, RandomFlipSpellLeaf>)
public:
    void Construct() override;

private:
    FRandomFlipSpellData randomFlip;
    Ptr<SpriteRenderer> spritePrimitive;
};

/// Mirrors the body of each new ammo at random, so that a volley does not look stamped out.
class RandomFlipBuilderLeaf : public SkillBuilderLeaf {
    ZORVAN_CLASS(RandomFlipBuilderLeaf, SkillBuilderLeaf)
public:
    void Construct() override;
    void Build(SkillBranch* component, FProbe* probe) override;
    void SetDefine(const FRandomFlipSpellData& value) { defineData = value; }

private:
    RandomFlipSpellLeaf* randomFlipSpellLeaf = New<RandomFlipSpellLeaf>();
    FRandomFlipSpellData defineData;
};

/// Makes builders that mirror.
class RandomFlipBuilderSourceBranch : public SkillBuilderSourceBranch {
    ZORVAN_CLASS(RandomFlipBuilderSourceBranch, SkillBuilderSourceBranch)
public:
    SpellLeaf* CreateSpell(SkillLeaf* leaf, FProbe* probe) override;

private:
    FRandomFlipSpellData randomFlip;
};

/// A local turn adds degrees between the two angles; any other is a new direction out of the full circle.
struct FRandomRotateBuilderData {
    bool localRotate = false;
    float beginAngle = 0, endAngle = 0;

    static void Describe(RecordBuilder<FRandomRotateBuilderData>& record);
};

/// Turns a node at random in the plane of the game.
class RandomRotateSpellLeaf : public IntentSpellLeaf {
    ZORVAN_CLASS(RandomRotateSpellLeaf, IntentSpellLeaf)
public:
    void Play(FProbe* probe) override;
    static Quat RandRotation();
    static Quat RandRotation(const Quat& start, float beginAngle, float endAngle);
    Node* GetNode() const { return nodeObject; }
    void SetNode(Node* value) { nodeObject = value; }
    FRandomRotateBuilderData randomRotateData;

private:
    Ptr<Node> nodeObject;
};

/// That spell on an object.
class RandomRotateSpellBranch : public Concrete<IntentSpellBranch, RandomRotateSpellLeaf> {
    ZORVAN_CLASS(RandomRotateSpellBranch, Concrete<IntentSpellBranch, RandomRotateSpellLeaf>)
public:
    void Construct() override;

private:
    Ptr<Node> _node;
};

/// Turns each new object at random. It builds by itself; its leaves only pass the call on.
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
