#pragma once

#include "tree/spell/SkillBuilder.h"

namespace Zorvan::Game {

/// Base class for components that attach a newly emitted object to the branch in `component`.
class AttachBuilderBranch : public SkillBuilderBranch {
    ZORVAN_CLASS(AttachBuilderBranch, SkillBuilderBranch)

private:
    Ptr<SkillBranch> component;
};

} // namespace Zorvan::Game
