#pragma once

#include <vector>

#include "game/dungeon/chests/ChestConsumeData.h"
#include "game/items/cards/CommonConsume.h"
#include "tree/stat/Expression.h"

namespace Zorvan::Game {

class CardChestLeaf;

/// A service that loot arenas sell. Each time that it can be bought is a job with a price of its own; the first job is
/// the one on sale.
class ChestConsumeLeaf : public CommonConsumeLeaf {
    ZORVAN_CLASS(ChestConsumeLeaf, CommonConsumeLeaf)
public:
    struct FJob {
        float price = 0;
    };

    /// Adds the jobs of the define.
    void Init(FProbe* probe = nullptr) override;
    void Clear(FProbe* probe = nullptr) override;
    bool CanPick(FProbe* probe) override;
    void CostCurrency(FProbe* probe) override;
    void Picked(FProbe* probe) override;
    virtual void ExecutePicked(FProbe* probe) {}

    /// Before all others.
    void InsertJob(float price, int count);
    /// Nothing when there are fewer.
    void DiscardJob(int count);
    bool HasJob() const { return defineData.IsInfinity() || !jobStack.empty(); }
    int GetJobCount() const { return static_cast<int>(jobStack.size()); }
    int GetStonePrice() const;
    /// 1 takes away the whole price.
    AccumulateExpressLeaf* GetStonePriceReduce() const { return stonePriceReduceAttributeLeaf; }
    void SetDefine(const FChestConsumeData& value) { defineData = value; }

private:
    FChestConsumeData defineData;
    AccumulateExpressLeaf* stonePriceReduceAttributeLeaf = New<AccumulateExpressLeaf>(0.0f);
    std::vector<FJob> jobStack;
};

/// Draws the chests of the round anew.
class ChestRegenConsumeLeaf : public ChestConsumeLeaf {
    ZORVAN_CLASS(ChestRegenConsumeLeaf, ChestConsumeLeaf)
public:
    void ExecutePicked(FProbe* probe) override;
};

/// Draws the cards of the open chest anew.
class ChestRerollConsumeLeaf : public ChestConsumeLeaf {
    ZORVAN_CLASS(ChestRerollConsumeLeaf, ChestConsumeLeaf)
public:
    void ExecutePicked(FProbe* probe) override;
    CardChestLeaf* chestPointer = nullptr;
};

} // namespace Zorvan::Game
