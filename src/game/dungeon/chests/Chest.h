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

/// The category of a chest, which determines its contents.
struct FChestData {
    Ptr<ChestCategoryAsset> category;
    Ptr<ChestSourceAsset> sourceAsset;

    EChestCategory GetCategory() const;
    static void Describe(RecordBuilder<FChestData>& record);
};

/// Base class for the kinds of chests. Contains the description, and creates the leaf.
class ChestSourceAsset : public DungeonInteractorAsset {
    ZORVAN_CLASS(ChestSourceAsset, DungeonInteractorAsset)
public:
    FChestData chest;
    /// The name of this kind of chest in reports to the analytics service.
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

/// A kind of chest that offers items which the player keeps after the run. All these items belong to the category in
/// `premium`.
class PremiumChestSourceAsset : public ChestSourceAsset {
    ZORVAN_CLASS(PremiumChestSourceAsset, ChestSourceAsset)
public:
    FDropNodePremiumData premium;

    ChestLeaf* CreateChest() override;
};

/// A kind of chest that the player can open, for a price, to replace all other chests of the round.
class RegenChestSourceAsset : public ChestSourceAsset {
    ZORVAN_CLASS(RegenChestSourceAsset, ChestSourceAsset)
public:
    ChestLeaf* CreateChest() override;
};

/// The kind of chest that is a shop. `reroll` is the price for replacing its cards.
class ShopChestSourceAsset : public ChestSourceAsset {
    ZORVAN_CLASS(ShopChestSourceAsset, ChestSourceAsset)
public:
    FChestConsumeData reroll;

    ChestLeaf* CreateChest() override;
};

/// The top component of a chest. `sourceAsset` determines the kind of chest.
class ChestChunk : public DungeonInteractorChunk {
    ZORVAN_CLASS(ChestChunk, DungeonInteractorChunk)
public:
    Ptr<ChestSourceAsset> sourceAsset;

    void DataLoaded() override;
    DungeonInteractorAsset* GetInteractorAsset() const override { return sourceAsset; }
    EChestCategory GetCategory() const;
    ChestLeaf* GetChest() const;
};

/// A chest in a round of loot. The hero can use only one chest of each round.
class ChestLeaf : public DungeonInteractorLeaf {
    ZORVAN_CLASS(ChestLeaf, DungeonInteractorLeaf)
public:
    const FChestData* thisData = nullptr;
    /// The round of loot to which the chest belongs.
    ChestClusterLeaf* thisCluster = nullptr;

    void Construct() override;
    /// Opens the chest. Does nothing while another chest of the round is open.
    void Interact(FProbe* probe) override;
    InteractorDescriptorLeaf* GetDescriptor() const override { return descriptorLeaf; }

private:
    InteractorDescriptorLeaf* descriptorLeaf = nullptr;
};

/// A chest that offers three cards of its category. These steps follow each other:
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
    /// Replaces the three offered cards with other cards.
    void Reroll(FProbe* probe);

    /// Returns the service for replacing the cards. Returns null if cards of this category cannot be replaced, or if
    /// all cards of the category are already offered.
    ChestRerollConsumeLeaf* GetRerollConsume() const override;
    void SetRerollConsume(ChestRerollConsumeLeaf* value) { rerollConsumePointer = value; }

protected:
    ChestRerollConsumeLeaf* rerollConsumePointer = nullptr;
};

/// A chest that offers three items which the player keeps after the run.
class PremiumCardChestLeaf : public CardChestLeaf {
    ZORVAN_CLASS(PremiumCardChestLeaf, CardChestLeaf)
public:
    const FDropNodePremiumData* premiumDataPointer = nullptr;

    void GenerateCard(FProbe* probe) override;
};

/// A chest that is a shop. If the player leaves it without buying anything, the round of loot continues.
class ShopCardChestLeaf : public CardChestLeaf {
    ZORVAN_CLASS(ShopCardChestLeaf, CardChestLeaf)
public:
    const FChestConsumeData* rerollDataPointer = nullptr;

    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void Clear(FProbe* probe = nullptr) override;
    void Closed(FProbe* probe) override;
    /// Returns the service for replacing the cards. If the arena offers this service free of charge, returns the
    /// arena's service. Otherwise returns the shop's own service.
    ChestRerollConsumeLeaf* GetRerollConsume() const override;

private:
    ChestRerollConsumeLeaf* rerollConsumeLeaf = nullptr;
};

/// An extra chest. When the hero opens it, all other chests of the round are replaced by new chests.
class RegenChestLeaf : public ChestLeaf {
    ZORVAN_CLASS(RegenChestLeaf, ChestLeaf)
public:
    void Open(FProbe* probe) override;
};

} // namespace Zorvan::Game
