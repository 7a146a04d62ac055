#pragma once

#include <vector>

#include "earlier/Forward.h"
#include "framework/actors/ActorComponent.h"
#include "framework/basics/TypeEvent.h"

namespace Zorvan::Game::Earlier {

class EarlierDropItemWindow;
class FinalGenerator;
class FinalSource;
class ItemAttachStoneCoster;
class ItemFinalSourceWarpper;
class ItemSourceCondition;
enum class PickupType;

/// The rewards from which the player can choose at the end of a run.
struct FinalSourceList {
    Ptr<FinalSource> weapon, weaponDual, suite, suiteDual, plant, plantDual, exp, expDual, expFree;

    void Init(FinalGenerator* generator);
    /// Returns the rewards that a chest offers at the end of a run: the normal reward, a double reward and free
    /// experience. Returns an empty list for other kinds of chests.
    std::vector<FinalSource*> GetFinals(PickupType pickupType) const;

    static void Describe(RecordBuilder<FinalSourceList>& record);
};

/// Decides which items the chests of a run offer. It picks three items at random, shows them in the drop window, and
/// gives the chosen item to the hero. The choice can unlock further items for later chests.
class ItemGenerator : public ActorComponent {
    ZORVAN_CLASS(ItemGenerator, ActorComponent)
public:
    using Nodes = std::vector<Ptr<ItemSource>>;
    static constexpr int ChoiceCount = 3;

    int shopRerollCost = 0; ///< How many stones the player pays to replace the items that a shop offers.
    Ptr<HeroInventory> inventory;
    Ptr<Pickup> currentPickup; ///< The pickup whose items the drop window offers at the moment, or null.
    TypeEvent<Pickup*> onSelectPickup;

    void Init(Hero* hero, BattleGameMode* gameMode);
    void SetInventory(HeroInventory* newInventory);
    /// Fills the lists of items that chests can offer, from the trees in the given inventory. Leaves out items of the
    /// hero that can't improve any further.
    void SetItemList(HeroInventory& heroInventory);

    // Each function below offers the items of one kind of chest. If the pickup is null, the room continues after the
    // choice.

    void Equip(Pickup* pickup) { Generate(equipNodes, pickup); }
    void Spell(Pickup* pickup) { Generate(spellNodes, pickup); }
    void Amulet(Pickup* pickup) { Generate(amuletNodes, pickup); }
    void Element(Pickup* pickup) { Generate(elementNodes, pickup); }
    void Elixir(Pickup* pickup) { Generate(elixirNodes, pickup); }
    void Rune(Pickup* pickup) { Generate(runeNodes, pickup); }
    void Stele(Pickup* pickup) { Generate(steleNodes, pickup); }
    void Crystal(Pickup* pickup) { Generate(crystalNodes, pickup); }
    void Plant(Pickup* pickup) { Generate(plantNodes, pickup); }
    void Stone(Pickup* pickup) { Generate(stoneNodes, pickup); }
    void User(Pickup* pickup) { Generate(userNodes, pickup); }
    void Enter(Pickup* pickup) { Generate(enterNodes, pickup); }
    /// Offers weapons, spells and elements. The player pays for them with stones.
    void Shop(Pickup* pickup);
    /// Called for a chest of the type `vessel`. The chest offers nothing, and the way to the next room opens at once.
    void Vessel(Pickup* pickup);
    /// Does nothing, and nothing calls it.
    void GenerateVessel() {}
    void Final(Pickup* pickup);
    void Final(PickupType pickupType) { GenerateFinal(nullptr, pickupType); }

    /// Opens the drop window with the items that the pickup has offered before, or else with new items from `nodes`. If
    /// costStone is true, the new items cost stones.
    void Generate(const Nodes& nodes, Pickup* pickup, bool costStone = false);
    void GeneratePickupItems(const Nodes& nodes, Pickup& pickup, bool costStone);
    void GenerateFinal(Pickup* pickup, PickupType pickupType);
    /// Opens the drop window with the items that the pickup has offered before.
    void Repick(Pickup& pickup);

    /// Gives the hero the offered item with this index. Called by the drop window.
    void PickItem(int index);
    /// Ends the current offer. Called when the drop window is closed.
    void Cancel();

    /// Updates the lists of items that chests can offer, after the hero has taken `item`. Adds the items that `item`
    /// unlocks. If `nodes` isn't null, also removes the items that are no longer allowed.
    void MoveNext(Nodes* nodes, Item* item);
    /// Returns the list for the kind of chest that offers this source, or null if no chest offers it.
    Nodes* GetItemGroup(const ItemSource* source);
    static void SetNodes(Nodes& nodes, const Nodes& values);

private:
    std::vector<Ptr<ItemAttachStoneCoster>> _stoneCosters; ///< The prices of the three items in a shop.
    FinalSourceList _finalSources;
    /// The reward that the player can choose when there are fewer than three items to offer.
    Ptr<FinalSource> _fillFinalSource;
    Nodes _firstBattleEnterSources;

    Ptr<Hero> _owner;
    Ptr<BattleGameMode> _gameMode;
    Ptr<EarlierDropItemWindow> _selectionWindow;
    Ptr<Pickup> defaultPickup;
    Nodes equipNodes, spellNodes, amuletNodes, elementNodes, elixirNodes, steleNodes, crystalNodes, plantNodes;
    Nodes runeNodes, enterNodes, stoneNodes, userNodes;
    Nodes usedNodes; ///< Items that are never offered again.
    std::vector<Ptr<ItemSourceCondition>> nodeConditions;
    std::vector<Ptr<ItemFinalSourceWarpper>> itemFinalSourceWarpperList;

    /// Returns all lists of items that chests can offer. The same item may be in two of the lists.
    std::vector<Nodes*> GetLists();
    /// If the source has an ItemSourceCondition, that condition applies from now on.
    void KnowCondition(ItemSource& source);
    bool CanOffer(const ItemSource& source) const;
    /// Picks three sources at random by weight. Sources with a negative weight always come first.
    std::vector<ItemSource*> PickSources(const Nodes& nodes);
    Item* SpawnOffer(ItemSource& source, ItemAttachStoneCoster* price);
    void CancelOtherPickup(const Pickup* next);
    void MoveRoomOn();
};

} // namespace Zorvan::Game::Earlier
