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

    Ptr<Skill> skill; ///< The body.

    void Init(Skill& newSkill) { skill = &newSkill; }
    BattleCharacter* GetOwner() const;

    /// Does nothing when the buff is listed already.
    void Add(Buff& buff);
    void Remove(const Buff& buff);
    /// Returns how many it has taken off the list.
    int RemoveAll(const Predicate& predicate);

    // These leave out buffs that were destroyed.

    int GetCount() const;
    /// Returns null when there are not that many.
    Buff* GetBuff(int index) const;
    /// Returns a copy of the list, so that buffs may come and go while the caller walks it.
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
