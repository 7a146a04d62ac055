#pragma once

#include "tree/spell/SkillBuilder.h"

namespace Zorvan::Game {

/// The base of builders that give a new object affixes.
class AffixBuilderLeaf : public SkillBuilderLeaf {
    ZORVAN_CLASS(AffixBuilderLeaf, SkillBuilderLeaf)
};

/// A builder on an object that gives a new object affixes.
class AffixBuilderBranch : public SkillBuilderBranch {
    ZORVAN_CLASS(AffixBuilderBranch, SkillBuilderBranch)
public:
    AffixBuilderLeaf* GetLeaf() const { return Cast<AffixBuilderLeaf>(SkillBuilderBranch::GetLeaf()); }
};
/// A builder on an object that gives a new object affixes, with a plain leaf of its own.
class AffixBuilderConcreteBranch : public Concrete<AffixBuilderBranch, AffixBuilderLeaf> {
    ZORVAN_CLASS(AffixBuilderConcreteBranch, Concrete<AffixBuilderBranch, AffixBuilderLeaf>)
};

} // namespace Zorvan::Game
