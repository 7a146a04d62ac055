#pragma once

#include "earlier/items/Item.h"

namespace Zorvan::Game::Earlier {

/// An item that stays once it has been taken, and grows by one quality each time that it is taken again.
class Supply : public Item {
    ZORVAN_CLASS(Supply, Item)
public:
    /// The first call makes a copy. Later ones return that same supply, with a preview of its next level.
    Item* Spawn(Node* parent) override;
    void Mount() override;
    void Unload() override {}
    void Dead() override {}
    /// Changes its quality by so many steps.
    void LevelUp(int value);

    // Without a title or an icon of its own it shows that of the item that it attaches to.

    const CultureText& GetTitle() const override;
    Sprite* GetIcon() const override;
    bool IsGenerateDone() const override { return !_infinity && Item::IsGenerateDone(); }
    DescriptionStream& GetDesciptionStream() override;

private:
    bool _infinity = false;    ///< Chests never stop offering it.
    Ptr<Supply> mountedSupply; ///< In a template: the one supply that has been made of it.
    Ptr<Supply> nextLevelDisplaySupply;

    const Item* GetTargetItem() const;
};

} // namespace Zorvan::Game::Earlier
