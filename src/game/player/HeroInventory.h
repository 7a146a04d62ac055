#pragma once

#include <array>
#include <string>
#include <vector>

#include "game/player/HeroItemBag.h"
#include "game/player/HeroItemGroup.h"
#include "tree/base/Probe.h"

namespace Zorvan::Game {

class HeroBranch;
class HeroSourceChunk;
struct FBuilderRuneEntity;
struct FHeroInventoryArchive;

/// All that the hero carries during a run, sorted into groups by what it does and into bags by what it is. Only the
/// stones and the names of the picked cards are saved: a resumed run picks the cards again.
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
    /// None outside the dungeon.
    static HeroInventoryLeaf* Get();

    void Construct() override;
    void Init(FProbe* probe = nullptr) override;

    // The start of a run, in this order.

    /// Spawns the career's wands and the passive item into their groups.
    void InitCareer(HeroSourceChunk* heroSource);
    /// Picks the recorded cards again.
    void Retrieve(FProbe* probe = nullptr);
    void RetrieveCard(const std::string& itemName, FProbe* probe = nullptr);
    /// Mounts all that on the hero.
    void InitAbilities(HeroBranch* hero);

    /// None for a value that names no group.
    HeroItemGroupLeaf* GetGroup(EHeroItemGroupType type) const;
    HeroItemGroupLeaf* GetGroupByInput(int buttonId) const { return GetGroup(EHeroItemGroupType{buttonId + 1}); }
    CommonItemChunk* GetMainItem(EHeroItemGroupType type) const;
    /// The wand bag, the equipment bag or none.
    HeroItemBagLeaf* GetBag(EHeroItemGroupType type) const;

    void AddItem(CommonItemChunk* item);
    void RemoveItem(CommonItemChunk* item);
    void RuinItem(CommonItemChunk* item);
    CommonItemChunk* FindItem(CommonItemChunk* itemClass) const;
    /// The skill of the carried item of that class, or else the piece that stands for it.
    SkillLeaf* FindSkill(CommonItemChunk* itemClass) const;

    /// A rune's builder waits until the item that it belongs on has been added.
    void AddWaiting(const FBuilderRuneEntity& rune);
    void RemoveWaiting(const FBuilderRuneEntity& rune);
    bool TryAttachWaiting(const FBuilderRuneEntity& rune);

    /// Remembers a card that the player has picked.
    void Record(CommonItemChunk* cardItem);
    const std::vector<std::string>& GetCardArchives() const { return cardArchives; }
    void Serialize(FHeroInventoryArchive& archive, FProbe* probe = nullptr) const;
    void Deserialize(const FHeroInventoryArchive& archive, FProbe* probe = nullptr);

    /// Holds the leaves of the runes by their sources.
    ItemRouteLeaf* GetRoute() const override { return chunkRouteLeaf; }
    void SetRoute(ItemRouteLeaf* value) override {}
    /// What items are mounted with.
    FProbeContext* GetContext() const { return thisContext; }
    DungeonPlayerControllerBranch* GetPlayerController() const;

private:
    std::array<HeroItemGroupLeaf*, static_cast<std::size_t>(EHeroItemGroupType::Count)> itemGroupArray{};
    ItemRouteLeaf* chunkRouteLeaf = New<ItemRouteLeaf>();
    Ref<FProbeContext> thisContext = MakeRef<FProbeContext>();
    std::vector<FBuilderRuneEntity> waitingRunes;
    std::vector<std::string> cardArchives;
    /// Retrieved cards wait here for the hero.
    std::vector<Ptr<CommonItemChunk>> pendingItems;
    bool isRetrieving = false;

    void AddToBags(CommonItemChunk* item);
    void SpawnIntoGroup(CommonItemChunk* itemClass, EHeroItemGroupType type);
};

} // namespace Zorvan::Game
