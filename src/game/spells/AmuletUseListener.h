#pragma once

#include "game/spells/ItemListener.h"
#include "tree/spell/SkillListener.h"

namespace Zorvan::Game {

/// A spell that plays each time an amulet fires. It starts to listen when Attach is called.
class AmuletUseListenerLeaf : public ItemListener<SkillListenerLeaf> {
    ZORVAN_CLASS(AmuletUseListenerLeaf, ItemListener<SkillListenerLeaf>)
public:
    void Attach(FProbe* probe) override;
    void Receive(SkillBranch* component, FProbe* probe) override { ExecutePlay(probe); }
};

/// Creates spells that play each time an amulet fires.
class AmuletUseListenerSourceBranch : public ListenerSource<SpellSourceBranch> {
    ZORVAN_CLASS(AmuletUseListenerSourceBranch, ListenerSource<SpellSourceBranch>)
public:
    SpellLeaf* CreateSpell(SkillLeaf* leaf, FProbe* probe) override;
};

} // namespace Zorvan::Game
