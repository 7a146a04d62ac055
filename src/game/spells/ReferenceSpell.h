#pragma once

#include "game/items/SkillAddress.h"
#include "tree/base/Describable.h"
#include "tree/spell/Spell.h"

namespace Zorvan::Game {

/// Returns an existing spell instead of creating a new one. `_address` names the port where the spell is. The spell is
/// then shared, together with its upgrades.
class ReferenceSpellSourceBranch : public SpellSourceBranch, public IPropertyDescribable {
    ZORVAN_CLASS(ReferenceSpellSourceBranch, SpellSourceBranch)
public:
    SpellLeaf* CreateSpell(SkillLeaf* leaf, FProbe* probe) override { return GetPortSpell(); }
    /// Describes the spell with its current values. If the card to which the description belongs is still on offer,
    /// describes the spell's source instead.
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
    /// Returns the spell that `_address` names, or null if there is none.
    SpellLeaf* GetPortSpell() const;

private:
    FSkillAddressDefine _address;
};

} // namespace Zorvan::Game
