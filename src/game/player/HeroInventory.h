#pragma once

#include <array>
#include <string>
#include <vector>

#include "game/player/HeroCraftBag.h"
#include "game/player/HeroItemBag.h"
#include "game/player/HeroItemGroup.h"
#include "game/player/PieceBag.h"
#include "tree/base/Probe.h"

namespace Zorvan::Game {

class HeroBranch;
class HeroSourceChunk;
struct FBuilderRuneEntity;
struct FHeroInventoryArchive;

/// Contains everything that the hero carries during a run. Each item belongs to a group, such as Main or Dash, and to a
/// bag, such as the bag of wands. Only the stones and the names of the picked cards are saved, so a resumed run picks
/// the cards again.
class HeroInventoryLeaf : public SkillLeaf, public IItemRoutable {
    ZORVAN_CLASS(HeroInventoryLeaf, SkillLeaf)
public:
    HeroItemBagLeaf* const equipBagLeaf = New<HeroItemBagLeaf>();
    HeroItemBagLeaf* const wandBagLeaf = New<HeroItemBagLeaf>();
    HeroItemBagLeaf* const runeBagLeaf = New<HeroItemBagLeaf>();
    HeroItemBagLeaf* const consumeBagLeaf = New<HeroItemBagLeaf>();
    PieceBagLeaf* const pieceBagLeaf = New<PieceBagLeaf>();
    HeroCraftBagLeaf* const craftBagLeaf = New<HeroCraftBagLeaf>();

    HeroInventoryLeaf();
    ~HeroInventoryLeaf() override;
    /// Returns the inventory of the present run, and null outside a dungeon.
    static HeroInventoryLeaf* Get();

    void Construct() override;
    void Init(FProbe* probe = nullptr) override;

    // Called at the start of a run in this order: InitCareer, Retrieve, and InitAbilities as soon as the hero exists.

    /// Adds the wands with which the hero class begins a run. Also adds the passive item to which runes for the hero
    /// himself are attached.
    void InitCareer(HeroSourceChunk* heroSource);
    /// If a saved run is resumed, picks its cards again.
    void Retrieve(FProbe* probe = nullptr);
    void RetrieveCard(const std::string& itemName, FProbe* probe = nullptr);
    /// Gives the hero all wands and cards of the inventory.
    void InitAbilities(HeroBranch* hero);

    /// Returns the group of the given type, or null if there is none.
    HeroItemGroupLeaf* GetGroup(EHeroItemGroupType type) const;
    /// Returns the item group that belongs to the fire button `buttonId`. The first button is 0.
    HeroItemGroupLeaf* GetGroupByInput(int buttonId) const { return GetGroup(EHeroItemGroupType{buttonId + 1}); }
    /// Returns the main item of a group, such as its wand. Returns null if the group has no main item.
    CommonItemChunk* GetMainItem(EHeroItemGroupType type) const;
    /// Returns the bag for the items of a group: the bag of wands or the bag of equipment. Returns null if the group
    /// has no bag.
    HeroItemBagLeaf* GetBag(EHeroItemGroupType type) const;

    void AddItem(CommonItemChunk* item);
    void RemoveItem(CommonItemChunk* item);
    void RuinItem(CommonItemChunk* item);
    CommonItemChunk* FindItem(CommonItemChunk* itemClass) const;
    /// Returns the skill of the hero's item whose class is `itemClass`, or null if the hero has no such item.
    /// `itemClass` may also be a piece, which is a card that no chest offers.
    SkillLeaf* FindSkill(CommonItemChunk* itemClass) const;

    // Stores a rune's builder until the hero gets the item that the rune changes.
    void AddWaiting(const FBuilderRuneEntity& rune);
    void RemoveWaiting(const FBuilderRuneEntity& rune);
    bool TryAttachWaiting(const FBuilderRuneEntity& rune);

    /// Remembers a picked card, so that the hero gets it back when the run is resumed.
    void Record(CommonItemChunk* cardItem);
    const std::vector<std::string>& GetCardArchives() const { return cardArchives; }
    void Serialize(FHeroInventoryArchive& archive, FProbe* probe = nullptr) const;
    void Deserialize(const FHeroInventoryArchive& archive, FProbe* probe = nullptr);

    /// Returns the directory of the mounted runes. Each rune is found by its source.
    ItemRouteLeaf* GetRoute() const override { return chunkRouteLeaf; }
    void SetRoute(ItemRouteLeaf* value) override {}
    /// Returns the probe that is passed to Mount of each item. It identifies this inventory.
    FProbeContext* GetContext() const { return thisContext; }
    DungeonPlayerControllerBranch* GetPlayerController() const;

private:
    std::array<HeroItemGroupLeaf*, static_cast<std::size_t>(EHeroItemGroupType::Count)> itemGroupArray{};
    ItemRouteLeaf* chunkRouteLeaf = New<ItemRouteLeaf>();
    Ref<FProbeContext> thisContext = MakeRef<FProbeContext>();
    std::vector<FBuilderRuneEntity> waitingRunes;
    std::vector<std::string> cardArchives;
    /// In a resumed run, holds the saved cards until the hero exists and can get them.
    std::vector<Ptr<CommonItemChunk>> pendingItems;
    bool isRetrieving = false;

    void AddToBags(CommonItemChunk* item);
    void SpawnIntoGroup(CommonItemChunk* itemClass, EHeroItemGroupType type);
};

} // namespace Zorvan::Game
