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

class CultivateItemDescriptorBase;
class HeroBranch;
class HeroSourceChunk;
struct FBuilderRuneEntity;
struct FHeroInventoryArchive;

/// Holds everything that the hero carries during a run. Items lie in groups by what they do, and in bags by what they
/// are. Only the stones and the names of the picked cards are saved, so a resumed run picks the cards again.
class HeroInventoryLeaf : public SkillLeaf, public IItemRoutable {
    ZORVAN_CLASS(HeroInventoryLeaf, SkillLeaf)
public:
    HeroItemBagLeaf* const equipBagLeaf = New<HeroItemBagLeaf>();
    HeroItemBagLeaf* const wandBagLeaf = New<HeroItemBagLeaf>();
    HeroItemBagLeaf* const runeBagLeaf = New<HeroItemBagLeaf>();
    HeroItemBagLeaf* const consumeBagLeaf = New<HeroItemBagLeaf>();
    PieceBagLeaf* const pieceBagLeaf = New<PieceBagLeaf>();
    HeroCraftBagLeaf* const craftBagLeaf = New<HeroCraftBagLeaf>();
    /// Describes what relics have given the player, for the end of the run. The things themselves lie in the bags at
    /// home.
    std::vector<Ptr<CultivateItemDescriptorBase>> relicList;

    HeroInventoryLeaf();
    ~HeroInventoryLeaf() override;
    /// Returns the inventory of the present run, and null outside a dungeon.
    static HeroInventoryLeaf* Get();

    void Construct() override;
    void Init(FProbe* probe = nullptr) override;

    // These are called at the start of a run, in this order.

    /// Gives the hero the wands of its career, and the item to which runes attach that strengthen the hero.
    void InitCareer(HeroSourceChunk* heroSource);
    /// Picks the cards of a resumed run again.
    void Retrieve(FProbe* probe = nullptr);
    void RetrieveCard(const std::string& itemName, FProbe* probe = nullptr);
    /// Gives the hero all wands and cards of the inventory.
    void InitAbilities(HeroBranch* hero);

    /// Returns the given group, and null for a type that has none.
    HeroItemGroupLeaf* GetGroup(EHeroItemGroupType type) const;
    /// Returns the group of a fire button.
    HeroItemGroupLeaf* GetGroupByInput(int buttonId) const { return GetGroup(EHeroItemGroupType{buttonId + 1}); }
    /// Returns the main wand or weapon of a group, or null.
    CommonItemChunk* GetMainItem(EHeroItemGroupType type) const;
    /// Returns the bag for the items of a group: that of the wands, that of the equipment, or null.
    HeroItemBagLeaf* GetBag(EHeroItemGroupType type) const;

    void AddItem(CommonItemChunk* item);
    void RemoveItem(CommonItemChunk* item);
    void RuinItem(CommonItemChunk* item);
    CommonItemChunk* FindItem(CommonItemChunk* itemClass) const;
    /// Returns the skill of the carried item of a class. A piece of which the hero carries no item still has a skill.
    SkillLeaf* FindSkill(CommonItemChunk* itemClass) const;

    // A rune's builder waits here until the hero has the item that it changes.
    void AddWaiting(const FBuilderRuneEntity& rune);
    void RemoveWaiting(const FBuilderRuneEntity& rune);
    bool TryAttachWaiting(const FBuilderRuneEntity& rune);

    /// Remembers a picked card, so that a resumed run can pick it again.
    void Record(CommonItemChunk* cardItem);
    const std::vector<std::string>& GetCardArchives() const { return cardArchives; }
    void Serialize(FHeroInventoryArchive& archive, FProbe* probe = nullptr) const;
    void Deserialize(const FHeroInventoryArchive& archive, FProbe* probe = nullptr);

    /// Returns the route, which finds the mounted rune for the source of a rune.
    ItemRouteLeaf* GetRoute() const override { return chunkRouteLeaf; }
    void SetRoute(ItemRouteLeaf* value) override {}
    /// Returns the context with which items are mounted.
    FProbeContext* GetContext() const { return thisContext; }
    DungeonPlayerControllerBranch* GetPlayerController() const;

private:
    std::array<HeroItemGroupLeaf*, static_cast<std::size_t>(EHeroItemGroupType::Count)> itemGroupArray{};
    ItemRouteLeaf* chunkRouteLeaf = New<ItemRouteLeaf>();
    Ref<FProbeContext> thisContext = MakeRef<FProbeContext>();
    std::vector<FBuilderRuneEntity> waitingRunes;
    std::vector<std::string> cardArchives;
    /// The cards that a resumed run has picked again, while there is no hero yet.
    std::vector<Ptr<CommonItemChunk>> pendingItems;
    bool isRetrieving = false;

    void AddToBags(CommonItemChunk* item);
    void SpawnIntoGroup(CommonItemChunk* itemClass, EHeroItemGroupType type);
};

} // namespace Zorvan::Game
