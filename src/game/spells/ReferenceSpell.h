#pragma once

#include "game/items/SkillAddress.h"
#include "tree/base/Describable.h"
#include "tree/spell/Spell.h"

namespace Zorvan::Game {

/// A spell source that shares an existing spell, with all its upgrades, instead of creating a new one. `_address` names
/// the port of the existing spell.
class ReferenceSpellSourceBranch : public SpellSourceBranch, public IPropertyDescribable {
    ZORVAN_CLASS(ReferenceSpellSourceBranch, SpellSourceBranch)
public:
    SpellLeaf* CreateSpell(SkillLeaf* leaf, FProbe* probe) override { return GetPortSpell(); }
    /// If the description is for a card that is still on offer, describes the spell with its authored values. Otherwise
    /// describes it with its current values.
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
    /// Returns the spell that `_address` names, or null if there is none.
    SpellLeaf* GetPortSpell() const;

private:
    FSkillAddressDefine _address;
};

} // namespace Zorvan::Game
