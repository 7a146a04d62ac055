#include "tree/spell/Intent.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(IntentSpellLeaf) {}
ZORVAN_DESCRIBE(IntentSpellBranch) {}
ZORVAN_DESCRIBE(AffixAttachSpellLeaf) {}
ZORVAN_DESCRIBE(AffixAttachSpellBranch) { type.Field("affix", &AffixAttachSpellBranch::affix); }
ZORVAN_DESCRIBE(AffixAttachSpellSourceBranch) { type.Field("affix", &AffixAttachSpellSourceBranch::affix); }
ZORVAN_DESCRIBE(TaskStopSpellLeaf) {}
ZORVAN_DESCRIBE(TaskStopSpellBranch) { type.Field("task", &TaskStopSpellBranch::task); }
ZORVAN_DESCRIBE(TaskStopSpellSourceBranch) { type.Field("task", &TaskStopSpellSourceBranch::task); }

void AffixAttachSpellLeaf::Play(FProbe* probe) {
    ExecutePlay(probe);
    if (affixPtr) affixPtr->Attach(probe);
}

void AffixAttachSpellBranch::Construct() {
    IntentSpellBranch::Construct();
    leaf->SetAffix(affix ? affix->GetLeaf() : nullptr);
}

SpellLeaf* AffixAttachSpellSourceBranch::CreateSpell(SkillLeaf* asking, FProbe* probe) {
    auto* leaf = NewFor<AffixAttachSpellLeaf>(asking);
    if (affix) leaf->SetAffix(affix->GetAffix(asking, probe));
    leaf->Construct();
    return leaf;
}

void TaskStopSpellLeaf::Play(FProbe* probe) {
    ExecutePlay(probe);
    if (taskPointer) taskPointer->Stop(probe);
}

void TaskStopSpellBranch::Construct() {
    IntentSpellBranch::Construct();
    leaf->SetTask(task ? task->GetLeaf() : nullptr);
}

SpellLeaf* TaskStopSpellSourceBranch::CreateSpell(SkillLeaf* asking, FProbe* probe) {
    auto* leaf = NewFor<TaskStopSpellLeaf>(asking);
    if (task) leaf->SetTask(task->GetSpell<TaskSpellLeaf>(asking, probe));
    leaf->Construct();
    return leaf;
}

} // namespace Zorvan::Game
