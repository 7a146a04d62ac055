/*
 * Plays dungeon fights under known numbers and checks how they fill, score and end. BeginWith
 * starts the game, writes a legion and scales into the shared tables and then begins the run, so
 * that the budget of enemies, the score and the time can be worked out by hand. The tests then
 * enter a fight, let time pass or kill enemies one by one, and compare what the directors and
 * arenas hold. Turrets, runes and the sweep that ends a fight are tried in the same way.
 */
#include "game/dungeon/DungeonTest.h"
#include "game/dungeon/arenas/RewardArena.h"
#include "game/dungeon/gadgets/InteractorDescriptor.h"
#include "game/dungeon/gadgets/Turret.h"
#include "game/dungeon/gadgets/TurretModel.h"
#include "game/dungeon/rooms/Room.h"
#include "game/dungeon/rooms/RoomSlotMuzzle.h"
#include "game/roles/enemies/EnemyGrade.h"
#include "game/roles/enemies/EnemyVessel.h"
#include "game/screens/PercentBar.h"
#include "tree/ammo/Bullet.h"

namespace Zorvan::Game {

namespace {

class CombatTest : public DungeonTest {
protected:
    static EnemyGradeAsset* Kind(const std::string& name) {
        return Assets::Load<EnemyGradeAsset>("enemies/" + name + "/grades.json");
    }

    /// Gives all first fights this legion and these scales. They last 20 seconds before they are scaled.
    static void BeginWith(const FEnemyLegionData& legion, float countScale, float durationScale) {
        // The tables are changed between the start of the game and Begin, so that the run already
        // begins with the new numbers.
        StartGame();
        for (const auto& stage : Table().stages) {
            for (const auto& source : stage->stage.battleList) {
                auto* combat = Cast<CombatArenaSourceBranch>(source);
                if (!combat) continue;
                combat->combat.spawnFieldSize = 1;
                combat->combat.enemyOrders.front()->order.legions.front().source->legion = legion;
            }
        }
        FEnemyGenerationData& generation = Table().enemyGenerations.front()->generation;
        generation.spawnCountScale = countScale;
        generation.combatDurationScale = durationScale;
        FCombatArenaMiscData& rules = Table().common.combatArenaDefine->combat;
        rules.timer.duration = 20;
        rules.scoreboard.excellentScore = 40;
        rules.enemySpawn = {};
        Begin();
    }
    static FEnemyLegionData Only(const std::string& kind) { return {{{Kind(kind), 1}}, {}}; }
    static float EachSupply() { return EnemyDirectorLeaf::GetSupply(*Enemies().front()); }
};

TEST_F(CombatTest, WavesPauseOneEnemyAfterTheBudgetIsSpentAndGoOnWhenThereIsRoom) {
    BeginWith(Only("goblin"), 0.3f, 1);
    EnterFirstFight();
    EXPECT_EQ(EnemyDirectorLeaf::Get()->GetEnemySupplyMax(), 30);
    Driver::Play(4, 30);
    // This is how many enemies it takes for their supply to reach 30. With 4 each it would be 8,
    // as 30 / 4 is 7.5, and 9 would stand there, because the waves pause one enemy later.
    const auto filling = static_cast<std::size_t>(std::ceil(30 / EachSupply()));
    ASSERT_EQ(Enemies().size(), filling + 1);

    ASSERT_TRUE(KillOne()); // the living still use up the budget
    Driver::Play(2, 30);
    EXPECT_EQ(Enemies().size(), filling);
    // Now the living no longer fill the budget, so the waves go on until they are one enemy past
    // it again.
    ASSERT_TRUE(KillOne());
    Driver::Play(3, 30);
    EXPECT_EQ(Enemies().size(), filling + 1);

    // The fight ends while the waves are paused. The deaths of the sweep must not start them again.
    EndFight();
    Driver::Play(2, 30);
    EXPECT_TRUE(Enemies().empty());
}

TEST_F(CombatTest, ALegionSharesOutTheBudgetAndChangesWithItsTasks) {
    // The weights 2 and 1 split the budget of 30 into 20 rats and 10 bats. The task comes after a
    // quarter of the fight, which lasts 20 * 0.4 = 8 seconds, so at 2 seconds.
    BeginWith({{{Kind("rat"), 2}, {Kind("bat"), 1}}, {{0.25f, {{Kind("goblin"), 1}}, {}}}}, 0.3f, 0.4f);
    EnterFirstFight();
    const auto& depots = EnemyDirectorLeaf::Get()->legionPointer->GetDepots();
    ASSERT_EQ(depots.size(), 2u);
    const auto rats = std::ranges::count_if(
        Enemies(), [](const auto& enemy) { return enemy->GetEnemy()->gradeData == &Kind("rat")->grade; });
    // A depot holds what has not appeared yet, so the rats that already stand there are taken off
    // its share.
    EXPECT_EQ(depots[0].stack, 20 - rats);
    EXPECT_EQ(depots[1].stack, 10 - (std::ssize(Enemies()) - rats));

    PlayUntil("the task", [&] { return depots.size() == 1; });
    EXPECT_NEAR(Arena().GetBattleTimer()->timeValue, 2, 0.1f);
    EXPECT_EQ(depots[0].data.enemy, Kind("goblin"));
}

TEST_F(CombatTest, AnExcellentFightTakesTheScaledScoreAndLastsTheScaledTime) {
    BeginWith(Only("goblin"), 1.2f, 0.5f);
    EnterFirstFight("Dual", "Proud");
    const BattleScoreboardLeaf& board = *Combat().GetBattleScoreboard();
    const auto& reward = dynamic_cast<RewardArenaLeaf&>(*Arena().GetNextArenas().front());
    // This makes 30, the score up to which the loop below kills.
    EXPECT_FLOAT_EQ(board.GetArenaExcellentScore(), 40 * 1.25f * 1.2f * 0.5f);
    EXPECT_FLOAT_EQ(Arena().GetBattleTimer()->durationValue, 10);

    while (board.GetScore() < 30) {
        // This is asked before each kill, so a reward that comes too early fails.
        EXPECT_FALSE(reward.IsExcellentAchieved());
        PlayUntil("an enemy", KillOne);
    }
    EXPECT_TRUE(reward.IsExcellentAchieved());

    // Enemies that the sweep kills give neither score nor stones.
    const float score = board.GetScore();
    const auto stones = Purse().GetStone();
    PlayUntil("the end of the time", [] { return !Arena().GetBattleTimer()->IsPlaying(); });
    ASSERT_FALSE(Enemies().empty());
    // This stops in the middle of the sweep: the fight still counts as running, but nobody is left
    // to kill. Score and stones are compared once it is over.
    Driver::Play(1.2f, 30);
    EXPECT_TRUE(StageDirectorLeaf::Get()->IsFighting());
    EXPECT_FALSE(KillOne()) << "the sweep has missed one";
    PlayUntil("the end of the sweep", [] { return !StageDirectorLeaf::Get()->IsFighting(); });
    EXPECT_EQ(board.GetScore(), score);
    EXPECT_EQ(Purse().GetStone(), stones);
}

TEST_F(CombatTest, AFightThatIsEndedTwiceLeavesTheHeroAsVulnerableAsBefore) {
    Begin();
    EnterFirstFight();
    Stage().FinishArena();
    PlayUntil("the flight to the reward", [] { return HeroBranch::Get()->GetTeleport()->flyingFlag; });
    // The fight is ended again while the hero is still flying to the reward from the first end.
    EndFight();
    EXPECT_FALSE(HeroBranch::Get()->GetHeroSurvive()->IsIncollideble());
}

TEST_F(CombatTest, TurretsFireInTurnOnceInEachCycleAndGoWithTheRoom) {
    BeginWith({}, 1, 1);
    EnterFirstFight("", "Furnace");
    const std::vector<GadgetObstacle*> turrets = Arena().GetRoom()->GetCombatSlotMuzzle()->GetGadgets();
    ASSERT_EQ(turrets.size(), 3u);
    auto shots = [] { return Arena().GetRoomRootSlot()->GetAllBelow<BulletAmmoChunk>(false); };
    auto playTo = [](float time) { PlayUntil("the time", [&] { return Arena().GetBattleTimer()->timeValue > time; }); };

    Table().enemyGenerations.front()->generation.enemyRank = 2;
    EnemyVesselDefine::Get()->rankGrow.attackScale = 0.1f;
    StageDirectorLeaf::SetDungeonSubLevel(3);
    // Rank 2 with a growth of 0.1 gives 1.2, and the 1.3 goes with sub level 3.
    EXPECT_FLOAT_EQ(Cast<TurretChunk>(turrets[0])->GetTurret()->CalculateGetAttackScale(), 1.2f * 1.3f);

    playTo(2); // the turrets fire after 2.5, 5 and 7.5 seconds of each cycle of 9
    EXPECT_TRUE(shots().empty());
    // The bar fills up to the turret's own shot. The second one fires after 5 seconds, so 2
    // seconds make 0.4.
    EXPECT_NEAR(Cast<TurretChunk>(turrets[1])->GetTurret()->GetTurretModel()->energyBar->GetProgress(), 0.4f, 0.03f);
    playTo(2.7f);
    ASSERT_FALSE(shots().empty());
    // The bullet is close to the first turret, so that is the one that has begun the cycle.
    EXPECT_LT(Length(shots().front()->GetNode().GetPosition() - turrets[0]->GetNode().GetPosition()), 1);
    const Ptr<BulletAmmoChunk> stray = shots().front();
    // This puts the bullet outside the fence, which has until 2.9 seconds to remove it.
    stray->GetNode().SetPosition(Vec3(31, 0, 0));
    playTo(2.9f);
    EXPECT_FALSE(IsLive(stray)) << "the fence around the dungeon removes it";
    playTo(9.5f);
    // The second cycle began at 9 seconds, so the first turret has waited 0.5 of its 2.5 seconds,
    // which makes 0.2.
    EXPECT_NEAR(Cast<TurretChunk>(turrets[0])->GetTurret()->GetTurretModel()->energyBar->GetProgress(), 0.2f, 0.03f);

    EndFight();
    for (const GadgetObstacle* turret : turrets) EXPECT_FALSE(IsLive(turret));
}

TEST_F(CombatTest, ARuneIsAnnouncedOnItsGateAndStrengthensEveryEnemy) {
    BeginWith(Only("goblin"), 1, 1);
    Loot();
    DungeonArenaLeaf& fight = *Arena().GetNextArenas().front();
    fight.SetEliteAffixClass(Content<LegionRuneChunk>("runes.json#Rune_Ironclad"));
    auto* panel = NewOwned<InteractorWidgetStream>(&fight);
    Gates().front()->GetGate()->GetDescriptor()->Describe(panel);
    ASSERT_EQ(panel->articleList.size(), 2u);
    EXPECT_EQ(panel->articleList[0].team, ETeamCategory::Friendly);
    EXPECT_TRUE(panel->articleList[1].elite);
    EXPECT_NE(panel->articleList[1].text.find("60%"), std::string::npos) << panel->articleList[1].text;

    TakeGate();
    auto firstHealth = [] {
        PlayUntil("an enemy", [] { return !Enemies().empty() && Enemies().front()->GetEnemyObject()->IsAlive(); });
        return Enemies().front()->GetEnemyObject()->GetEnemyState()->GetHealth();
    };
    // The 60% that the gate announces must show as 1.6 times the health. The fight with the rune
    // comes first, so the second one also proves that enemies from the pool do not keep its
    // strength.
    const float strengthened = firstHealth();
    EndFight();
    Stage().SetArenaLevel(0); // the same fight comes again, with the enemies from the pool
    Loot();
    Arena().GetNextArenas().front()->SetEliteAffixClass(nullptr);
    TakeGate();
    EXPECT_NEAR(strengthened / firstHealth(), 1.6f, 0.05f);
}

} // namespace

} // namespace Zorvan::Game
