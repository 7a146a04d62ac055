#pragma once

#include <functional>
#include <vector>

#include "earlier/Forward.h"
#include "engine/core/Object.h"

namespace Zorvan::Game::Earlier {

/// A spell that a bullet, area or buff plays. The handle counts how often the spell has been played. The same handle
/// can be in several lists.
class ProcedureSpellHandle : public Counted {
    ZORVAN_CLASS(ProcedureSpellHandle, Counted)
public:
    Ref<ProcedureSpell> procedure;
    int affectCount = 0; ///< How often the spell has been played.
    /// Counts the events at which the spell could have been played, such as hits. If SpellAffection::repeat is 3, the
    /// spell is played at every third event.
    int repeatCount = 0;
    bool isPlaying = false; ///< True while the spell is being played. ChainGuard uses it to prevent endless recursion.

    explicit ProcedureSpellHandle(ProcedureSpell& procedureSpell);
    ~ProcedureSpellHandle() override;

    /// Returns the spell, or null if it no longer exists.
    Spell* GetSpell() const;
};

using ProcedureSpellHandles = std::vector<Ref<ProcedureSpellHandle>>;
using ProcedureSpellPredicate = std::function<bool(const ProcedureSpellHandle&)>;

/// Returns the first handle for which the predicate returns true, or null.
ProcedureSpellHandle* FindHandle(const ProcedureSpellHandles& handles, const ProcedureSpellPredicate& predicate);

/// The spells that are played at one act event of an animation clip.
struct AnimationProcedureSpellGroup {
    ProcedureSpellHandles spells;
};

/// The spells that a bullet, area or buff plays, sorted by the moment at which they are played.
struct ProcedureSpellList {
    ProcedureSpellHandles emitSpells, directSpells, criticalSpells, hitSpells, tickSpells, fadeSpells, penerateSpells;
    std::vector<AnimationProcedureSpellGroup> actSpells;
    /// The emitter that created the bullet, area or buff. If the list that Combine copies contains this emitter as a
    /// spell, Combine leaves it out.
    Ptr<Spell> creater;

    /// Nothing calls it.
    bool HasSpell() const;
    /// Adds the handle to the group actSpells[id]. If `id` isn't a valid index, adds a new group with the handle at the
    /// end of actSpells.
    void AddActSpell(int id, ProcedureSpellHandle& handle);
    /// Returns the first handle in any list for which the predicate returns true, or null.
    ProcedureSpellHandle* Find(const ProcedureSpellPredicate& predicate) const;
    /// Adds copies of the other list's handles to this list, except for spells that may not be inherited. Used when one
    /// bullet continues another.
    void Combine(const ProcedureSpellList& other);
    /// Copies handles from one list to another, except those of spells that may not be inherited.
    void AddRange(const ProcedureSpellHandles& from, ProcedureSpellHandles& to) const;
    /// Resets all spells in the lists. The counters in the handles keep their values.
    void Reset() const;
    /// Clears all lists except actSpells.
    void Clear();
};

} // namespace Zorvan::Game::Earlier
