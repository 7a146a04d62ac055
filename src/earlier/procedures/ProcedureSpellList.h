#pragma once

#include <functional>
#include <vector>

#include "earlier/Forward.h"
#include "engine/core/Object.h"

namespace Zorvan::Game::Earlier {

/// A spell that one procedure plays, with the counters of that procedure. It may stand in several of its lists.
class ProcedureSpellHandle : public Counted {
    ZORVAN_CLASS(ProcedureSpellHandle, Counted)
public:
    Ref<ProcedureSpell> procedure;
    int affectCount = 0;    ///< How often it has played.
    int repeatCount = 0;    ///< How often it was set off since it last played.
    bool isPlaying = false; ///< See ChainGuard.

    explicit ProcedureSpellHandle(ProcedureSpell& procedureSpell);
    ~ProcedureSpellHandle() override;

    /// Returns null once the spell is gone.
    Spell* GetSpell() const;
};

using ProcedureSpellHandles = std::vector<Ref<ProcedureSpellHandle>>;
using ProcedureSpellPredicate = std::function<bool(const ProcedureSpellHandle&)>;

/// Returns the first handle of a list for which the predicate holds, or null.
ProcedureSpellHandle* FindHandle(const ProcedureSpellHandles& handles, const ProcedureSpellPredicate& predicate);

/// The spells that one act of a procedure's clip plays.
struct AnimationProcedureSpellGroup {
    ProcedureSpellHandles spells;
};

/// The spells of a procedure, by the moment at which they play.
struct ProcedureSpellList {
    ProcedureSpellHandles emitSpells, directSpells, criticalSpells, hitSpells, tickSpells, fadeSpells, penerateSpells;
    std::vector<AnimationProcedureSpellGroup> actSpells;
    Ptr<Spell> creater; ///< The spell that has emitted the procedure.

    bool HasSpell() const;
    /// Adds to the group of that number, or else as a new last group, whatever the number.
    void AddActSpell(int id, ProcedureSpellHandle& handle);
    ProcedureSpellHandle* Find(const ProcedureSpellPredicate& predicate) const;
    /// Takes over the inheritable spells of the procedure that this one continues.
    void Combine(const ProcedureSpellList& other);
    void AddRange(const ProcedureSpellHandles& from, ProcedureSpellHandles& to) const;
    /// Resets the spells; the counters stay.
    void Reset() const;
    /// Empties all lists but those of the acts.
    void Clear();
};

} // namespace Zorvan::Game::Earlier
