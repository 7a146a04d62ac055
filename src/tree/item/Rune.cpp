#include "tree/item/Rune.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(RuneBranch, onMount, onUnload);
ZORVAN_FIELDS(RuneSourceBranch, affix);

void RuneLeaf::ExecuteMount(FProbe* probe) {
    if (mountActionLeaf) mountActionLeaf->Perform(probe);
}
void RuneLeaf::ExecuteUnload(FProbe* probe) {
    if (unloadActionLeaf) unloadActionLeaf->Perform(probe);
}

} // namespace Zorvan::Game
