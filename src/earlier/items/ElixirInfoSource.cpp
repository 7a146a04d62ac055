/*
 * Picks a random side effect for an elixir, after leaving out the debuffs whose source already has
 * a buff on the elixir's proxy.
 */
#include "earlier/items/ElixirInfoSource.h"

#include "earlier/bodies/ProxySkill.h"
#include "earlier/buffs/Buff.h"
#include "earlier/buffs/BuffEmitter.h"
#include "earlier/buffs/BuffHandler.h"
#include "earlier/items/ItemSource.h"
#include "earlier/skills/Elixir.h"
#include "engine/core/Describe.h"
#include "framework/basics/CollectionExtention.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(ElixirInfoSource, maxCount, _debuffList, _harmList);

Item* ElixirInfoSource::GenerateDebuff(Elixir& elixir) {
    // This is a copy, because the erasing below must not shorten the configured list for later
    // elixirs.
    std::vector<Ptr<ItemSource>> candidates = _debuffList;
    if (const ProxySkill* body = elixir.GetProxy(); body && body->buffHandler) {
        for (const Buff* buff : body->buffHandler->GetBuffs())
            if (const BuffEmitter* emitter = buff->GetCreater(); emitter && emitter->skill)
                std::erase(candidates, emitter->skill->GetSource());
    }
    // The harms are added after the filter, so an active buff never rules them out.
    candidates.insert(candidates.end(), _harmList.begin(), _harmList.end());
    // The lambda below dereferences each candidate, so empty entries have to go first.
    std::erase(candidates, nullptr);
    ItemSource* picked =
        CollectionExtention::RandomElement(candidates, [](const ItemSource* source) { return source->GetPrior(); });
    return picked ? picked->Spawn(elixir.GetOwner(), &elixir.GetNode()) : nullptr;
}

} // namespace Zorvan::Game::Earlier
