/*
 * Applies an elixir's side effect through a generated item: PreInit creates it, and Attach and
 * Detach switch its spell on and off for the same parent. PreInit must come first, because without
 * debuffItem both do nothing.
 */
#include "earlier/skills/Elixir.h"

#include <algorithm>

#include "earlier/groups/SkillGroup.h"
#include "earlier/items/ElixirInfoSource.h"
#include "earlier/items/Item.h"
#include "earlier/items/ItemSource.h"
#include "earlier/spells/Spell.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_REGISTER(Elixir);

namespace {

ElixirInfoSource* GetElixirInfo(const Item* item) {
    ItemSource* source = item ? item->GetSource() : nullptr;
    return source ? source->GetElixirInfoSource() : nullptr;
}

} // namespace

void Elixir::PreInit(Skill& newSkill) {
    SkillComponent::PreInit(newSkill);
    if (ElixirInfoSource* info = GetElixirInfo(GetItem())) debuffItem = info->GenerateDebuff(*this);
}

void Elixir::Attach(Skill* parent) {
    if (debuffItem && debuffItem->spell) debuffItem->spell->Affect(parent);
}

void Elixir::Detach(Skill* parent) {
    if (debuffItem && debuffItem->spell) debuffItem->spell->Defect(parent);
}

bool Elixir::IsGenerateDone() const {
    const Item* item = GetItem();
    const ElixirInfoSource* info = GetElixirInfo(item);
    // An item without elixir data counts as used up.
    if (!info) return true;
    const auto isSameElixir = [&](const Skill* other) { return other && other->GetSource() == item->GetSource(); };
    // Counts the group's skills that share this item's source. With a maxCount of 3, the third one
    // makes this true. Without a group, the count is 0.
    return (item->group ? std::ranges::count_if(item->group->subSkills, isSameElixir) : 0) >= info->maxCount;
}

} // namespace Zorvan::Game::Earlier
