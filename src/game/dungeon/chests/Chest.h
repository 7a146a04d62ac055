#pragma once

#include <string>

#include "game/dungeon/cards/DropCondition.h"
#include "game/dungeon/chests/ChestConsumeData.h"
#include "game/dungeon/directors/CardDirector.h"
#include "game/dungeon/gadgets/DungeonInteractor.h"

namespace Zorvan::Game {

class ChestCategoryAsset;
class ChestClusterLeaf;
class ChestLeaf;
class ChestSourceAsset;
class InteractorDescriptorLeaf;

/// The category of a chest, which decides what the chest contains.
struct FChestData {
    Ptr<ChestCategoryAsset> category;
    Ptr<ChestSourceAsset> sourceAsset;

    EChestCategory GetCategory() const;
    static void Describe(RecordBuilder<FChestData>& record);
};

/// A kind of chest: what the panel shows of it, and which leaf opens it.
class ChestSourceAsset : public DungeonInteractorAsset {
    ZORVAN_CLASS(ChestSourceAsset, DungeonInteractorAsset)
public:
    FChestData chest;
    /// The name under which analytics report what the player takes from such a chest.
    std::string chestName;

    void OnLoaded() override;
    void DataLoaded() override;
    DungeonInteractorLeaf* CreateInteractor() override;
    virtual ChestLeaf* CreateChest() { return nullptr; }
};

/// A kind of chest that offers three cards.
class CardChestSourceAsset : public ChestSourceAsset {
    ZORVAN_CLASS(CardChestSourceAsset, ChestSourceAsset)
public:
    ChestLeaf* CreateChest() override;
};

/// A kind of chest that offers goods which the player keeps after the run, of one category.
class PremiumChestSourceAsset : public ChestSourceAsset {
    ZORVAN_CLASS(PremiumChestSourceAsset, ChestSourceAsset)
public:
    FDropNodePremiumData premium;

    ChestLeaf* CreateChest() override;
};

/// The extra chest that replaces the other chests of its round.
class RegenChestSourceAsset : public ChestSourceAsset {
    ZORVAN_CLASS(RegenChestSourceAsset, ChestSourceAsset)
public:
    ChestLeaf* CreateChest() override;
};

/// A shop, with the price of another offer.
class ShopChestSourceAsset : public ChestSourceAsset {
    ZORVAN_CLASS(ShopChestSourceAsset, ChestSourceAsset)
public:
    FChestConsumeData reroll;

    ChestLeaf* CreateChest() override;
};

/// The object of a chest. Its asset decides of which kind it is.
class ChestChunk : public DungeonInteractorChunk {
    ZORVAN_CLASS(ChestChunk, DungeonInteractorChunk)
public:
    Ptr<ChestSourceAsset> sourceAsset;

    void DataLoaded() override;
    DungeonInteractorAsset* GetInteractorAsset() const override { return sourceAsset; }
    EChestCategory GetCategory() const;
    ChestLeaf* GetChest() const;
};

/// One of the chests of a loot round. The hero may take only one of them.
class ChestLeaf : public DungeonInteractorLeaf {
    ZORVAN_CLASS(ChestLeaf, DungeonInteractorLeaf)
public:
    const FChestData* thisData = nullptr;
    /// The round to which the chest belongs.
    ChestClusterLeaf* thisCluster = nullptr;

    void Construct() override;
    /// Opens the chest. Does nothing while another chest of the round is open.
    void Interact(FProbe* probe) override;
    InteractorDescriptorLeaf* GetDescriptor() const override { return descriptorLeaf; }

private:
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
    /// Replaces the three cards by others.
    void Reroll(FProbe* probe);

    /// Returns the service that sells another offer, or null if cards of this category can't be replaced or all of them
    /// are on offer.
    ChestRerollConsumeLeaf* GetRerollConsume() const override;
    void SetRerollConsume(ChestRerollConsumeLeaf* value) { rerollConsumePointer = value; }

protected:
    ChestRerollConsumeLeaf* rerollConsumePointer = nullptr;
};

/// Offers three goods that the player keeps after the run.
class PremiumCardChestLeaf : public CardChestLeaf {
    ZORVAN_CLASS(PremiumCardChestLeaf, CardChestLeaf)
public:
    const FDropNodePremiumData* premiumDataPointer = nullptr;

    void GenerateCard(FProbe* probe) override;
};

/// Sells cards. If the player leaves it without buying anything, the round goes on.
class ShopCardChestLeaf : public CardChestLeaf {
    ZORVAN_CLASS(ShopCardChestLeaf, CardChestLeaf)
public:
    const FChestConsumeData* rerollDataPointer = nullptr;

    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void Clear(FProbe* probe = nullptr) override;
    void Closed(FProbe* probe) override;
    /// Returns the arena's service as long as that is free, and the shop's own otherwise.
    ChestRerollConsumeLeaf* GetRerollConsume() const override;

private:
    ChestRerollConsumeLeaf* rerollConsumeLeaf = nullptr;
};

/// Replaces the other chests of its round.
class RegenChestLeaf : public ChestLeaf {
    ZORVAN_CLASS(RegenChestLeaf, ChestLeaf)
public:
    void Open(FProbe* probe) override;
};

} // namespace Zorvan::Game
