#pragma once

#include "tree/spell/IntentSpell.h"
#include "tree/spell/TaskSpell.h"

namespace Zorvan::Game {

/// A spell that stops a running task.
class TaskStopSpellLeaf : public IntentSpellLeaf {
    ZORVAN_CLASS(TaskStopSpellLeaf, IntentSpellLeaf)
public:
    Ptr<TaskSpellLeaf> taskPointer;

    void Play(FProbe* probe) override;
};

/// A component for a spell that stops the task of another component.
class TaskStopSpellBranch : public Concrete<IntentSpellBranch, TaskStopSpellLeaf> {
    ZORVAN_CLASS(TaskStopSpellBranch, Concrete<IntentSpellBranch, TaskStopSpellLeaf>)
public:
    void Construct() override;

private:
    Ptr<TaskSpellBranch> task;
};

/// Creates spells that stop a running task of an item. `task` is the source from which the item got this task.
class TaskStopSpellSourceBranch : public SpellSourceBranch {
    ZORVAN_CLASS(TaskStopSpellSourceBranch, SpellSourceBranch)
public:
    SpellLeaf* CreateSpell(SkillLeaf* leaf, FProbe* probe) override;

private:
    Ptr<TaskSpellSourceBranch> task;
};

} // namespace Zorvan::Game
