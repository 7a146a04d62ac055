#pragma once

#include "tree/spell/SkillBuilder.h"

namespace Zorvan::Game {

/// Base class for builders that give affixes to newly emitted objects.
class AffixBuilderLeaf : public SkillBuilderLeaf {
    ZORVAN_CLASS(AffixBuilderLeaf, SkillBuilderLeaf)
};

/// A component that holds an AffixBuilderLeaf.
class AffixBuilderBranch : public SkillBuilderBranch {
    ZORVAN_CLASS(AffixBuilderBranch, SkillBuilderBranch)
public:
    AffixBuilderLeaf* GetLeaf() const { return Cast<AffixBuilderLeaf>(SkillBuilderBranch::GetLeaf()); }
};
/// An AffixBuilderBranch that creates its own AffixBuilderLeaf.
class AffixBuilderConcreteBranch : public Concrete<AffixBuilderBranch, AffixBuilderLeaf> {
    ZORVAN_CLASS(AffixBuilderConcreteBranch, Concrete<AffixBuilderBranch, AffixBuilderLeaf>)
};

} // namespace Zorvan::Game
