/*
 * Maintains the ordered list of affixes on a skill. An entry whose affix is gone compares equal to
 * null; Add drops such entries from the list, and GetAffixes filters them out of the copy it
 * returns.
 */
#include "earlier/affixes/Affix.h"

#include <algorithm>

#include "earlier/items/Item.h"
#include "framework/basics/CollectionExtention.h"

namespace Zorvan::Game::Earlier {

ItemQuality Affix::GetMaxQuality() const {
    const Item* item = GetItem();
    return item ? item->currentQuality : ItemQuality::Normal;
}

BattleCharacter* AffixHandler::GetOwner() const { return skill ? skill->GetOwner() : nullptr; }

void AffixHandler::Add(Affix& affix) {
    std::erase(_affixes, nullptr);
    CollectionExtention::AddUnique(_affixes, Ptr<Affix>(&affix));
}

void AffixHandler::Insert(int index, Affix& affix) {
    // Clamping turns any index into a valid position: with three entries, -1 inserts at the front
    // and 7 at the end. Unlike Add, this accepts duplicates.
    _affixes.emplace(_affixes.begin() + std::clamp<std::ptrdiff_t>(index, 0, std::ssize(_affixes)), &affix);
}

void AffixHandler::Remove(const Affix& affix) {
    if (const auto found = std::ranges::find(_affixes, &affix, &Ptr<Affix>::Get); found != _affixes.end())
        _affixes.erase(found);
}

Affix* AffixHandler::GetItem(const ItemSource* source) const {
    for (Affix* affix : GetAffixes())
        if (const Item* item = affix->GetItem(); item && item->GetSource() == source) return affix;
    return nullptr;
}

std::vector<Affix*> AffixHandler::GetAffixes() const {
    std::vector<Affix*> affixes(_affixes.begin(), _affixes.end());
    std::erase(affixes, nullptr);
    return affixes;
}

} // namespace Zorvan::Game::Earlier
