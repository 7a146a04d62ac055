#pragma once

#include <vector>

#include "game/dungeon/chests/ChestConsumeData.h"
#include "game/items/cards/CommonConsume.h"
#include "tree/stat/Expression.h"

namespace Zorvan::Game {

class CardChestLeaf;

/// A service that the player can buy in loot arenas, such as replacing the offered cards. A job is the right to buy the
/// service once, at a certain price. The next purchase uses the first job in the list.
class ChestConsumeLeaf : public CommonConsumeLeaf {
    ZORVAN_CLASS(ChestConsumeLeaf, CommonConsumeLeaf)
public:
    struct FJob {
        float price = 0;
    };

    FChestConsumeData defineData;

    /// Sets how often the service can be bought, and at what price. Both values come from defineData.
    void Init(FProbe* probe = nullptr) override;
    void Clear(FProbe* probe = nullptr) override;
    bool CanPick(FProbe* probe) override;
    void CostCurrency(FProbe* probe) override;
    void Picked(FProbe* probe) override;
    virtual void ExecutePicked(FProbe* probe) {}

    /// Allows `count` more purchases of the service at the given price. They are used before all others.
    void InsertJob(float price, int count);
    /// Removes the first `count` jobs, each of which allows one purchase. Does nothing if there are fewer jobs.
    void DiscardJob(int count);
    bool HasJob() const { return defineData.IsInfinity() || !jobStack.empty(); }
    int GetJobCount() const { return static_cast<int>(jobStack.size()); }
    int GetStonePrice() const;
    /// Returns the attribute for the discount. 0 means the full price, and 1 means that the service is free.
    AccumulateExpressLeaf* GetStonePriceReduce() const { return stonePriceReduceAttributeLeaf; }

private:
    AccumulateExpressLeaf* stonePriceReduceAttributeLeaf = New<AccumulateExpressLeaf>(0.0f);
    std::vector<FJob> jobStack;
};

/// The service that replaces the chests of the current round.
class ChestRegenConsumeLeaf : public ChestConsumeLeaf {
    ZORVAN_CLASS(ChestRegenConsumeLeaf, ChestConsumeLeaf)
public:
    void ExecutePicked(FProbe* probe) override;
};

/// The service that replaces the cards of the open chest.
class ChestRerollConsumeLeaf : public ChestConsumeLeaf {
    ZORVAN_CLASS(ChestRerollConsumeLeaf, ChestConsumeLeaf)
public:
    /// The chest whose cards are replaced, or null.
    CardChestLeaf* chestPointer = nullptr;

    void ExecutePicked(FProbe* probe) override;
};

} // namespace Zorvan::Game
