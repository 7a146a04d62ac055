/*
 * Turns the loot rounds described in content files into chests in a room. An order table gives an
 * iterator that creates a ChestClusterLeaf from the next source asset at each step. The leaf's
 * Generate stores the place and the number of the chests, and Regenerate uses them again, so
 * Generate must come first. GenerateInternal lets FChestClusterData::Draw pick the chest classes
 * and hands them to the chest director. The exclude context, which the leaf gets from the arena,
 * collects stone and shop chests so that later random draws skip them.
 */
#include "game/dungeon/chests/ChestCluster.h"

#include <algorithm>

#include "engine/core/Describe.h"
#include "framework/basics/CollectionExtention.h"
#include "game/dungeon/arenas/LootArena.h"
#include "game/dungeon/cards/CardCluster.h"
#include "game/dungeon/chests/Chest.h"
#include "game/dungeon/chests/ChestConsume.h"
#include "game/dungeon/directors/ChestDirector.h"
#include "game/dungeon/rooms/Room.h"
#include "game/dungeon/stages/StageTable.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(ChestClusterCategoryAsset, category);
ZORVAN_RECORD(FChestPriority, chestClass, prior);
ZORVAN_RECORD(FChestClusterData, chests, pinChests, category, stable);
ZORVAN_DESCRIBE(ChestClusterSourceAsset) {
    ZORVAN_OPTIONAL(cluster);
    type.Main("cluster");
}
ZORVAN_RECORD(FChestClusterOrderData, clusters, category);
ZORVAN_DESCRIBE(ChestClusterOrderTableAsset) {
    ZORVAN_OPTIONAL(order);
    type.Main("order");
}

namespace {

// Refers to the table's order data instead of copying it, so the table must outlive the iterator.
class OrderedClusters final : public ChestClusterIterator {
public:
    OrderedClusters(const FChestClusterOrderData& order, LootArenaLeaf* arena) : order(order), arena(arena) {}

    bool MoveNext() override {
        // After the last round, `current` still points to that round, so callers must check the
        // result of MoveNext.
        if (next == order.clusters.size()) return false;
        current = order.clusters[next++]->CreateChestCluster(arena);
        return true;
    }

private:
    const FChestClusterOrderData& order;
    LootArenaLeaf* arena;
    std::size_t next = 0;
};

} // namespace

void FChestClusterData::Draw(int count, const std::vector<Ptr<ChestChunk>>& excludes,
                             std::vector<Ptr<ChestChunk>>& drawn) const {
    auto isExcluded = [&](const Ptr<ChestChunk>& chest) {
        return std::ranges::find(excludes, chest) != excludes.end();
    };
    // A negative count becomes 0 first, because the cast to an unsigned type would turn it into a
    // huge number.
    const auto wanted = static_cast<std::size_t>(std::max(count, 0));
    drawn.clear();
    // Looks only at the first `wanted` pins. With a count of 2 and the pins A, B and C, an
    // excluded A leaves a place that C does not take. The list of chests can fill it.
    for (std::size_t i = 0; i < std::min(pinChests.size(), wanted); ++i)
        if (!isExcluded(pinChests[i])) drawn.push_back(pinChests[i]);

    // The pinned chests count towards the wanted number. If `stable` is true, they take the places of the first chests
    // in the list. So after two pinned chests, the third chest of the list follows.
    const std::size_t limit = std::min(wanted, chests.size());
    if (stable) {
        while (drawn.size() < limit) drawn.push_back(chests[drawn.size()].chestClass);
        return;
    }
    std::vector<FChestPriority> candidates = chests;
    std::erase_if(candidates, [&](const FChestPriority& chest) { return isExcluded(chest.chestClass); });
    // The limit counts the whole list, including excluded chests, so the candidates can run out
    // first. With a count of 3, no pins and a list of 4 chests of which 2 are excluded, the round
    // gets 2 chests.
    while (drawn.size() < limit && !candidates.empty()) {
        const int index =
            CollectionExtention::RandomElementAt(candidates, [](const auto& chest) { return chest.prior; });
        // A negative index is treated as 0, so the first candidate is taken.
        const auto chest = candidates.begin() + std::max(index, 0);
        drawn.push_back(chest->chestClass);
        candidates.erase(chest);
    }
    // The pinned chests were added first, so without this they would always have the first places.
    CollectionExtention::Shuffle(drawn);
}

void ChestClusterSourceAsset::DataLoaded() {
    DataAsset::DataLoaded();
    for (const FChestPriority& chest : cluster.chests)
        if (chest.chestClass) chest.chestClass->LoadData();
    for (ChestChunk* chest : cluster.pinChests)
        if (chest) chest->LoadData();
}

ChestClusterLeaf* ChestClusterSourceAsset::CreateChestCluster(LootArenaLeaf* arena, FProbe*) {
    LoadData(); // necessary because the stage table loads only the clusters in its own list
    auto* leaf = NewOwned<ChestClusterLeaf>(arena);
    leaf->SetArena(arena);
    // Points into this asset, which must therefore outlive the leaf.
    leaf->thisData = &cluster;
    leaf->Construct();
    return leaf;
}

void ChestClusterLeaf::SetArena(LootArenaLeaf* value) {
    thisArena = value;
    SetObject(value->GetObject());
}

void ChestClusterLeaf::Generate(int count, FProbe* probe) {
    currentMuzzle = thisArena->GetRoom()->GetChestSlotMuzzle();
    currentCount = count;
    chestClassCacheList.clear(); // a prize can repeat the round, which may then have the same chests again
    FChestClusterExcludeProbeContext* context = thisArena->GetClusterExcludeContext();
    // The context becomes the probe for the whole round. It carries the exclude list, and the
    // caller's probe stays reachable as its parent.
    context->SetParent(probe);
    Regenerate(context);
}

void ChestClusterLeaf::Regenerate(FProbe* probe) {
    GenerateInternal(currentMuzzle, currentCount, thisArena->GetRegenConsume(), thisArena->GetRerollConsume(), probe);
}

void ChestClusterLeaf::GenerateInternal(RoomInteractorSlotMuzzleLeaf* muzzle, int count, ChestRegenConsumeLeaf* regen,
                                        ChestRerollConsumeLeaf* reroll, FProbe* probe) {
    constexpr int MostRepeats = 20;
    const Ptr<ChestChunk>& regenChest = DungeonStageTableAsset::GetCommon().regenChestClass;
    std::vector<Ptr<ChestChunk>> old = chestClassCacheList;
    // The regen chest is added after the draw, so it must not take part in the comparison with the
    // new chests.
    std::erase(old, regenChest);

    std::vector<Ptr<ChestChunk>> noExcludes;
    auto* context = Cast<FChestClusterExcludeProbeContext>(probe);
    std::vector<Ptr<ChestChunk>>& excludes = context ? context->chests : noExcludes;
    thisData->Draw(count, excludes, chestClassCacheList);
    // Draws again while the round has the same chests as before, in whatever order: B, A counts as
    // a repeat of A, B. The limit ends the loop when no other choice exists, such as two chests
    // for two places.
    for (int repeat = 0; repeat < MostRepeats && std::ranges::is_permutation(chestClassCacheList, old); ++repeat)
        thisData->Draw(count, excludes, chestClassCacheList);
    // Runs after the repeats, so that rejected draws exclude nothing. Without a context, the list
    // is local and is lost at the end of the method.
    for (const Ptr<ChestChunk>& chest : chestClassCacheList)
        if (chest->GetCategory() == EChestCategory::Stone || chest->GetCategory() == EChestCategory::Shop)
            excludes.push_back(chest);
    if (regen && regen->HasJob() && !chestClassCacheList.empty()) chestClassCacheList.push_back(regenChest);

    ChestDirectorLeaf& director = *ChestDirectorLeaf::Get();
    director.clusterPointer = this;
    director.Generate(chestClassCacheList, muzzle, probe);
    if (!reroll) return;
    for (const Ptr<ChestChunk>& chest : director.GetChests()) {
        auto* cardChest = Cast<CardChestLeaf>(chest->GetChest());
        const CardClusterLeaf* cards = CardDirectorLeaf::Get()->GetCluster(chest->GetCategory());
        if (cardChest && cards && cards->thisData->rerollable) cardChest->SetRerollConsume(reroll);
    }
}

void ChestClusterOrderTableAsset::DataLoaded() {
    DataAsset::DataLoaded();
    // The record's described fields do not include sourceAsset, so it is set here.
    order.sourceAsset = this;
}

Ref<ChestClusterIterator> ChestClusterOrderTableAsset::GetClusters(LootArenaLeaf* arena, FProbe*) {
    return MakeRef<OrderedClusters>(order, arena);
}

} // namespace Zorvan::Game
