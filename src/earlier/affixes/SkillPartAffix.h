#pragma once

#include <string>
#include <vector>

#include "earlier/affixes/Affix.h"
#include "earlier/affixes/SourceTarget.h"

namespace Zorvan::Game::Earlier {

// The affixes that add parts to another skill, or replace some.

/// Adds property affixes to those that another skill or spell applies, as to the stats that its buff changes.
class PropertyAffixAttachAffix : public FunctionAffix {
    ZORVAN_CLASS(PropertyAffixAttachAffix, FunctionAffix)
public:
    void Init() override;
    void Attach(Skill* newParent) override;
    void DetachAll() override;
    /// Adds a composite to a node, with the given affix in it unless that is null.
    CompositeAffix& BuildComposite(Node& node, PropertyAffix* propertyAffix);

private:
    std::vector<Ptr<PropertyAffix>> _affixes;
    SpellSourceTarget _attach;
    std::vector<Ptr<PropertyAffix>> localAffixes;
    Ptr<Spell> parentSpell; ///< Null when the parent itself holds the affixes.

    PropertyAffix* GetHeldAffix() const;
    void SetHeldAffix(PropertyAffix* value);
    CompositeAffix* GetHeldComposite() const;
};

/// Adds spells to another skill's CompositeSpell.
class SpellAttachAffix : public FunctionAffix {
    ZORVAN_CLASS(SpellAttachAffix, FunctionAffix)
public:
    void Init() override;
    void Attach(Skill* newParent) override;
    void DetachAll() override;

private:
    std::vector<Ptr<Spell>> _spells;
    SpellSourceTarget _attach;
    std::vector<Ptr<Spell>> localSpells;
    Ptr<Spell> parentSpell;
};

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

struct ProcedureRedirectPair {
    Ptr<ProcedureNode> from, to;

    static void Describe(RecordBuilder<ProcedureRedirectPair>& record);
};

/// Makes all emitters of a fighter fire one template in place of another, for good.
class ProcedureRedirectAffix : public FunctionAffix {
    ZORVAN_CLASS(ProcedureRedirectAffix, FunctionAffix)
public:
    void Attach(Skill* newParent) override;

private:
    std::vector<ProcedureRedirectPair> _redirections;
};

} // namespace Zorvan::Game::Earlier
