#pragma once

#include "tree/spell/TaskSpell.h"
#include "tree/stat/Attribute.h"

namespace Zorvan::Game {

class BattleWandLeaf;

// Tasks that hold a state from their play until their stop. Several may hold one state at once.

/// Lets bullets pass through the hero. For other roles it does nothing.
class IncollidableSpellLeaf : public TaskSpellLeaf {
    ZORVAN_CLASS(IncollidableSpellLeaf, TaskSpellLeaf)
public:
    void Play(FProbe* probe) override;
    void Stop(FProbe* probe) override;

private:
    FloatAttributeLeaf* attributeLeaf = New<FloatAttributeLeaf>(1.0f);

    void Hold(bool isOn);
};

/// Makes tasks that let bullets pass.
class IncollidableSpellSourceBranch : public TaskSpellSourceBranch {
    ZORVAN_CLASS(IncollidableSpellSourceBranch, TaskSpellSourceBranch)
public:
    SpellLeaf* CreateSpell(SkillLeaf* leaf, FProbe* probe) override;
};

/// The same under another name: it does not ward off what needs no contact.
class InvincibleSpellLeaf : public IncollidableSpellLeaf {
    ZORVAN_CLASS(InvincibleSpellLeaf, IncollidableSpellLeaf)
};

/// Makes such tasks.
class InvincibleSpellSourceBranch : public TaskSpellSourceBranch {
    ZORVAN_CLASS(InvincibleSpellSourceBranch, TaskSpellSourceBranch)
public:
    SpellLeaf* CreateSpell(SkillLeaf* leaf, FProbe* probe) override;
};

/// Turns the whole body of a role towards its aim.
class RotateModelToAimLeaf : public TaskSpellLeaf {
    ZORVAN_CLASS(RotateModelToAimLeaf, TaskSpellLeaf)
public:
    void Play(FProbe* probe) override;
    void Stop(FProbe* probe) override;
};

/// Makes tasks that turn a body.
class RotateModelToAimSourceBranch : public TaskSpellSourceBranch {
    ZORVAN_CLASS(RotateModelToAimSourceBranch, TaskSpellSourceBranch)
public:
    SpellLeaf* CreateSpell(SkillLeaf* leaf, FProbe* probe) override;
};

/// Holds the stagger of a wand. Without a wand it does nothing.
class WandStaggerLeaf : public TaskSpellLeaf {
    ZORVAN_CLASS(WandStaggerLeaf, TaskSpellLeaf)
public:
    void Play(FProbe* probe) override;
    void Stopped(FProbe* probe) override;
    Ptr<BattleWandLeaf> wandPtr;

private:
    FloatAttributeLeaf* attributeLeaf = New<FloatAttributeLeaf>(1.0f);
};

/// Makes such tasks for the wand of the barrel that asks.
class WandStaggerSourceBranch : public TaskSpellSourceBranch {
    ZORVAN_CLASS(WandStaggerSourceBranch, TaskSpellSourceBranch)
public:
    SpellLeaf* CreateSpell(SkillLeaf* leaf, FProbe* probe) override;
};

} // namespace Zorvan::Game
