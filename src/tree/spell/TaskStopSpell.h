#pragma once

#include "tree/spell/IntentSpell.h"
#include "tree/spell/TaskSpell.h"

namespace Zorvan::Game {

/// Stops a running task.
class TaskStopSpellLeaf : public IntentSpellLeaf {
    ZORVAN_CLASS(TaskStopSpellLeaf, IntentSpellLeaf)
public:
    Ptr<TaskSpellLeaf> taskPointer;

    void Play(FProbe* probe) override;
};

/// Stops the task of another branch.
class TaskStopSpellBranch : public Concrete<IntentSpellBranch, TaskStopSpellLeaf> {
    ZORVAN_CLASS(TaskStopSpellBranch, Concrete<IntentSpellBranch, TaskStopSpellLeaf>)
public:
    void Construct() override;

private:
    Ptr<TaskSpellBranch> task;
};

/// Makes spells that stop the task of another source.
class TaskStopSpellSourceBranch : public SpellSourceBranch {
    ZORVAN_CLASS(TaskStopSpellSourceBranch, SpellSourceBranch)
public:
    SpellLeaf* CreateSpell(SkillLeaf* leaf, FProbe* probe) override;

private:
    Ptr<TaskSpellSourceBranch> task;
};

} // namespace Zorvan::Game
