#pragma once

#include <vector>

#include "engine/content/Assets.h"
#include "framework/texts/CultureText.h"
#include "game/items/descriptions/DescribeContext.h"

namespace Zorvan {
class Sprite;
} // namespace Zorvan

namespace Zorvan::Game {

class CultivateItemChunk;

/// An article of the store, which the player buys with the currency "fate". Subclasses define what the player gets.
class FateCargo : public Asset {
    ZORVAN_CLASS(FateCargo, Asset)
public:
    /// The descriptions of the items that the player has got.
    using Results = std::vector<Ref<FCultivateDescribeContext>>;

    /// One kind of item in a package.
    struct Content {
        std::string title;
        Sprite* icon;
        int count;
    };

    virtual const Runtime::CultureText& GetTitle() const { return _title; }
    virtual Sprite* GetIcon() const { return _icon; }
    /// Returns the price of one unit.
    int GetFateCost() const { return _fateCost; }
    /// The store sells items in batches. Returns the number of items in a batch.
    virtual int GetBatch() const { return 1; }
    virtual bool IsToken() const { return false; }
    /// Returns the contents of a package. Returns an empty vector for other articles.
    virtual std::vector<Content> GetContents() const { return {}; }

    /// Adds the given number of units to the player's bags. The caller must take the price and save the bags.
    virtual Results Generate(int count) const { return {}; }

private:
    Runtime::CultureText _title;
    Ptr<Sprite> _icon;
    int _fateCost = 0;
};

/// Base class for articles of which the player can choose an amount.
class FateItemCargo : public FateCargo {
    ZORVAN_CLASS(FateItemCargo, FateCargo)
public:
    virtual const Runtime::CultureText& GetDescription() const { return Runtime::CultureText::emptyText; }
};

/// Sells single fate tokens, not batches.
class FateTokenCargo : public FateItemCargo {
    ZORVAN_CLASS(FateTokenCargo, FateItemCargo)
public:
    const Runtime::CultureText& GetDescription() const override { return _description; }
    bool IsToken() const override { return true; }
    Results Generate(int count) const override;

private:
    Runtime::CultureText _description;
    Ptr<CultivateItemChunk> _source; ///< The material that represents tokens in the player's bag.
};

/// Sells batches of one kind of item. The title, the icon and the description are taken from this item.
class FateItemSourceCargo : public FateItemCargo {
    ZORVAN_CLASS(FateItemSourceCargo, FateItemCargo)
public:
    const Runtime::CultureText& GetTitle() const override;
    Sprite* GetIcon() const override;
    const Runtime::CultureText& GetDescription() const override;
    Results Generate(int count) const override;

    CultivateItemChunk* GetSource() const { return _source; }
    int GetBatch() const override { return _batch; }

private:
    Ptr<CultivateItemChunk> _source;
    int _batch = 1;
};

/// Sells a package that contains several kinds of items.
class FatePackageCargo : public FateCargo {
    ZORVAN_CLASS(FatePackageCargo, FateCargo)
public:
    /// A kind of item in the package, and how many of it the package contains.
    struct Item {
        Ptr<CultivateItemChunk> source;
        int count = 1;

        const Runtime::CultureText& GetTitle() const;
        Sprite* GetIcon() const;
        static void Describe(RecordBuilder<Item>& record);
    };

    const std::vector<Item>& GetItems() const { return _items; }
    std::vector<Content> GetContents() const override;
    Results Generate(int count) const override;

private:
    std::vector<Item> _items;
};

/// The list of all articles of the store. The store's window shows first the packages and then the items, but no
/// tokens.
class FateStore : public Asset {
    ZORVAN_CLASS(FateStore, Asset)
public:
    std::vector<Ptr<FateCargo>> _tokenCargos, _packageCargos, _itemCargos;
};

} // namespace Zorvan::Game
