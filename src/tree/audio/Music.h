#pragma once

#include "tree/base/SkillBranch.h"

namespace Zorvan::Game {

/// Base class for components that play a scene's music.
class MusicBranch : public SkillRootBranch {
    ZORVAN_CLASS(MusicBranch, SkillRootBranch)
};

} // namespace Zorvan::Game
