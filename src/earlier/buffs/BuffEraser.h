#pragma once

#include <vector>

#include "earlier/buffs/BuffInfo.h"
#include "earlier/spells/Spell.h"
#include "framework/timers/CoroutineTask.h"

namespace Zorvan::Game::Earlier {

/// Ends the buffs of certain templates or categories on its target, or on its own fighter when it has no target.
class BuffEraser : public Spell {
    ZORVAN_CLASS(BuffEraser, Spell)
public:
    using Spell::Affect;
    /// Erases after its delay, in place of an erasure that still waits.
    void Affect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;
    void Erase(Skill* target);
    void Remove(Buff& buff, BuffHandler& buffHandler);

private:
    std::vector<Ptr<Buff>> _buffs;
    std::vector<BuffCategory> _buffCategories;
    RandFloat _delay;                  ///< Seconds.
    bool _immediateEraseChild = false; ///< Takes the buffs that depend on an erased one off the list at once.
    bool _attachOwner = false;         ///< Erases from its own fighter, whatever the target.
    CoroutineTask eraseTask{*this};
};

} // namespace Zorvan::Game::Earlier
