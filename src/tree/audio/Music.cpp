/*
 * Registers MusicBranch, which adds no members of its own to SkillRootBranch.
 */
#include "tree/audio/Music.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(MusicBranch);

} // namespace Zorvan::Game
