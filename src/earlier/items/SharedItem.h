#pragma once

#include "earlier/items/Item.h"

namespace Zorvan::Game::Earlier {

/// An item that repeats the effect of another item. It applies the functionAffix of the other item to one more skill.
/// The other item is the first one in sharedSources that the hero has. If the hero has none of them, a SharedItem has
/// no effect.
class SharedItem : public Item {
    ZORVAN_CLASS(SharedItem, Item)
public:
    void Init() override;
    void Attach() override;
    void Detach() override;
    Sprite* GetIcon() const override;
    DescriptionStream& GetDesciptionStream() override;

private:
    /// The items whose effect this item can repeat. The first item in the list that the hero has is used.
    std::vector<Ptr<ItemSource>> sharedSources;
    Ptr<Item> sharedItem;

    FunctionAffix* GetSharedAffix() const;
};

} // namespace Zorvan::Game::Earlier
