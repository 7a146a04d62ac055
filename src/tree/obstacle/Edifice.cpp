/*
 * Registers EdificeBranch, which takes its behaviour from GadgetBranch.
 */
#include "tree/obstacle/Edifice.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(EdificeBranch);

} // namespace Zorvan::Game
