/*
 * Manages the slots of one card offer, where a null slot is empty and the isNew flag of a slot
 * decides whether Clear destroys its card.
 */
#include "game/dungeon/cards/GeneratedCard.h"

#include <algorithm>

#include "game/items/ItemChunk.h"

namespace Zorvan::Game {

FGeneratedCardContent* FGeneratedCardGroup::Get(int index) const {
    return index >= 0 && index < SlotCount ? generatedList[static_cast<std::size_t>(index)].Get() : nullptr;
}

void FGeneratedCardGroup::Set(FGeneratedCardContent* content) {
    // An index outside 0 to 2 makes at() throw, so content from a save, with index -1, needs a
    // real slot first.
    generatedList.at(static_cast<std::size_t>(content->index)) = content;
}

void FGeneratedCardGroup::Remove(int index) {
    if (Get(index)) generatedList[static_cast<std::size_t>(index)] = nullptr;
}

void FGeneratedCardGroup::Clear(FProbe* probe) {
    for (Ref<FGeneratedCardContent>& content : generatedList) {
        if (content && content->isNew && content->cardItem) content->cardItem->Ruin(probe);
        content = nullptr;
    }
}

std::vector<Ptr<CommonItemChunk>> FGeneratedCardGroup::GetCardItems() const {
    std::vector<Ptr<CommonItemChunk>> items;
    // Empty slots give null entries, so position 2 in the result is still slot 2.
    for (const FGeneratedCardContent* content : generatedList)
        items.emplace_back(content ? content->cardItem.Get() : nullptr);
    return items;
}

bool FGeneratedCardGroup::IsEmpty() const {
    return std::ranges::all_of(generatedList, [](const auto& content) { return !content; });
}

bool FGeneratedCardGroup::IsSoldOut() const {
    // Empty slots count as sold, so an empty offer is sold out too.
    return std::ranges::all_of(generatedList, [](const auto& content) { return !content || content->isSold; });
}

} // namespace Zorvan::Game
