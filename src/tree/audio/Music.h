#pragma once

#include "tree/base/SkillBranch.h"

namespace Zorvan::Game {

/// The base of the branches that play the music of a scene.
class MusicBranch : public SkillRootBranch {
    ZORVAN_CLASS(MusicBranch, SkillRootBranch)
};

} // namespace Zorvan::Game
