#pragma once

#include <string>
#include <vector>

#include "earlier/affixes/Affix.h"

namespace Zorvan::Game::Earlier {

/// Turns its parent into another skill for good: the parent takes the attacker, magic, caster and spell of the affix's
/// own item, and keeps the upgrades that its shots had.
class SkillComponentReplaceAffix : public FunctionAffix {
    ZORVAN_CLASS(SkillComponentReplaceAffix, FunctionAffix)
public:
    void Init() override;
    void Attach(Skill* newParent) override;
    /// Gives the attacker to each spell on the spell's shots that has none, and to those on their shots in turn.
    static void FillProcedureAttackers(Spell& spell, Attacker* attacker);

private:
    Ptr<Caster> _caster;
    Ptr<Spell> _spell;
    std::vector<std::string> _inheritProperties; ///< The stats that the parent keeps.

    void ReplaceStats();
    void ReplaceSpell(Spell& spell);
};

} // namespace Zorvan::Game::Earlier
