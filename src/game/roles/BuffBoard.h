#pragma once

#include <vector>

#include "game/roles/RoleBehavior.h"

namespace Zorvan::Game {

class BuffAmmoChunk;

/// Holds the buffs and debuffs of a role, each in the order in which the role got them.
class RoleBuffBoardLeaf : public RoleBehaviorLeaf {
    ZORVAN_CLASS(RoleBuffBoardLeaf, RoleBehaviorLeaf)
public:
    using List = std::vector<Ptr<BuffAmmoChunk>>;

    /// Removes all buffs and debuffs at once, without playing their end.
    void Clear(FProbe* probe = nullptr) override;

    void AddBuff(BuffAmmoChunk* buff);
    void RemoveBuff(BuffAmmoChunk* buff);
    /// Returns the first buff of the given class, or null.
    BuffAmmoChunk* FindBuff(const BuffAmmoChunk* buffClass) const;
    /// Stops all buffs and debuffs. Each of them plays the effects of its end.
    void StopBuffs(FProbe* probe);

    const List& GetDebuffs() const { return debuffList; }

private:
    List buffList, debuffList;
    /// The buffs that StopBuffs is stopping. This is a member only to reuse its memory.
    List stoppingList;

    List& GetListOf(const BuffAmmoChunk& buff);
};

} // namespace Zorvan::Game
