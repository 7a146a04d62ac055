/*
 * Checks the dungeon's tables and room files directly, without playing a run. The fixture starts
 * the game, and the tests then begin from the shared stage table. Two of them follow the order
 * tables at a junior and a senior level, from each position to its gates, arena kinds and loot
 * rounds. The other two go through the arena sources of the stages, one for their start data and
 * one for the rooms they refer to.
 */
#include <set>
#include <span>

#include "engine/physics/Collider.h"
#include "game/dungeon/DungeonTest.h"
#include "game/dungeon/arenas/AdventureArena.h"
#include "game/dungeon/arenas/LobbyArena.h"
#include "game/dungeon/arenas/RestArena.h"
#include "game/dungeon/arenas/RewardArena.h"
#include "game/dungeon/cards/CardTable.h"
#include "game/dungeon/rooms/Room.h"
#include "game/dungeon/rooms/RoomPlan.h"
#include "game/dungeon/rooms/RoomSlotMuzzle.h"

namespace Zorvan::Game {

namespace {

/// Looks for content that would stop a run, also where a played test never comes.
class DungeonContentTest : public DungeonTest {
protected:
    DungeonContentTest() { StartGame(); }

    static std::vector<const DungeonArenaSourceBranch*> AllSources() {
        std::vector<const DungeonArenaSourceBranch*> sources;
        for (const auto& stage : Table().stages)
            sources.insert(sources.end(), stage->stage.arenas.begin(), stage->stage.arenas.end());
        return sources;
    }
    // Requires at least two chests, one of them neither a shop nor a stone chest, and a card
    // cluster for the category of each. An empty round fails too, as any_of finds nothing in it.
    static void ExpectARoundThatCanEnd(const ChestClusterSourceAsset* source) {
        ASSERT_NE(source, nullptr);
        SCOPED_TRACE(source->GetPath());
        // An earlier round may have used up the stone chests and the shops, and a major round has room for one shop.
        auto canBeTaken = [](const FChestPriority& chest) {
            return chest.chestClass->GetCategory() != EChestCategory::Shop &&
                   chest.chestClass->GetCategory() != EChestCategory::Stone;
        };
        EXPECT_TRUE(std::ranges::any_of(source->cluster.chests, canBeTaken));
        EXPECT_GE(source->cluster.chests.size(), 2u);
        for (const FChestPriority& chest : source->cluster.chests)
            EXPECT_NE(CardTableAsset::Get()->GetChestClusters(chest.chestClass->GetCategory()), nullptr)
                << chest.chestClass->sourceAsset->chestName;
    }
    static void ExpectLoot(const ChestClusterOrderTableAsset* order) {
        ASSERT_NE(order, nullptr);
        EXPECT_GT(order->GetClusterCount(), 0);
        if (order->order.GetCategory() == EChestClusterCategory::Complete) {
            EXPECT_EQ(order->GetClusterCount(), 1);
        }
        for (const auto& cluster : order->order.clusters) ExpectARoundThatCanEnd(cluster);
    }
    static void ExpectPosition(const FDungeonArenaOrderData& position, int dungeonLevel) {
        const FDungeonStageCommonData& common = Table().common;
        const ChestClusterOrderTableAsset* loot =
            common.rewardArenaMiscAsset->GetOrder(position.chest->category, dungeonLevel);
        // A fatal failure inside ExpectLoot returns only from there. Without this wrapper the code
        // would go on to use a null order below.
        ASSERT_NO_FATAL_FAILURE(ExpectLoot(loot));
        EXPECT_FALSE(position.arena->arenas.empty());
        for (const FDungeonArenaGenerationData& gate : position.arena->arenas) {
            for (const FDungeonArenaGenerationPriority& define : gate.defines) {
                const DungeonArenaMiscAsset* misc = define.misc;
                // An adventure is checked as an elite combat: from here on, the gate class and the
                // arenas are looked up for the replaced misc.
                if (Cast<AdventureArenaMiscAsset>(misc)) misc = common.eliteCombatArenaMiscAsset;
                EXPECT_NE(common.GetGateClass(misc), nullptr) << misc->symbol;
                for (const auto& stage : Table().stages)
                    EXPECT_NE(stage->stage.GetArenas(misc), nullptr) << misc->symbol << " in " << stage->GetPath();
                if (const auto* rest = Cast<RestArenaMiscAsset>(misc)) {
                    ASSERT_NO_FATAL_FAILURE(ExpectLoot(rest->GetOrder(dungeonLevel)));
                    // If the loot of this position has 2 rounds, a rest offered at the same
                    // position must have 2 as well.
                    EXPECT_EQ(rest->GetOrder(dungeonLevel)->GetClusterCount(), loot->GetClusterCount())
                        << "a resumed rest counts on it";
                }
            }
        }
    }
};

TEST_F(DungeonContentTest, EveryPositionHasGatesArenasAndLoot) {
    const FDungeonStageCommonData& common = Table().common;
    EXPECT_TRUE(common.exitDungeonGateClass);
    EXPECT_NE(common.GetGateClass(Cast<DungeonArenaMiscAsset>(common.lobbyArenaMiscAsset)), nullptr);
    for (const int level : {0, common.seniorLevel}) {
        const auto& tables = common.IsSenior(level) ? Table().seniorOrderTables : Table().juniorOrderTables;
        ASSERT_FALSE(tables.empty());
        for (const auto& table : tables) {
            // The first position is checked apart, by its single chest cluster, and the loop
            // covers the others from index 1. Two entries are the least that give both parts
            // something to check.
            ASSERT_GE(table->orders.size(), 2u);
            ExpectARoundThatCanEnd(common.GetChestCluster(table->orders.front().chest->category));
            for (std::size_t i = 1; i < table->orders.size(); ++i) {
                SCOPED_TRACE(Concat("level ", level, ", stage ", &table - tables.data(), ", position ", i));
                ExpectPosition(table->orders[i], level);
            }
        }
    }
}

TEST_F(DungeonContentTest, EveryKindOfArenaAndChestOccursInBothRuns) {
    const FDungeonStageCommonData& common = Table().common;
    for (const int level : {0, common.seniorLevel}) {
        // Lobby, reward and the regeneration chest are entered beforehand, since the loops below
        // only collect what gates define and what the clusters of the loot orders contain.
        std::set<std::string> kinds = {common.lobbyArenaMiscAsset->symbol, common.rewardArenaMiscAsset->symbol};
        std::set<EChestCategory> categories = {common.regenChestClass->GetCategory()};
        for (const auto& table : common.IsSenior(level) ? Table().seniorOrderTables : Table().juniorOrderTables)
            for (const FDungeonArenaOrderData& position : std::span(table->orders).subspan(1)) {
                for (const FDungeonArenaGenerationData& gate : position.arena->arenas)
                    for (const auto& define : gate.defines) kinds.insert(define.misc->symbol);
                const auto* loot = common.rewardArenaMiscAsset->GetOrder(position.chest->category, level);
                for (const auto& round : loot->order.clusters)
                    for (const auto& chest : round->cluster.chests) categories.insert(chest.chestClass->GetCategory());
            }
        // Only the numbers are compared. A kind that no gate defines leaves the set too small, and
        // so do two miscs with the same symbol.
        EXPECT_EQ(kinds.size(), common.arenaMiscs.size()) << "level " << level;
        for (int category = 1; category < static_cast<int>(EChestCategory::Count); ++category)
            EXPECT_TRUE(categories.contains(EChestCategory(category))) << category << " at level " << level;
    }
}

TEST_F(DungeonContentTest, EveryArenaCanBeginAndBeFoundAgain) {
    // A default order stands for the start of a run: the first enemy generation must compare equal
    // to it, and every combat arena needs a legion for it.
    const FStageOrderData beginning;
    EXPECT_EQ(IStageOrder::Compare(Table().enemyGenerations.front()->generation, beginning), 0);
    for (const auto& stage : Table().stages)
        EXPECT_TRUE(stage->stage.lobbyPointer && stage->stage.rewardPointer) << stage->GetPath();

    std::set<std::string> names;
    for (const DungeonArenaSourceBranch* source : AllSources()) {
        SCOPED_TRACE(source->mazeName);
        EXPECT_TRUE(names.insert(source->mazeName).second);
        if (const auto* combat = Cast<CombatArenaSourceBranch>(source)) {
            EXPECT_NE(combat->combat.GetEnemyLegion(beginning), nullptr);
            continue;
        }
        ASSERT_NE(source->GetStartEffectSource(), nullptr);
        const FArenaCameraShiftEffectData& shift = source->GetStartEffectSource()->shiftEffect;
        // The shift must finish after 0, may stop at that moment or later, and must stop before
        // the duration is over: 1, 1 and 2 would pass, 1, 2 and 2 would not.
        EXPECT_TRUE(0 < shift.finishTime && shift.finishTime <= shift.stopTime && shift.stopTime < shift.duration);
    }
}

TEST_F(DungeonContentTest, RoomsHaveOpenFloorWhereverSomethingAppears) {
    std::set<std::string> files;
    for (const DungeonArenaSourceBranch* source : AllSources()) files.insert(source->arena.roomReference.GetId());
    EXPECT_GE(files.size(), 12u);
    for (const std::string& file : files) {
        SCOPED_TRACE(file);
        const auto* original = Assets::Load<DungeonRoomBranch>(file);
        ASSERT_NE(original, nullptr);
        DungeonRoomBranch& branch = Instantiate(*original);
        branch.Construct();
        const FDungeonRoomData& room = branch.room;

        std::vector<Rect> obstacles;
        for (const Collider* collider : branch.GetNode().GetAllBelow<Collider>())
            if (const int layer = collider->GetNode().layer; layer == Layers::Block)
                obstacles.push_back(collider->GetBounds());
        // Checks a box of the given size, widened by 0.3 on each side, against the plan and the
        // obstacles. Without a size, reach is 0.3 and steps is 1, so the four corners are tried.
        // For 6 by 6, reach is 3.3 and steps is 7, which gives 64 points about 0.94 apart. The
        // margin also keeps steps from being 0 in the division below.
        auto expectOpen = [&](const char* what, Vec2 center, Vec2 size = Vec2(0)) {
            const Vec2 reach = size / 2.0f + 0.3f; // space for the feet of a role
            // The steps from corner to corner are too small to miss a letter of the plan.
            const Vec2 steps = glm::ceil(reach * 2.0f);
            for (float x = 0; x <= steps.x; ++x)
                for (float y = 0; y <= steps.y; ++y) {
                    const Vec2 place = center - reach + reach * 2.0f * Vec2(x, y) / steps;
                    EXPECT_TRUE(branch.Get<RoomPlan>()->IsFloor(place))
                        << what << " meets a wall at " << place.x << ", " << place.y;
                }
            for (const Rect& obstacle : obstacles) {
                // Distance of the centres on each axis, less half the obstacle and the reach. One
                // positive axis is enough to keep the boxes apart, and touching counts as a hit.
                // An obstacle 2 wide whose centre is 1.5 away in x leaves 1.5 - 1 - 0.3 = 0.2
                // beside a single point, which passes whatever y is.
                const Vec2 gap = glm::abs(obstacle.GetCenter() - center) - obstacle.GetSize() / 2.0f - reach;
                EXPECT_TRUE(gap.x > 0 || gap.y > 0)
                    << what << " meets something at " << obstacle.x << ", " << obstacle.y;
            }
        };

        expectOpen("the middle", Vec2(0), Vec2(6, 6));
        expectOpen("the start", room.playerStart->GetPosition());
        // Closer than 3 to the origin means that the start lies inside the open middle checked
        // above.
        EXPECT_LT(Length(room.playerStart->GetPosition()), 3);
        expectOpen("the spawn field", room.spawnFieldSlot->GetPosition());
        for (const Collider* field : room.spawnFieldSlot->GetAllBelow<Collider>()) {
            EXPECT_GT(field->GetBounds().GetSize().x, 0);
            expectOpen("a spawn field", field->GetBounds().GetCenter(), field->GetBounds().GetSize());
        }
        for (const FRoomNamedSlot& slot : room.combatSlotMuzzle->muzzle.slots)
            expectOpen("a turret", slot.node->GetPosition());
        // Each row is tried at every length, since GetTransform takes the number of places as well
        // as the index. That makes 10 places for the chests, with the extra one switched on, and 6
        // for the gates.
        for (RoomInteractorSlotMuzzleLeaf* row : {branch.GetChestSlotMuzzle(), branch.GetGateSlotMuzzle()}) {
            EXPECT_EQ(row->defineData->center->GetPosition().x, 0);
            const bool isChests = row == branch.GetChestSlotMuzzle();
            row->hasExtra = isChests;
            for (int count = 1; count <= (isChests ? 4 : 3); ++count)
                for (int i = 0; i < count; ++i)
                    expectOpen("a chest or gate", row->GetTransform(i, count, nullptr).first.position);
        }
        branch.GetNode().DestroyNow();
    }
}

} // namespace

} // namespace Zorvan::Game
