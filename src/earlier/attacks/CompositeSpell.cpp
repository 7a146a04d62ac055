/*
 * Passes the calls that one spell receives on to a list of others. CompositeSpell forwards
 * attaching, detaching and damage, and plays its list on each Affect. CountSpell holds back until
 * enough triggers have come, and hands over the latest damage just before it plays.
 */
#include "earlier/attacks/CompositeSpell.h"

#include "earlier/affixes/AffixParts.h"
#include "earlier/casting/Caster.h"
#include "earlier/procedures/ProcedureNode.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(CompositeSpell, _spells);
ZORVAN_FIELDS(CountSpell, _count, _procedureSpells);

void CompositeSpell::Init() {
    Spell::Init();
    localSpells = _spells;
    // Child nodes without a Spell add null entries, which the erase below removes.
    if (_spells.empty())
        for (const Node* child : GetNode().GetChildren()) localSpells.emplace_back(child->Get<Spell>());
    std::erase(localSpells, nullptr);
}

void CompositeSpell::Attach(Skill* newParent) {
    Spell::Attach(newParent);
    for (Spell* spell : localSpells)
        if (spell) spell->Attach(newParent);
}

void CompositeSpell::Detach(Skill* oldParent) {
    Spell::Detach(oldParent);
    for (Spell* spell : localSpells)
        if (spell) spell->Detach(oldParent);
}

void CompositeSpell::DetachAll() {
    for (Spell* spell : localSpells)
        if (spell) spell->DetachAll();
}

void CompositeSpell::SetDamage(Damage* value) {
    for (Spell* spell : localSpells)
        if (spell) spell->SetDamage(value);
}

void CompositeSpell::Affect(Skill* target, Vec3 position, const Quat& rotation, Vec3) {
    // Loops over a copy, because a spell that plays may change localSpells and invalidate the
    // iterators. A spell with overrideCaster is started through its caster instead of being
    // affected directly.
    for (Spell* spell : std::vector(localSpells)) {
        if (!spell) continue;
        spell->SetParentProcedure(GetParentProcedure());
        if (!spell->overrideCaster)
            spell->Affect(target, position, rotation);
        else if (Caster* caster = spell->GetCaster())
            caster->StartCast(GetParentProcedure());
    }
}

// CountSpell

void CountSpell::Init() {
    Spell::Init();
    nextCount = _count.Get();
    AdoptParts(*skill, _procedureSpells, localProcedureSpellList);
}

std::string CountSpell::GetAttribute(DescriptionStream*, std::string_view, int, ItemQuality) {
    return _count.ToString();
}

void CountSpell::Affect(Skill* target, Vec3, const Quat&, Vec3) {
    // With nextCount at 3, the first two triggers return here and the third plays the spells. A
    // value of 1 or less plays them on every trigger.
    if (++spellAffectCount < nextCount) return;
    for (Spell* spell : localProcedureSpellList) {
        if (!spell) continue;
        spell->SetDamage(parentDamage);
        spell->Affect(target);
    }
    nextCount = _count.Get();
    spellAffectCount = 0;
}

} // namespace Zorvan::Game::Earlier
