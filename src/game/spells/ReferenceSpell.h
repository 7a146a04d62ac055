#pragma once

#include "game/items/SkillAddress.h"
#include "tree/base/Describable.h"
#include "tree/spell/Spell.h"

namespace Zorvan::Game {

/// Hands out a spell that another place has created, so that both places share its upgrades. It creates none itself.
class ReferenceSpellSourceBranch : public SpellSourceBranch, public IPropertyDescribable {
    ZORVAN_CLASS(ReferenceSpellSourceBranch, SpellSourceBranch)
public:
    SpellLeaf* CreateSpell(SkillLeaf* leaf, FProbe* probe) override { return GetPortSpell(); }
    /// Describes the source of the spell for a card that is on offer, and the spell as it is now for everything else.
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
    /// Returns null while the address leads to no spell.
    SpellLeaf* GetPortSpell() const;

private:
    FSkillAddressDefine _address;
};

} // namespace Zorvan::Game
