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
    /// Sets the attacker of the spells that are played by the shots of "spell". Spells that already have an attacker
    /// are skipped. If a changed spell fires shots too, the function continues with the spells of these shots.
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
