#pragma once

#include <string_view>
#include <vector>

#include "earlier/stats/PropertyNode.h"

namespace Zorvan::Game::Earlier {

/// Wraps a spell as an emitter hands it to its procedures, with a limit of plays that affixes can change for that
/// emitter alone. Spell::NewProcedureSpell makes one.
class ProcedureSpell : public Counted {
    ZORVAN_CLASS(ProcedureSpell, Counted)
public:
    Ptr<Spell> spell; ///< Null once the spell's item or monster is gone.
    Ref<IntPropertyNode> affectCount = MakeRef<IntPropertyNode>();

    explicit ProcedureSpell(Spell& spell);

    /// Returns the spell's present chance, which all its wrappers share, or null when the spell is gone.
    PropertyNode* GetAffectRate() const;
    /// Returns the chance in percent.
    float GetRate() const;
    void SetRate(float value);
    int GetRepeat() const;
    void SetRepeat(int value);
    int GetCount() const { return affectCount->GetInt(); }
    void SetCount(int value) { affectCount->Set(value); }

    /// These know the keys "affectRate" and "affectCount", and ignore all others.
    void AddProperty(std::string_view key, Property& property);
    void RemoveProperty(std::string_view key, Property& property);

    /// Returns a negative number when this spell comes before the other, and 0 when their order is the same.
    int CompareTo(const ProcedureSpell& other) const;

private:
    PropertyNode* FindStat(std::string_view key) const;
};

/// Lists the spells that an emitter hands to its procedures, sorted by their order. Two emitters may share one list.
struct ProcedureSpells : Counted, std::vector<Ref<ProcedureSpell>> {};

} // namespace Zorvan::Game::Earlier
