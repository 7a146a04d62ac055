/*
 * Rebuilds the parent skill from the parts of this affix's own skill. Init puts a configured spell
 * on the own skill, and Attach then hands over attacker, stats, magic, caster and finally the
 * spell. The spell must come last, because ReplaceSpell reads the attacker, magic and caster back
 * from the parent to connect it.
 */
#include "earlier/affixes/SkillComponentReplaceAffix.h"

#include "earlier/casting/Caster.h"
#include "earlier/emitters/BulletEmitter.h"
#include "earlier/skills/Skill.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(SkillComponentReplaceAffix, _caster, _spell, _inheritProperties);

void SkillComponentReplaceAffix::Init() {
    FunctionAffix::Init();
    if (_spell) skill->spell = _spell;
}

void SkillComponentReplaceAffix::Attach(Skill* newParent) {
    FunctionAffix::Attach(newParent);
    if (!parent) return;
    if (Attacker* attacker = skill->GetAttacker()) {
        parent->SetAttacker(attacker);
        ReplaceStats();
    }
    if (Magic* magic = skill->GetMagic()) parent->SetMagic(magic);
    if (_caster) parent->SetCaster(_caster);
    if (skill->spell) ReplaceSpell(*skill->spell);
}

void SkillComponentReplaceAffix::ReplaceStats() {
    SkillPropertyHandler* table = skill->propertyHandler;
    if (!table) return;
    // The parent's old table is still needed here, so the kept stats are copied across before the
    // parent switches tables. A name that the old table lacks leaves the new table's own value in
    // place.
    for (const std::string& key : _inheritProperties) {
        const Ref<PropertyNode> node = parent->propertyHandler ? parent->propertyHandler->GetItem(key) : nullptr;
        if (!node) continue;
        table->SetItem(key, node);
        for (Spell* spell : GetNode().GetAllBelow<Spell>(false))
            if (spell->affection.useSkillProperty) spell->AssignNode(*table, key, *node);
    }
    parent->propertyHandler = table;
}

void SkillComponentReplaceAffix::ReplaceSpell(Spell& spell) {
    const auto* oldEmitter = Cast<BulletEmitter>(parent->spell);
    // The guns carry over only if both spells are emitters, and only while the parent still points
    // to its old spell.
    if (auto* emitter = spell.As<BulletEmitter>(); emitter && oldEmitter) emitter->SetGuns(oldEmitter->GetGuns());
    Caster* caster = parent->GetCaster();
    if (caster) caster->SetSpell(&spell);
    spell.SetAttacker(parent->GetAttacker());
    spell.SetMagic(parent->GetMagic());

    ProcedureSpells* own = spell.GetProcedureSpells();
    if (own) {
        FillProcedureAttackers(spell, parent->GetAttacker());
        for (const ProcedureSpell* held : *own)
            if (held->spell && !held->spell->GetCaster()) held->spell->sharedCaster = caster;
    }
    // If both are the same spell, the loop below would append to the list that it is walking.
    if (!parent->spell || parent->spell == &spell) return;
    if (const ProcedureSpells* old = parent->spell->GetProcedureSpells(); old && own)
        for (const Ref<ProcedureSpell>& held : *old)
            if (held->spell && held->spell->affection.inherit) own->push_back(held);
    parent->spell = &spell;
}

void SkillComponentReplaceAffix::FillProcedureAttackers(Spell& spell, Attacker* attacker) {
    const ProcedureSpells* spells = spell.GetProcedureSpells();
    if (!spells || !attacker) return;
    for (const ProcedureSpell* held : *spells) {
        // A spell that has an attacker is skipped together with everything below it. This also
        // ends the recursion when shots lead back to a spell that was already filled.
        if (!held->spell || held->spell->GetAttacker()) continue;
        held->spell->SetAttacker(attacker);
        FillProcedureAttackers(*held->spell, attacker);
    }
}

} // namespace Zorvan::Game::Earlier
