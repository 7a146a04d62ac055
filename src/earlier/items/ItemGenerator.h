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

/// The rewards between which the player chooses at the end of a run.
struct FinalSourceList {
    Ptr<FinalSource> weapon, weaponDual, suite, suiteDual, plant, plantDual, exp, expDual, expFree;

    void Init(FinalGenerator* generator);
    /// Returns the single, the double and the free choice of a final chest, and nothing for other chests.
    std::vector<FinalSource*> GetFinals(PickupType pickupType) const;

    static void Describe(RecordBuilder<FinalSourceList>& record);
};

/// Decides what the chests of a run offer. It keeps a list of sources for each kind of chest, picks three at random for
/// the drop window, mounts the one that the player takes, and then adds what follows from that one.
class ItemGenerator : public ActorComponent {
    ZORVAN_CLASS(ItemGenerator, ActorComponent)
public:
    using Nodes = std::vector<Ptr<ItemSource>>;
    static constexpr int ChoiceCount = 3;

    int shopRerollCost = 0; ///< In stones.
    Ptr<HeroInventory> inventory;
    Ptr<Pickup> currentPickup; ///< The one whose offer is open.
    TypeEvent<Pickup*> onSelectPickup;

    void Init(Hero* hero, BattleGameMode* gameMode);
    void SetInventory(HeroInventory* newInventory);
    /// Begins the lists anew, from the trees of the hero's class and from what the hero has.
    void SetItemList(HeroInventory& heroInventory);

    // What each kind of chest asks for. Without a pickup the offer is made anyway, and the room moves on after it.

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
    /// Offers equips, spells and elements together, for stones.
    void Shop(Pickup* pickup);
    /// Offers nothing, and lets the room move on.
    void Vessel(Pickup* pickup);
    void GenerateVessel() {}
    void Final(Pickup* pickup);
    void Final(PickupType pickupType) { GenerateFinal(nullptr, pickupType); }

    /// Shows what the pickup has offered before, or else picks a new offer.
    void Generate(const Nodes& nodes, Pickup* pickup, bool costStone = false);
    void GeneratePickupItems(const Nodes& nodes, Pickup& pickup, bool costStone);
    void GenerateFinal(Pickup* pickup, PickupType pickupType);
    void Repick(Pickup& pickup);

    /// The drop window reports the player's choice through these two.
    void PickItem(int index);
    void Cancel();

    /// Retires the item's source if that is used up, unless the list is null, and adds the sources that follow it. The
    /// item may be null.
    void MoveNext(Nodes* nodes, Item* item);
    /// Returns the list for a source's group, or null when no chest offers that group.
    Nodes* GetItemGroup(const ItemSource* source);
    static void SetNodes(Nodes& nodes, const Nodes& values);

private:
    std::vector<Ptr<ItemAttachStoneCoster>> _stoneCosters; ///< The prices of the three slots of a shop.
    FinalSourceList _finalSources;
    Ptr<FinalSource> _fillFinalSource; ///< What an empty slot stands for.
    Nodes _firstBattleEnterSources;

    Ptr<Hero> _owner;
    Ptr<BattleGameMode> _gameMode;
    Ptr<EarlierDropItemWindow> _selectionWindow;
    Ptr<Pickup> defaultPickup;
    Nodes equipNodes, spellNodes, amuletNodes, elementNodes, elixirNodes, steleNodes, crystalNodes, plantNodes;
    Nodes runeNodes, enterNodes, stoneNodes, userNodes;
    Nodes usedNodes; ///< These are never offered again.
    std::vector<Ptr<ItemSourceCondition>> nodeConditions;
    std::vector<Ptr<ItemFinalSourceWarpper>> itemFinalSourceWarpperList;

    /// Returns the lists of all kinds of chests. Some sources stand in two.
    std::vector<Nodes*> GetLists();
    /// Notes the limit that a source may come with, which holds from then on.
    void KnowCondition(ItemSource& source);
    bool CanOffer(const ItemSource& source) const;
    /// Returns the sources that come before all others, and picks more by their weights until there are three.
    std::vector<ItemSource*> PickSources(const Nodes& nodes);
    Item* SpawnOffer(ItemSource& source, ItemAttachStoneCoster* price);
    void CancelOtherPickup(const Pickup* next);
    void MoveRoomOn();
};

} // namespace Zorvan::Game::Earlier
