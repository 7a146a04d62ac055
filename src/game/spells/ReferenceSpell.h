#pragma once

#include "game/items/SkillAddress.h"
#include "tree/base/Describable.h"
#include "tree/spell/Spell.h"

namespace Zorvan::Game {

/// Makes nothing: it hands out a spell that is mounted elsewhere already, so that both places share its upgrades.
class ReferenceSpellSourceBranch : public SpellSourceBranch, public IPropertyDescribable {
    ZORVAN_CLASS(ReferenceSpellSourceBranch, SpellSourceBranch)
public:
    SpellLeaf* CreateSpell(SkillLeaf* leaf, FProbe* probe) override { return GetPortSpell(); }
    /// Loot is described by that spell's source, everything else by the spell as it is now.
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
    /// None while the address names no spell.
    SpellLeaf* GetPortSpell() const;

private:
    FSkillAddressDefine _address;
};

} // namespace Zorvan::Game
