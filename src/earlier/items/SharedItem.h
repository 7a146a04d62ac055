#pragma once

#include "earlier/items/Item.h"

namespace Zorvan::Game::Earlier {

/// An item that lends the function affix of one of the hero's other items to the skill that it attaches to. It does
/// nothing when the hero has none of those.
class SharedItem : public Item {
    ZORVAN_CLASS(SharedItem, Item)
public:
    void Init() override;
    void Attach() override;
    void Detach() override;
    Sprite* GetIcon() const override;
    DescriptionStream& GetDesciptionStream() override;

private:
    std::vector<Ptr<ItemSource>> sharedSources; ///< The first of these that the hero has is shared.
    Ptr<Item> sharedItem;

    FunctionAffix* GetSharedAffix() const;
};

} // namespace Zorvan::Game::Earlier
