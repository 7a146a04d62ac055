#pragma once

#include "earlier/items/Item.h"

namespace Zorvan::Game::Earlier {

/// An item that the hero can take several times. The hero keeps a single item, whose quality rises by one each time.
class Supply : public Item {
    ZORVAN_CLASS(Supply, Item)
public:
    /// The first call creates the supply. Later calls return that supply, and create a preview of its next level.
    Item* Spawn(Node* parent) override;
    void Mount() override;
    void Unload() override {}
    void Dead() override {}
    /// Raises the quality by `value` steps, up to the maximum. A supply with a spell keeps its quality, and resets the
    /// spell.
    void LevelUp(int value);

    // If the supply has no title or icon, it shows those of the item to which it is attached.

    const CultureText& GetTitle() const override;
    Sprite* GetIcon() const override;
    bool IsGenerateDone() const override { return !_infinity && Item::IsGenerateDone(); }
    DescriptionStream& GetDesciptionStream() override;

private:
    bool _infinity = false;    ///< If true, chests offer this supply even if its quality can't rise any further.
    Ptr<Supply> mountedSupply; ///< Only set in a template: the supply that Spawn has created from the template.
    Ptr<Supply> nextLevelDisplaySupply;

    const Item* GetTargetItem() const;
};

} // namespace Zorvan::Game::Earlier
