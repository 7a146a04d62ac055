/*
 * Keeps a role's buffs in two lists, chosen by whether the common buff has a debuff leaf. There
 * are two ways to end them: Clear ruins them directly, while StopBuffs asks each one to stop. Both
 * loops are built so that the lists may change while a buff ends.
 */
#include "game/roles/BuffBoard.h"

#include "game/ammo/BuffAmmo.h"
#include "game/ammo/CommonBuff.h"
#include "tree/base/Lists.h"

namespace Zorvan::Game {

void RoleBuffBoardLeaf::Clear(FProbe* probe) {
    for (List* list : {&buffList, &debuffList}) {
        while (!list->empty()) {
            BuffAmmoChunk* buff = list->front();
            // Erasing before Ruin makes each pass shorten the list, even for a null entry, and no
            // iterator is in use while Ruin runs.
            list->erase(list->begin());
            if (buff) buff->Ruin(probe);
        }
    }
    RoleBehaviorLeaf::Clear(probe);
}

void RoleBuffBoardLeaf::AddBuff(BuffAmmoChunk* buff) { GetListOf(*buff).push_back(buff); }
void RoleBuffBoardLeaf::RemoveBuff(BuffAmmoChunk* buff) { RemoveFirst(GetListOf(*buff), buff); }

BuffAmmoChunk* RoleBuffBoardLeaf::FindBuff(const BuffAmmoChunk* buffClass) const {
    if (!buffClass) return nullptr;
    // A class without a source is searched among the buffs, not the debuffs.
    for (BuffAmmoChunk* buff : buffClass->GetSource() && buffClass->GetSource()->IsDebuff() ? debuffList : buffList)
        if (buff && buff->GetObjectClass() == buffClass) return buff;
    return nullptr;
}

void RoleBuffBoardLeaf::StopBuffs(FProbe* probe) {
    // Iterates over a copy, because stopping a buff removes it from its list, and can also remove other buffs.
    stoppingList = buffList;
    stoppingList.insert(stoppingList.end(), debuffList.begin(), debuffList.end());
    // Stopping one buff can end another that comes later in the copy, so each is tested just
    // before its turn.
    for (std::size_t i = 0; i < stoppingList.size(); ++i)
        if (BuffAmmoChunk* buff = stoppingList[i]; IsLive(buff)) buff->GetBuffObject()->Stop(probe);
    stoppingList.clear();
}

RoleBuffBoardLeaf::List& RoleBuffBoardLeaf::GetListOf(const BuffAmmoChunk& buff) {
    return buff.GetCommonBuff()->GetDebuffLeaf() ? debuffList : buffList;
}

} // namespace Zorvan::Game
