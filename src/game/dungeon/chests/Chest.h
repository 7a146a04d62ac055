#pragma once

#include <string>

#include "game/dungeon/cards/DropGraph.h"
#include "game/dungeon/chests/ChestConsumeData.h"
#include "game/dungeon/directors/CardDirector.h"
#include "game/dungeon/gadgets/DungeonInteractor.h"

namespace Zorvan::Game {

class ChestCategoryAsset;
class ChestClusterLeaf;
class ChestLeaf;
class ChestSourceAsset;
class InteractorDescriptorLeaf;

struct FChestData {
    Ptr<ChestCategoryAsset> category;
    Ptr<ChestSourceAsset> sourceAsset;

    EChestCategory GetCategory() const;
    static void Describe(RecordBuilder<FChestData>& record);
};

/// A kind of chest: what it says of itself, and which leaf opens it.
class ChestSourceAsset : public DungeonInteractorAsset {
    ZORVAN_CLASS(ChestSourceAsset, DungeonInteractorAsset)
public:
    FChestData chest;
    /// As picks are reported.
    std::string chestName;

    void OnLoaded() override;
    void DataLoaded() override;
    DungeonInteractorLeaf* CreateInteractor() override;
    virtual ChestLeaf* CreateChest() { return nullptr; }
};

/// A chest that offers three cards.
class CardChestSourceAsset : public ChestSourceAsset {
    ZORVAN_CLASS(CardChestSourceAsset, ChestSourceAsset)
public:
    ChestLeaf* CreateChest() override;
};

/// A chest that offers one category of goods for home.
class PremiumChestSourceAsset : public ChestSourceAsset {
    ZORVAN_CLASS(PremiumChestSourceAsset, ChestSourceAsset)
public:
    FDropNodePremiumData premium;

    ChestLeaf* CreateChest() override;
};

/// The extra chest that has the others drawn anew.
class RegenChestSourceAsset : public ChestSourceAsset {
    ZORVAN_CLASS(RegenChestSourceAsset, ChestSourceAsset)
public:
    ChestLeaf* CreateChest() override;
};

/// A shop, with the price of its rerolls.
class ShopChestSourceAsset : public ChestSourceAsset {
    ZORVAN_CLASS(ShopChestSourceAsset, ChestSourceAsset)
public:
    FChestConsumeData reroll;

    ChestLeaf* CreateChest() override;
};

/// The object of a chest. Its asset decides what kind it is.
class ChestChunk : public DungeonInteractorChunk {
    ZORVAN_CLASS(ChestChunk, DungeonInteractorChunk)
public:
    Ptr<ChestSourceAsset> sourceAsset;

    void DataLoaded() override;
    DungeonInteractorAsset* GetInteractorAsset() const override { return sourceAsset; }
    EChestCategory GetCategory() const;
    ChestLeaf* GetChest() const;
};

/// One of the chests of a loot round, of which the hero may take one.
class ChestLeaf : public DungeonInteractorLeaf {
    ZORVAN_CLASS(ChestLeaf, DungeonInteractorLeaf)
public:
    void Construct() override;
    /// Nothing while one of its round is open.
    void Interact(FProbe* probe) override;
    InteractorDescriptorLeaf* GetDescriptor() const override { return descriptorLeaf; }

    const FChestData* GetData() const { return thisData; }
    void SetData(const FChestData* value) { thisData = value; }
    ChestClusterLeaf* thisCluster = nullptr;

private:
    const FChestData* thisData = nullptr;
    InteractorDescriptorLeaf* descriptorLeaf = nullptr;
};

/// Offers three cards of its category.
///
///     Open ─ zoom in ─ Opened: the offer ─ a pick ─ Close ─ zoom out ─ Closed: the round is over
class CardChestLeaf : public ChestLeaf, public ICardRerollable {
    ZORVAN_CLASS(CardChestLeaf, ChestLeaf)
public:
    void Clear(FProbe* probe = nullptr) override;
    void Open(FProbe* probe) override;
    void Opened(FProbe* probe) override;
    void Close(FProbe* probe) override;
    void Closed(FProbe* probe) override;
    virtual void GenerateCard(FProbe* probe);
    void Reroll(FProbe* probe);

    /// The arena's, when the cards of this category may be rerolled.
    ChestRerollConsumeLeaf* GetRerollConsume() const override { return rerollConsumePointer; }
    void SetRerollConsume(ChestRerollConsumeLeaf* value) { rerollConsumePointer = value; }

private:
    ChestRerollConsumeLeaf* rerollConsumePointer = nullptr;
};

/// Offers what the player takes home.
class PremiumCardChestLeaf : public CardChestLeaf {
    ZORVAN_CLASS(PremiumCardChestLeaf, CardChestLeaf)
public:
    const FDropNodePremiumData* premiumDataPointer = nullptr;

    void GenerateCard(FProbe* probe) override;
};

/// Sells cards. Leaving it without a purchase does not end the round.
class ShopCardChestLeaf : public CardChestLeaf {
    ZORVAN_CLASS(ShopCardChestLeaf, CardChestLeaf)
public:
    const FChestConsumeData* rerollDataPointer = nullptr;

    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void Clear(FProbe* probe = nullptr) override;
    void Closed(FProbe* probe) override;
    /// The arena's while that one is free, else its own.
    ChestRerollConsumeLeaf* GetRerollConsume() const override;

private:
    ChestRerollConsumeLeaf* rerollConsumeLeaf = nullptr;
};

/// Has the chests of the round drawn anew.
class RegenChestLeaf : public ChestLeaf {
    ZORVAN_CLASS(RegenChestLeaf, ChestLeaf)
public:
    void Open(FProbe* probe) override;
};

} // namespace Zorvan::Game
