#pragma once

#include "tree/spell/TaskSpell.h"
#include "tree/stat/Attribute.h"

namespace Zorvan::Game {

class BattleWandLeaf;

/// A task that prevents the owner of a wand from acting until the task ends. Has no effect if wandPtr is null.
class WandStaggerLeaf : public TaskSpellLeaf {
    ZORVAN_CLASS(WandStaggerLeaf, TaskSpellLeaf)
public:
    Ptr<BattleWandLeaf> wandPtr;

    void Play(FProbe* probe) override;
    void Stopped(FProbe* probe) override;

private:
    FloatAttributeLeaf* attributeLeaf = New<FloatAttributeLeaf>(1.0f);
};

/// Creates tasks that prevent the owner of a wand from acting. Only tasks that are created for the barrel of a wand
/// have an effect.
class WandStaggerSourceBranch : public TaskSpellSourceBranch {
    ZORVAN_CLASS(WandStaggerSourceBranch, TaskSpellSourceBranch)
public:
    SpellLeaf* CreateSpell(SkillLeaf* leaf, FProbe* probe) override;
};

} // namespace Zorvan::Game
