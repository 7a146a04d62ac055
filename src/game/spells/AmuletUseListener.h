#pragma once

#include "game/spells/ItemListener.h"
#include "tree/spell/SkillListener.h"

namespace Zorvan::Game {

/// Plays when an amulet fires, which it does by itself. It listens from the moment at which it is attached.
class AmuletUseListenerLeaf : public ItemListener<SkillListenerLeaf> {
    ZORVAN_CLASS(AmuletUseListenerLeaf, ItemListener<SkillListenerLeaf>)
public:
    void Attach(FProbe* probe) override;
    void Receive(SkillBranch* component, FProbe* probe) override { ExecutePlay(probe); }
};

/// Creates a listener for amulets that fire.
class AmuletUseListenerSourceBranch : public ListenerSource<SpellSourceBranch> {
    ZORVAN_CLASS(AmuletUseListenerSourceBranch, ListenerSource<SpellSourceBranch>)
public:
    SpellLeaf* CreateSpell(SkillLeaf* leaf, FProbe* probe) override;
};

} // namespace Zorvan::Game
