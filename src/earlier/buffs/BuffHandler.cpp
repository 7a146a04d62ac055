/*
 * Keeps the list of buffs on one body. Destroyed buffs leave null entries behind, so the methods
 * that count, search or return buffs go through Purge first, which lets them dereference each
 * entry.
 */
#include "earlier/buffs/BuffHandler.h"

#include "earlier/buffs/Buff.h"
#include "framework/basics/CollectionExtention.h"

namespace Zorvan::Game::Earlier {

BattleCharacter* BuffHandler::GetOwner() const { return skill->GetOwner(); }

std::vector<Ptr<Buff>>& BuffHandler::Purge() const {
    std::erase(_buffs, nullptr);
    return _buffs;
}

void BuffHandler::Add(Buff& buff) { CollectionExtention::AddUnique(Purge(), &buff); }
// Needs no Purge, because a null entry cannot equal the address of a buff.
void BuffHandler::Remove(const Buff& buff) { std::erase(_buffs, &buff); }

int BuffHandler::RemoveAll(const Predicate& predicate) {
    return static_cast<int>(std::erase_if(Purge(), [&](Buff* buff) { return predicate(*buff); }));
}

int BuffHandler::GetCount() const { return static_cast<int>(Purge().size()); }
Buff* BuffHandler::GetBuff(int index) const { return CollectionExtention::Get(Purge(), index); }

std::vector<Buff*> BuffHandler::GetBuffs() const {
    const std::vector<Ptr<Buff>>& buffs = Purge();
    return {buffs.begin(), buffs.end()};
}

std::vector<Buff*> BuffHandler::FindAll(const Predicate& predicate) const {
    std::vector<Buff*> found = GetBuffs();
    std::erase_if(found, [&](Buff* buff) { return !predicate(*buff); });
    return found;
}

Buff* BuffHandler::Find(const ProcedureNode* source) const {
    // Without the test of source, a null template would match a buff whose GetPrefab is null.
    for (Buff* buff : Purge())
        if (source && buff->GetPrefab() == source) return buff;
    return nullptr;
}

} // namespace Zorvan::Game::Earlier
