/*
 * Lists the rune hooks and the affix as described fields.
 */
#include "tree/item/Rune.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(RuneBranch, onMount, onUnload);
ZORVAN_FIELDS(RuneSourceBranch, affix);

} // namespace Zorvan::Game
