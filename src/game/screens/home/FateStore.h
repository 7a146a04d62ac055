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

/// One kind of goods that the store sells for fate. Subclasses say what the player gets.
class FateCargo : public Asset {
    ZORVAN_CLASS(FateCargo, Asset)
public:
    /// Describes to the screens what was handed over.
    using Results = std::vector<Ref<FCultivateDescribeContext>>;

    /// Describes one kind of item in a package.
    struct Content {
        std::string title;
        Sprite* icon;
        int count;
    };

    virtual const Runtime::CultureText& GetTitle() const { return _title; }
    virtual Sprite* GetIcon() const { return _icon; }
    /// Returns the price of one unit.
    int GetFateCost() const { return _fateCost; }
    /// Returns how many items one unit is.
    virtual int GetBatch() const { return 1; }
    virtual bool IsToken() const { return false; }
    /// Returns what a package holds, and nothing for other goods.
    virtual std::vector<Content> GetContents() const { return {}; }

    /// Puts the given number of units into the player's bags. The caller takes the price and saves.
    virtual Results Generate(int count) const { return {}; }

private:
    Runtime::CultureText _title;
    Ptr<Sprite> _icon;
    int _fateCost = 0;
};

/// The player chooses an amount of these goods.
class FateItemCargo : public FateCargo {
    ZORVAN_CLASS(FateItemCargo, FateCargo)
public:
    virtual const Runtime::CultureText& GetDescription() const { return Runtime::CultureText::emptyText; }
};

/// Sells fate tokens, one for each unit.
class FateTokenCargo : public FateItemCargo {
    ZORVAN_CLASS(FateTokenCargo, FateItemCargo)
public:
    const Runtime::CultureText& GetDescription() const override { return _description; }
    bool IsToken() const override { return true; }
    Results Generate(int count) const override;

private:
    Runtime::CultureText _description;
    Ptr<CultivateItemChunk> _source; ///< The craft as which the player keeps tokens.
};

/// Sells batches of one class of item, which also gives title, icon and description.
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

/// Sells a fixed bundle of items.
class FatePackageCargo : public FateCargo {
    ZORVAN_CLASS(FatePackageCargo, FateCargo)
public:
    /// Names one class of item and how many of it the package holds.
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

/// Lists all goods of the store. The store's window shows the packages and then the items, but no tokens.
class FateStore : public Asset {
    ZORVAN_CLASS(FateStore, Asset)
public:
    std::vector<Ptr<FateCargo>> _tokenCargos, _packageCargos, _itemCargos;
};

} // namespace Zorvan::Game
