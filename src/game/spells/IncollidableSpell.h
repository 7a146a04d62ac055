#pragma once

#include "tree/spell/TaskSpell.h"
#include "tree/stat/Attribute.h"

namespace Zorvan::Game {

/// Lets enemies' bullets pass through the hero while the task runs. Several of these tasks can run at the same time.
/// For other roles the task has no effect.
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

/// Does the same as its base class: protects the hero from bullets, but not from damage without a contact.
class InvincibleSpellLeaf : public IncollidableSpellLeaf {
    ZORVAN_CLASS(InvincibleSpellLeaf, IncollidableSpellLeaf)
};

/// Creates a task that protects the hero from bullets while it runs.
class InvincibleSpellSourceBranch : public TaskSpellSourceBranch {
    ZORVAN_CLASS(InvincibleSpellSourceBranch, TaskSpellSourceBranch)
public:
    SpellLeaf* CreateSpell(SkillLeaf* leaf, FProbe* probe) override;
};

} // namespace Zorvan::Game
