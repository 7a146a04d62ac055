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

/// Something that the store sells for fate.
class FateCargo : public Asset {
    ZORVAN_CLASS(FateCargo, Asset)
public:
    /// What was handed over, as the screens show it.
    using Results = std::vector<Ref<FCultivateDescribeContext>>;

    /// One row in the list of what a package holds.
    struct Content {
        std::string title;
        Sprite* icon;
        int count;
    };

    virtual const Runtime::CultureText& GetTitle() const { return _title; }
    virtual Sprite* GetIcon() const { return _icon; }
    /// The price of one unit.
    int GetFateCost() const { return _fateCost; }
    /// Returns how many items one unit is.
    virtual int GetBatch() const { return 1; }
    virtual bool IsToken() const { return false; }
    /// Returns what a package holds, and nothing for other goods.
    virtual std::vector<Content> GetContents() const { return {}; }

    /// Puts so many units into the player's bags. Paying and saving are the caller's.
    virtual Results Generate(int count) const { return {}; }

private:
    Runtime::CultureText _title;
    Ptr<Sprite> _icon;
    int _fateCost = 0;
};

/// Goods of which the player chooses an amount.
class FateItemCargo : public FateCargo {
    ZORVAN_CLASS(FateItemCargo, FateCargo)
public:
    virtual const Runtime::CultureText& GetDescription() const { return Runtime::CultureText::emptyText; }
};

/// Fate tokens, one for each unit.
class FateTokenCargo : public FateItemCargo {
    ZORVAN_CLASS(FateTokenCargo, FateItemCargo)
public:
    const Runtime::CultureText& GetDescription() const override { return _description; }
    bool IsToken() const override { return true; }
    Results Generate(int count) const override;

private:
    Runtime::CultureText _description;
    /// The craft as which tokens are kept.
    Ptr<CultivateItemChunk> _source;
};

/// Batches of one class of item, which also gives title, icon and description.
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

/// A fixed bundle of items.
class FatePackageCargo : public FateCargo {
    ZORVAN_CLASS(FatePackageCargo, FateCargo)
public:
    /// So many of one class of item.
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

/// All goods of the store. Its window lists the packages and then the items; tokens are not on the shelves.
class FateStore : public Asset {
    ZORVAN_CLASS(FateStore, Asset)
public:
    std::vector<Ptr<FateCargo>> _tokenCargos, _packageCargos, _itemCargos;
};

} // namespace Zorvan::Game
