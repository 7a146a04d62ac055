#pragma once

#include <functional>
#include <vector>

#include "earlier/Forward.h"
#include "engine/core/Object.h"

namespace Zorvan::Game::Earlier {

/// The buffs on a fighter's body, the oldest first.
class BuffHandler : public Counted {
    ZORVAN_CLASS(BuffHandler, Counted)
public:
    using Predicate = std::function<bool(Buff&)>;

    Ptr<Skill> skill; ///< The body of the fighter that has the buffs.

    void Init(Skill& newSkill) { skill = &newSkill; }
    /// Returns the fighter that has the buffs. Nothing calls this function.
    BattleCharacter* GetOwner() const;

    /// Adds a buff. Does nothing if the list already contains it.
    void Add(Buff& buff);
    void Remove(const Buff& buff);
    /// Removes all buffs for which the predicate returns true, and returns their number. The removed buffs do not end.
    int RemoveAll(const Predicate& predicate);

    // The functions below ignore buffs that have been destroyed.

    int GetCount() const;
    /// Returns the buff at the index, or null if the index is out of range. Nothing calls this function.
    Buff* GetBuff(int index) const;
    /// Returns a copy of the list, so that buffs can be added and removed while the caller loops over it.
    std::vector<Buff*> GetBuffs() const;
    std::vector<Buff*> FindAll(const Predicate& predicate) const;
    /// Returns the first buff that was copied from the given template, or null.
    Buff* Find(const ProcedureNode* source) const;

private:
    mutable std::vector<Ptr<Buff>> _buffs;

    /// Drops the buffs that were destroyed, and returns the list.
    std::vector<Ptr<Buff>>& Purge() const;
};

} // namespace Zorvan::Game::Earlier
