/*
 * Connects a stop spell to its task, which comes either from another component's leaf or from a
 * source.
 */
#include "tree/spell/TaskStopSpell.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(TaskStopSpellBranch, task);
ZORVAN_FIELDS(TaskStopSpellSourceBranch, task);

void TaskStopSpellLeaf::Play(FProbe* probe) {
    ExecutePlay(probe);
    if (taskPointer) taskPointer->Stop(probe);
}

void TaskStopSpellBranch::Construct() {
    Concrete::Construct();
    leaf->taskPointer = task ? task->GetLeaf() : nullptr;
}

SpellLeaf* TaskStopSpellSourceBranch::CreateSpell(SkillLeaf* asking, FProbe* probe) {
    auto* leaf = NewFor<TaskStopSpellLeaf>(asking);
    // This reaches the item's own task only if `asking` belongs to an item, because its leaves
    // share one spell.
    if (task) leaf->taskPointer = task->GetSpell<TaskSpellLeaf>(asking, probe);
    leaf->Construct();
    return leaf;
}

} // namespace Zorvan::Game
