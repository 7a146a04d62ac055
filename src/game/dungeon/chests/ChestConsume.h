#pragma once

#include <vector>

#include "game/dungeon/chests/ChestConsumeData.h"
#include "game/items/cards/CommonConsume.h"
#include "tree/stat/Expression.h"

namespace Zorvan::Game {

class CardChestLeaf;

/// A service that loot arenas sell, such as another offer of cards. Each time that the player can buy it is a job with
/// its own price. The first job is the one on sale.
class ChestConsumeLeaf : public CommonConsumeLeaf {
    ZORVAN_CLASS(ChestConsumeLeaf, CommonConsumeLeaf)
public:
    struct FJob {
        float price = 0;
    };

    FChestConsumeData defineData;

    /// Adds the jobs that the define grants.
    void Init(FProbe* probe = nullptr) override;
    void Clear(FProbe* probe = nullptr) override;
    bool CanPick(FProbe* probe) override;
    void CostCurrency(FProbe* probe) override;
    void Picked(FProbe* probe) override;
    virtual void ExecutePicked(FProbe* probe) {}

    /// Adds jobs with the given price. They are sold before all others.
    void InsertJob(float price, int count);
    /// Removes the first jobs. Does nothing if there are not as many.
    void DiscardJob(int count);
    bool HasJob() const { return defineData.IsInfinity() || !jobStack.empty(); }
    int GetJobCount() const { return static_cast<int>(jobStack.size()); }
    int GetStonePrice() const;
    /// Returns the discount; 1 makes the service free.
    AccumulateExpressLeaf* GetStonePriceReduce() const { return stonePriceReduceAttributeLeaf; }

private:
    AccumulateExpressLeaf* stonePriceReduceAttributeLeaf = New<AccumulateExpressLeaf>(0.0f);
    std::vector<FJob> jobStack;
};

/// Sells other chests for the current round.
class ChestRegenConsumeLeaf : public ChestConsumeLeaf {
    ZORVAN_CLASS(ChestRegenConsumeLeaf, ChestConsumeLeaf)
public:
    void ExecutePicked(FProbe* probe) override;
};

/// Sells other cards for the open chest.
class ChestRerollConsumeLeaf : public ChestConsumeLeaf {
    ZORVAN_CLASS(ChestRerollConsumeLeaf, ChestConsumeLeaf)
public:
    /// The chest that is open.
    CardChestLeaf* chestPointer = nullptr;

    void ExecutePicked(FProbe* probe) override;
};

} // namespace Zorvan::Game
