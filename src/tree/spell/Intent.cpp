/*
 * Plays the spells that attach an affix or stop a task, and connects each one to its target. Both
 * spells play their own hook first and act on the target afterwards. A component takes the target
 * from the leaf of another component, while a source asks another source for it on behalf of the
 * asking leaf.
 */
#include "tree/spell/Intent.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(IntentSpellBranch);
ZORVAN_FIELDS(AffixAttachSpellBranch, affix);
ZORVAN_FIELDS(AffixAttachSpellSourceBranch, affix);
ZORVAN_FIELDS(TaskStopSpellBranch, task);
ZORVAN_FIELDS(TaskStopSpellSourceBranch, task);

void AffixAttachSpellLeaf::Play(FProbe* probe) {
    ExecutePlay(probe);
    if (affixPtr) affixPtr->Attach(probe);
}

void AffixAttachSpellBranch::Construct() {
    Concrete::Construct();
    // Without a configured affix the pointer is null, and Play then only plays the hook.
    leaf->affixPtr = affix ? affix->GetLeaf() : nullptr;
}

SpellLeaf* AffixAttachSpellSourceBranch::CreateSpell(SkillLeaf* asking, FProbe* probe) {
    auto* leaf = NewFor<AffixAttachSpellLeaf>(asking);
    if (affix) leaf->affixPtr = affix->GetAffix(asking, probe);
    leaf->Construct();
    return leaf;
}

void TaskStopSpellLeaf::Play(FProbe* probe) {
    ExecutePlay(probe);
    if (taskPointer) taskPointer->Stop(probe);
}

void TaskStopSpellBranch::Construct() {
    Concrete::Construct();
    leaf->SetTask(task ? task->GetLeaf() : nullptr);
}

SpellLeaf* TaskStopSpellSourceBranch::CreateSpell(SkillLeaf* asking, FProbe* probe) {
    auto* leaf = NewFor<TaskStopSpellLeaf>(asking);
    if (task) leaf->SetTask(task->GetSpell<TaskSpellLeaf>(asking, probe));
    leaf->Construct();
    return leaf;
}

} // namespace Zorvan::Game
