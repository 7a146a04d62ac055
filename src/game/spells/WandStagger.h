#pragma once

#include "tree/spell/TaskSpell.h"
#include "tree/stat/Attribute.h"

namespace Zorvan::Game {

class BattleWandLeaf;

/// Lets a wand keep its role from acting for as long as the task runs. It does nothing if the barrel that asks belongs
/// to no wand.
class WandStaggerLeaf : public TaskSpellLeaf {
    ZORVAN_CLASS(WandStaggerLeaf, TaskSpellLeaf)
public:
    Ptr<BattleWandLeaf> wandPtr;

    void Play(FProbe* probe) override;
    void Stopped(FProbe* probe) override;

private:
    FloatAttributeLeaf* attributeLeaf = New<FloatAttributeLeaf>(1.0f);
};

/// Creates a task that keeps a role from acting, for the wand of the barrel that asks.
class WandStaggerSourceBranch : public TaskSpellSourceBranch {
    ZORVAN_CLASS(WandStaggerSourceBranch, TaskSpellSourceBranch)
public:
    SpellLeaf* CreateSpell(SkillLeaf* leaf, FProbe* probe) override;
};

} // namespace Zorvan::Game
