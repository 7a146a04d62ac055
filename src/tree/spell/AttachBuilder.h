#pragma once

#include "tree/spell/SkillBuilder.h"

namespace Zorvan::Game {

/// The base of builders that attach a new object to a branch.
class AttachBuilderBranch : public SkillBuilderBranch {
    ZORVAN_CLASS(AttachBuilderBranch, SkillBuilderBranch)

private:
    Ptr<SkillBranch> component;
};

} // namespace Zorvan::Game
