#pragma once

#include <vector>

#include "earlier/buffs/BuffInfo.h"
#include "earlier/spells/Spell.h"
#include "framework/timers/CoroutineTask.h"

namespace Zorvan::Game::Earlier {

/// A spell that ends the buffs of certain templates or categories on its target, or on its owner if there is no target.
class BuffEraser : public Spell {
    ZORVAN_CLASS(BuffEraser, Spell)
public:
    using Spell::Affect;
    /// Removes the buffs after _delay seconds. Cancels an earlier call whose delay is not over yet.
    void Affect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;
    void Erase(Skill* target);
    void Remove(Buff& buff, BuffHandler& buffHandler);

private:
    std::vector<Ptr<Buff>> _buffs;
    std::vector<BuffCategory> _buffCategories;
    RandFloat _delay; ///< Seconds before the buffs are removed.
    /// If true, removing a buff also removes all buffs that depend on it (see Buff::parentBuff) from the fighter's
    /// BuffHandler at once.
    bool _immediateEraseChild = false;
    bool _attachOwner = false; ///< If true, the buffs of the owner are removed, whatever the target is.
    CoroutineTask eraseTask{*this};
};

} // namespace Zorvan::Game::Earlier
