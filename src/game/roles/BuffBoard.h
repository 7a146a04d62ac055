#pragma once

#include <vector>

#include "game/roles/RoleBehavior.h"

namespace Zorvan::Game {

class BuffAmmoChunk;

/// The buffs and debuffs that lie on a role, each in the order in which they came.
class RoleBuffBoardLeaf : public RoleBehaviorLeaf {
    ZORVAN_CLASS(RoleBuffBoardLeaf, RoleBehaviorLeaf)
public:
    using List = std::vector<Ptr<BuffAmmoChunk>>;

    /// Ruins all of them.
    void Clear(FProbe* probe = nullptr) override;

    void AddBuff(BuffAmmoChunk* buff);
    void RemoveBuff(BuffAmmoChunk* buff);
    /// The first that was made from this template.
    BuffAmmoChunk* FindBuff(const BuffAmmoChunk* buffClass) const;
    void StopBuffs(FProbe* probe);

    const List& GetDebuffs() const { return debuffList; }

private:
    List buffList, debuffList;
    /// Kept, so that a death allocates nothing.
    List stoppingList;

    List& GetListOf(const BuffAmmoChunk& buff);
};

} // namespace Zorvan::Game
