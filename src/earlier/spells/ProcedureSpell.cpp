/*
 * Chance, repeat and order live in the wrapped spell, so a change through one wrapper shows in all
 * wrappers of that spell, while affectCount belongs to this wrapper alone. Once the spell is gone,
 * reads give 0 or null and writes to it do nothing.
 */
#include "earlier/spells/ProcedureSpell.h"

#include "earlier/spells/Spell.h"

namespace Zorvan::Game::Earlier {

ProcedureSpell::ProcedureSpell(Spell& spell) : spell(&spell) {}

PropertyNode* ProcedureSpell::GetAffectRate() const { return spell ? spell->affectRateNode.Get() : nullptr; }

float ProcedureSpell::GetRate() const { return spell ? spell->affectRateNode->GetFloat() : 0; }

void ProcedureSpell::SetRate(float value) {
    if (FloatPropertyNode* rate = Cast<FloatPropertyNode>(GetAffectRate())) rate->Set(value);
}

int ProcedureSpell::GetRepeat() const { return spell ? spell->affection.repeat : 0; }

void ProcedureSpell::SetRepeat(int value) {
    if (spell) spell->affection.repeat = value;
}

// Null for an unknown key, and for "affectRate" once the spell is gone. AddProperty and
// RemoveProperty then do nothing.
PropertyNode* ProcedureSpell::FindStat(std::string_view key) const {
    if (key == "affectRate") return GetAffectRate();
    return key == "affectCount" ? affectCount.Get() : nullptr;
}

void ProcedureSpell::AddProperty(std::string_view key, Property& property) {
    if (PropertyNode* stat = FindStat(key)) stat->AddProperty(property);
}

void ProcedureSpell::RemoveProperty(std::string_view key, Property& property) {
    if (PropertyNode* stat = FindStat(key)) stat->RemoveProperty(property);
}

int ProcedureSpell::CompareTo(const ProcedureSpell& other) const {
    const int own = spell ? spell->affection.order : 0;
    const int others = other.spell ? other.spell->affection.order : 0;
    // Orders 3 and 5 give 0 - 1 = -1. Comparing instead of subtracting the orders can't overflow.
    return (own > others) - (own < others);
}

} // namespace Zorvan::Game::Earlier
