#pragma once

#include "tree/spell/TaskSpell.h"

namespace Zorvan::Game {

/// Turns the whole body of a role in the direction of its aim when the task starts, and back when the task stops.
class RotateModelToAimLeaf : public TaskSpellLeaf {
    ZORVAN_CLASS(RotateModelToAimLeaf, TaskSpellLeaf)
public:
    void Play(FProbe* probe) override;
    void Stop(FProbe* probe) override;
};

/// Creates a task that turns a role's body towards its aim.
class RotateModelToAimSourceBranch : public TaskSpellSourceBranch {
    ZORVAN_CLASS(RotateModelToAimSourceBranch, TaskSpellSourceBranch)
public:
    SpellLeaf* CreateSpell(SkillLeaf* leaf, FProbe* probe) override;
};

} // namespace Zorvan::Game
