#pragma once

#include "tree/spell/SkillBuilder.h"

namespace Zorvan::Game {

/// Base class for components that attach each newly emitted object to the branch that content sets.
class AttachBuilderBranch : public SkillBuilderBranch {
    ZORVAN_CLASS(AttachBuilderBranch, SkillBuilderBranch)

private:
    Ptr<SkillBranch> component;
};

} // namespace Zorvan::Game
