#pragma once

#include <string>
#include <vector>

#include "earlier/affixes/Affix.h"

namespace Zorvan::Game::Earlier {

/// Turns the parent skill into another skill. The parent gets the attacker, magic, caster and spell of this affix's
/// item, but keeps the upgrades of its shots. Detaching the affix does not undo this.
class SkillComponentReplaceAffix : public FunctionAffix {
    ZORVAN_CLASS(SkillComponentReplaceAffix, FunctionAffix)
public:
    void Init() override;
    void Attach(Skill* newParent) override;
    /// Gives the attacker to every spell that the shots of the given spell play. If one of these spells fires shots
    /// itself, the spells of its shots get the attacker, too. Spells that already have an attacker are skipped.
    static void FillProcedureAttackers(Spell& spell, Attacker* attacker);

private:
    Ptr<Caster> _caster;
    Ptr<Spell> _spell;
    /// Names of the stats that the parent skill keeps when this affix replaces all its other stats.
    std::vector<std::string> _inheritProperties;

    void ReplaceStats();
    void ReplaceSpell(Spell& spell);
};

} // namespace Zorvan::Game::Earlier
