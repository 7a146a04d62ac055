/*
 * Changes the start of an arena's sequence of chest rounds by putting a wrapping iterator in place
 * of the arena's own. Affect creates the wrapper, which takes over the iterator that the arena has
 * at that moment, so a second affix wraps the first. The wrapper supplies two rounds, and later
 * ones come from the wrapped iterator.
 */
#include "game/dungeon/chests/ChestAffix.h"

#include "engine/core/Describe.h"
#include "game/dungeon/arenas/LootArena.h"
#include "game/dungeon/stages/StageTable.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(DualChestAffixSourceAsset, MajorChestAffixSourceAsset);

namespace {

/// Base class for iterators that change an arena's first round of chests. Such an iterator replaces the arena's own
/// iterator, and puts that one back when the second round begins.
class WrappingClusters : public ChestClusterIterator {
public:
    explicit WrappingClusters(LootArenaLeaf* arena) : arena(arena), wrapped(arena->clusterIterator.Get()) {}

    bool MoveNext() final {
        // The first call gives step 1 and the second gives step 2, which also hands the arena back
        // its own iterator.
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
        // Copies the round, so that GetCurrent on the wrapper gives the same one.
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
    // Leaves current and the wrapped iterator as they are. Own rounds A, B thus become A, A, B.
    bool MoveSecond() override { return true; }
};

class MajorClusters final : public WrappingClusters {
public:
    using WrappingClusters::WrappingClusters;

private:
    bool MoveFirst() override {
        // Uses up the arena's own first round, so own rounds A, B become major, B. Without a major
        // cluster in the table, A stays current.
        MoveWrapped();
        if (auto* major = DungeonStageTableAsset::GetCommon().GetChestCluster(EChestClusterCategory::Major))
            current = major->CreateChestCluster(arena);
        return current != nullptr;
    }
    bool MoveSecond() override { return MoveWrapped(); }
};

} // namespace

void DualChestAffixLeaf::Affect(LootArenaLeaf* arena, FProbe*) {
    arena->clusterIterator = MakeRef<DualClusters>(arena);
}

void MajorChestAffixLeaf::Affect(LootArenaLeaf* arena, FProbe*) {
    arena->clusterIterator = MakeRef<MajorClusters>(arena);
}

AffixLeaf* DualChestAffixSourceAsset::CreateAffix(SkillLeaf* asking, FProbe*) {
    return asking->NewLeaf<DualChestAffixLeaf>();
}

AffixLeaf* MajorChestAffixSourceAsset::CreateAffix(SkillLeaf* asking, FProbe*) {
    return asking->NewLeaf<MajorChestAffixLeaf>();
}

} // namespace Zorvan::Game
