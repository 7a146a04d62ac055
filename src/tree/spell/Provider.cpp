/*
 * Registers the base component and base source of providers.
 */
#include "tree/spell/Provider.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(ProviderBranch, ProviderSourceBranch);

} // namespace Zorvan::Game
