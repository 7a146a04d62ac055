#pragma once

#include "tree/spell/TaskSpell.h"
#include "tree/stat/Attribute.h"

namespace Zorvan::Game {

/// Lets enemies' bullets pass through the hero for as long as the task runs. It does nothing for other roles. Several
/// such tasks can run at the same time.
class IncollidableSpellLeaf : public TaskSpellLeaf {
    ZORVAN_CLASS(IncollidableSpellLeaf, TaskSpellLeaf)
public:
    void Play(FProbe* probe) override;
    void Stop(FProbe* probe) override;

private:
    FloatAttributeLeaf* attributeLeaf = New<FloatAttributeLeaf>(1.0f);

    void Hold(bool isOn);
};

/// Creates a task that lets bullets pass through the hero.
class IncollidableSpellSourceBranch : public TaskSpellSourceBranch {
    ZORVAN_CLASS(IncollidableSpellSourceBranch, TaskSpellSourceBranch)
public:
    SpellLeaf* CreateSpell(SkillLeaf* leaf, FProbe* probe) override;
};

/// Protects the hero from everything that must touch to hurt. It does the same as its base; damage that needs no
/// contact still hurts.
class InvincibleSpellLeaf : public IncollidableSpellLeaf {
    ZORVAN_CLASS(InvincibleSpellLeaf, IncollidableSpellLeaf)
};

/// Creates a task that protects the hero.
class InvincibleSpellSourceBranch : public TaskSpellSourceBranch {
    ZORVAN_CLASS(InvincibleSpellSourceBranch, TaskSpellSourceBranch)
public:
    SpellLeaf* CreateSpell(SkillLeaf* leaf, FProbe* probe) override;
};

} // namespace Zorvan::Game
