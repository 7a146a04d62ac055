/*
 * Registers the base component and base source of move affectors.
 */
#include "tree/spell/MoveAffector.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(MoveAffectorBranch, MoveAffectorSourceBranch);

} // namespace Zorvan::Game
