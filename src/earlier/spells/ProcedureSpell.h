#pragma once

#include <string_view>
#include <vector>

#include "earlier/stats/PropertyNode.h"

namespace Zorvan::Game::Earlier {

/// A spell that an emitter gives to its bullets, areas and buffs. It has its own limit of plays, so that affixes can
/// change the limit for a single emitter. Spell::NewProcedureSpell creates it.
class ProcedureSpell : public Counted {
    ZORVAN_CLASS(ProcedureSpell, Counted)
public:
    Ptr<Spell> spell; ///< Null if the item or monster that owns the spell is gone.
    /// How often one bullet, area or buff may play the spell. 0 means no limit.
    Ref<IntPropertyNode> affectCount = MakeRef<IntPropertyNode>();

    explicit ProcedureSpell(Spell& spell);

    /// Returns the stat that holds the spell's chance of being played, in percent. All ProcedureSpells of the same
    /// spell share it. Returns null if the spell is gone.
    PropertyNode* GetAffectRate() const;
    /// Returns the chance, in percent, that the spell is played. Returns 0 if the spell is gone.
    float GetRate() const;
    /// Nothing calls this.
    void SetRate(float value);
    /// Nothing calls this.
    int GetRepeat() const;
    /// Nothing calls this.
    void SetRepeat(int value);
    int GetCount() const { return affectCount->GetInt(); }
    void SetCount(int value) { affectCount->Set(value); }

    /// Attaches a property to the stat "affectRate" or "affectCount". Other keys are ignored.
    void AddProperty(std::string_view key, Property& property);
    /// Detaches a property from the stat "affectRate" or "affectCount". Other keys are ignored.
    void RemoveProperty(std::string_view key, Property& property);

    /// Returns a negative number if this spell is played before the other, 0 if both have the same order, and else a
    /// positive number.
    int CompareTo(const ProcedureSpell& other) const;

private:
    PropertyNode* FindStat(std::string_view key) const;
};

/// The spells that an emitter gives to its bullets, areas and buffs, sorted by SpellAffection::order. Two emitters may
/// share one list.
struct ProcedureSpells : Counted, std::vector<Ref<ProcedureSpell>> {};

} // namespace Zorvan::Game::Earlier
