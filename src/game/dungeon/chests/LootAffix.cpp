#include "game/dungeon/chests/LootAffix.h"

#include "engine/core/Describe.h"
#include "game/dungeon/arenas/LootArena.h"
#include "game/dungeon/chests/ChestConsume.h"
#include "game/dungeon/directors/GadgetDirector.h"
#include "game/dungeon/stages/StageTable.h"
#include "game/items/descriptions/AutoFillDescription.h"
#include "game/screens/DungeonHUD.h"
#include "game/screens/battle/BattleStatePanel.h"
#include "game/screens/battle/BattleWindow.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(LootAffixSourceAsset, DualChestAffixSourceAsset, MajorChestAffixSourceAsset);
ZORVAN_FIELDS(RegenAffixSourceAsset, consume);
ZORVAN_FIELDS(RerollAffixSourceAsset, consume);
ZORVAN_RECORD(FRewardAffixData, affixes);
ZORVAN_RECORD(FRewardAffixDescription, article, annotation);
ZORVAN_DESCRIBE(RewardAffixSourceAsset) {
    ZORVAN_OPTIONAL(symbol, reward, description);
    type.Main("reward");
}

namespace {

/// Stands in for an arena's rounds for two steps, and with the second hands them back.
class WrappingClusters : public ChestClusterIterator {
public:
    explicit WrappingClusters(LootArenaLeaf* arena) : arena(arena), wrapped(arena->clusterIterator.Get()) {}

    bool MoveNext() final {
        if (++step == 1) return MoveFirst();
        if (step > 2) return false;
        arena->clusterIterator = wrapped;
        return MoveSecond();
    }

protected:
    LootArenaLeaf* arena;
    Ref<ChestClusterIterator> wrapped;

    virtual bool MoveFirst() = 0;
    virtual bool MoveSecond() = 0;
    bool MoveWrapped() {
        const bool hasNext = wrapped->MoveNext();
        current = wrapped->GetCurrent();
        return hasNext;
    }

private:
    int step = 0;
};

class DualClusters final : public WrappingClusters {
public:
    using WrappingClusters::WrappingClusters;

private:
    bool MoveFirst() override { return MoveWrapped(); }
    bool MoveSecond() override { return true; }
};

class MajorClusters final : public WrappingClusters {
public:
    using WrappingClusters::WrappingClusters;

private:
    bool MoveFirst() override {
        MoveWrapped();
        if (auto* major = DungeonStageTableAsset::GetCommon().GetChestCluster(EChestClusterCategory::Major))
            current = major->CreateChestCluster(arena);
        return current != nullptr;
    }
    bool MoveSecond() override { return MoveWrapped(); }
};

void GrantJobs(ChestConsumeLeaf* consume, const FChestConsumeData& jobs) {
    if (consume) consume->InsertJob(static_cast<float>(jobs.stonePrice), jobs.amount);
}

} // namespace

void DualChestAffixLeaf::Affect(LootArenaLeaf* arena, FProbe*) {
    arena->clusterIterator = MakeRef<DualClusters>(arena);
}

void MajorChestAffixLeaf::Affect(LootArenaLeaf* arena, FProbe*) {
    arena->clusterIterator = MakeRef<MajorClusters>(arena);
}

void RegenAffixLeaf::Affect(LootArenaLeaf* arena, FProbe*) { GrantJobs(arena->GetRegenConsume(), *consumeDataPointer); }

void RerollAffixLeaf::Affect(LootArenaLeaf* arena, FProbe*) {
    GrantJobs(arena->GetRerollConsume(), *consumeDataPointer);
}

AffixLeaf* DualChestAffixSourceAsset::CreateAffix(SkillLeaf* asking, FProbe*) {
    return asking->NewLeaf<DualChestAffixLeaf>();
}

AffixLeaf* MajorChestAffixSourceAsset::CreateAffix(SkillLeaf* asking, FProbe*) {
    return asking->NewLeaf<MajorChestAffixLeaf>();
}

AffixLeaf* RegenAffixSourceAsset::CreateAffix(SkillLeaf* asking, FProbe*) {
    auto* leaf = asking->NewLeaf<RegenAffixLeaf>();
    leaf->consumeDataPointer = &consume;
    return leaf;
}

AffixLeaf* RerollAffixSourceAsset::CreateAffix(SkillLeaf* asking, FProbe*) {
    auto* leaf = asking->NewLeaf<RerollAffixLeaf>();
    leaf->consumeDataPointer = &consume;
    return leaf;
}

void RewardAffixLeaf::Construct() {
    LootAffixLeaf::Construct();
    for (LootAffixSourceAsset* source : thisData->affixes)
        if (auto* affix = source ? source->GetAffix<LootAffixLeaf>(this, nullptr) : nullptr)
            lootAffixList.push_back(affix);
}

void RewardAffixLeaf::Affect(LootArenaLeaf* arena, FProbe* probe) {
    const bool isFirstRound = ChestDirectorLeaf::Get()->GetLootRound() == 0;
    const BattleWindow* window = DungeonHUDLeaf::FindBattleWindow();
    if (isFirstRound && window)
        window->GetBattleStatePanel()->AnnotateArenaLoot(descriptionData->annotation.GetText(), probe);
    for (LootAffixLeaf* affix : lootAffixList)
        if (isFirstRound || Cast<DualChestAffixLeaf>(affix)) affix->Affect(arena, probe);
}

void RewardAffixSourceAsset::OnLoaded() {
    AffixSourceAsset::OnLoaded();
    if (symbol.empty()) symbol = AutoFillDescriptionLibrary::GenerateName("RewardAffix", GetName());
}

AffixLeaf* RewardAffixSourceAsset::CreateAffix(SkillLeaf* asking, FProbe*) {
    auto* leaf = NewFor<RewardAffixLeaf>(asking);
    leaf->thisData = &reward;
    leaf->descriptionData = &description;
    leaf->Construct();
    return leaf;
}

} // namespace Zorvan::Game
