/*
 * Declares spells that attach an affix or stop a task, each split into a leaf, a component and a
 * source. The leaf keeps a pointer to its target and acts on it when played. The component hands
 * the target to its own leaf in Construct, and the source sets it on each new leaf in CreateSpell.
 */
#pragma once

#include "tree/spell/TaskSpell.h"

namespace Zorvan::Game {

// Spells that act on something that is there already instead of bringing forth something new.

class IntentSpellLeaf : public SpellLeaf {
    ZORVAN_CLASS(IntentSpellLeaf, SpellLeaf)
};
class IntentSpellBranch : public SpellBranch {
    ZORVAN_CLASS(IntentSpellBranch, SpellBranch)
};

/// Attaches an affix to whatever the probe names.
class AffixAttachSpellLeaf : public IntentSpellLeaf {
    ZORVAN_CLASS(AffixAttachSpellLeaf, IntentSpellLeaf)
public:
    void Play(FProbe* probe) override;
    // May be null, in which case Play still plays the hook but attaches nothing.
    Ptr<AffixLeaf> affixPtr;
};
class AffixAttachSpellBranch : public Concrete<IntentSpellBranch, AffixAttachSpellLeaf> {
    ZORVAN_CLASS(AffixAttachSpellBranch, Concrete<IntentSpellBranch, AffixAttachSpellLeaf>)
public:
    void Construct() override;

private:
    // Read only in Construct, so a later change does not reach the leaf.
    Ptr<AffixBranch> affix;
};
class AffixAttachSpellSourceBranch : public SpellSourceBranch {
    ZORVAN_CLASS(AffixAttachSpellSourceBranch, SpellSourceBranch)
public:
    SpellLeaf* CreateSpell(SkillLeaf* leaf, FProbe* probe) override;

private:
    Ptr<AffixSourceBranch> affix;
};

/// Stops a running task.
class TaskStopSpellLeaf : public IntentSpellLeaf {
    ZORVAN_CLASS(TaskStopSpellLeaf, IntentSpellLeaf)
public:
    void Play(FProbe* probe) override;
    TaskSpellLeaf* GetTask() const { return taskPointer; }
    void SetTask(TaskSpellLeaf* value) { taskPointer = value; }

private:
    // If this is null, Play only plays the hook.
    Ptr<TaskSpellLeaf> taskPointer;
};
class TaskStopSpellBranch : public Concrete<IntentSpellBranch, TaskStopSpellLeaf> {
    ZORVAN_CLASS(TaskStopSpellBranch, Concrete<IntentSpellBranch, TaskStopSpellLeaf>)
public:
    void Construct() override;

private:
    Ptr<TaskSpellBranch> task;
};
class TaskStopSpellSourceBranch : public SpellSourceBranch {
    ZORVAN_CLASS(TaskStopSpellSourceBranch, SpellSourceBranch)
public:
    SpellLeaf* CreateSpell(SkillLeaf* leaf, FProbe* probe) override;

private:
    // Asked for its TaskSpellLeaf with the same asking leaf and probe that this source receives.
    Ptr<TaskSpellSourceBranch> task;
};

} // namespace Zorvan::Game
