#pragma once

#include "earlier/items/Item.h"

namespace Zorvan::Game::Earlier {

/// An item that repeats the effect of another item. It finds an item from sharedSources that the hero has, and applies
/// that item's functionAffix to one more skill. If the hero has none of these items, a SharedItem has no effect.
class SharedItem : public Item {
    ZORVAN_CLASS(SharedItem, Item)
public:
    void Init() override;
    void Attach() override;
    void Detach() override;
    Sprite* GetIcon() const override;
    DescriptionStream& GetDesciptionStream() override;

private:
    /// A SharedItem uses the functionAffix of another item: the first item in this list that the hero has.
    std::vector<Ptr<ItemSource>> sharedSources;
    Ptr<Item> sharedItem;

    FunctionAffix* GetSharedAffix() const;
};

} // namespace Zorvan::Game::Earlier
