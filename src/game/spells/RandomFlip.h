#pragma once

#include "tree/spell/IntentSpell.h"
#include "tree/spell/SkillBuilder.h"

namespace Zorvan {
class SpriteRenderer;
}

namespace Zorvan::Game {

/// In which directions a picture may be mirrored.
struct FRandomFlipSpellData {
    bool flipX = false, flipY = false;

    static void Describe(RecordBuilder<FRandomFlipSpellData>& record);
};

/// Mirrors a picture at random. For each allowed direction the chance is one half.
class RandomFlipSpellLeaf : public IntentSpellLeaf {
    ZORVAN_CLASS(RandomFlipSpellLeaf, IntentSpellLeaf)
public:
    Ptr<SpriteRenderer> spritePrimitive;
    FRandomFlipSpellData defineData;

    void Play(FProbe* probe) override;
};

/// The component for a spell that mirrors a picture of the same object at random.
class RandomFlipSpellBranch : public Concrete<IntentSpellBranch, RandomFlipSpellLeaf> {
    ZORVAN_CLASS(RandomFlipSpellBranch, Concrete<IntentSpellBranch, RandomFlipSpellLeaf>)
public:
    void Construct() override;

private:
    FRandomFlipSpellData randomFlip;
    Ptr<SpriteRenderer> spritePrimitive;
};

/// Mirrors the picture of each new bullet at random, so that the bullets of a volley don't all look the same.
class RandomFlipBuilderLeaf : public SkillBuilderLeaf {
    ZORVAN_CLASS(RandomFlipBuilderLeaf, SkillBuilderLeaf)
public:
    FRandomFlipSpellData defineData;

    void Construct() override;
    void Build(SkillBranch* component, FProbe* probe) override;

private:
    RandomFlipSpellLeaf* randomFlipSpellLeaf = New<RandomFlipSpellLeaf>();
};

/// Creates a builder that mirrors bullets.
class RandomFlipBuilderSourceBranch : public SkillBuilderSourceBranch {
    ZORVAN_CLASS(RandomFlipBuilderSourceBranch, SkillBuilderSourceBranch)
public:
    SpellLeaf* CreateSpell(SkillLeaf* leaf, FProbe* probe) override;

private:
    FRandomFlipSpellData randomFlip;
};

} // namespace Zorvan::Game
