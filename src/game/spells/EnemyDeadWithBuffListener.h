#pragma once

#include "game/ammo/CommonBuff.h"
#include "game/spells/ItemListener.h"
#include "tree/spell/SkillListener.h"

namespace Zorvan::Game {

/// A spell that plays when an enemy dies while it has one of the listed buffs.
class EnemyDeadWithBuffListenerLeaf : public ItemListener<SkillListenerLeaf> {
    ZORVAN_CLASS(EnemyDeadWithBuffListenerLeaf, ItemListener<SkillListenerLeaf>)
public:
    const FBuffBundleData* listenerData = nullptr;

    void Receive(SkillBranch* component, FProbe* probe) override;
};

/// Creates spells that play when an enemy dies while it has a certain buff.
class EnemyDeadWithBuffListenerSourceBranch : public ListenerSource<SpellSourceBranch> {
    ZORVAN_CLASS(EnemyDeadWithBuffListenerSourceBranch, ListenerSource<SpellSourceBranch>)
public:
    SpellLeaf* CreateSpell(SkillLeaf* leaf, FProbe* probe) override;

private:
    FBuffBundleData listener;
};

} // namespace Zorvan::Game
