/*
 * Plays whole sessions, from the title through home and dungeon to logout or restart, and checks
 * that a player comes out of them with the same things. DescribePlayer turns the live state into a
 * text, which is taken before a trip and compared after it. MakeProgress runs first where a new
 * player's state would otherwise pass for a restored one. The remaining tests cover what a change
 * of scene must leave behind or clear away: the run, heap objects, the music's fade, the hero and
 * the pause.
 */
#include "engine/scene/Time.h"
#include "game/cultivation/DungeonLevelState.h"
#include "game/player/CommonPlayerController.h"
#include "game/player/HeroInventory.h"
#include "game/roles/heroes/HeroSource.h"
#include "game/roles/heroes/HeroTable.h"
#include "game/shell/DungeonGameState.h"
#include "game/shell/ShellTest.h"
#include "game/stats/EquipAffix.h"
#include "game/stats/VesselBattle.h"

namespace Zorvan::Game {
namespace {

using testing::HasSubstr;
using testing::Not;

class JourneyTest : public ShellTest {
protected:
    /// Returns everything that a player would miss as a text to compare. Ids tell the items of two players apart.
    static std::string DescribePlayer(bool withIds = true) {
        const CultivateStateLeaf* state = CultivateStateLeaf::Get();
        const DungeonLevelStateLeaf* levels = state->dungeonLevelStateLeaf;
        std::string text = Concat("hero ", state->GetActiveHeroClass()->_heroSource->_roleName, ", dungeon ",
                                  levels->mainLevelValue, ", best ", levels->bestSubLevelValue, ", exp ",
                                  Crafts().GetExp(), ", stacks ", Crafts().itemList.size(), "\n");
        // Health and attack are worked out from level and gear, so an affix that was lost or
        // counted twice changes the text even if the items are the same.
        for (const HeroCultivationLeaf* hero : state->GetCultivations()) {
            text += Concat(hero->divineStateLeaf->GetLevelName(), ", divine ", hero->divineStateLeaf->divine,
                           ", health ", hero->vesselBattleLeaf->GetHealthMax(), ", attack ",
                           hero->vesselBattleLeaf->GetAttack().GetLow(), ", suite affixes ",
                           hero->equipInventoryLeaf->suiteAffixList.size(), "\n");
        }
        for (const auto* items : {&Belongings().weaponBagLeaf->itemList, &Belongings().armorBagLeaf->itemList}) {
            for (const Ptr<CultivateItemChunk>& item : *items) {
                const CultivateEquipLeaf* equip = item->GetRoot()->GetEquip();
                text +=
                    Concat(equip->GetCommonEquipSource()->GetItemName(), item->GetHolderClass() ? " worn " : " free ",
                           withIds ? equip->GetGuid().ToString() : "", "\n");
            }
        }
        return text;
    }

    /// Changes something in each of the player's files, through the operations that the screens use.
    static void MakeProgress() {
        CultivateStateLeaf* state = CultivateStateLeaf::Get();
        state->dungeonLevelStateLeaf->mainLevelValue = state->dungeonLevelStateLeaf->bestSubLevelValue = 1;
        state->SetActiveHeroClass(HeroTableAsset::Get()->_heroes.back());
        WearArmor(0, 0);
        WearArmor(0, 1);
        Crafts().AddCraft(Substance(), 3);
        Crafts().AddExp(100'000);
        Level().LongCultivate();
    }
};

TEST_F(JourneyTest, EachAccountFindsWhatItLeft) {
    ReachTitle();
    LogIn(Ada);
    ASSERT_NE(DungeonGameModeBranch::Get(), nullptr) << "a new player begins with the first battle";
    SkipTutorials();
    QuitDungeon();
    ASSERT_NE(Worn().weaponItemChunk, nullptr);
    // Ids are left out because the text is compared with that of another new player, whose items
    // have ids of their own.
    const std::string newPlayer = DescribePlayer(false);
    MakeProgress();
    const std::string ada = DescribePlayer();
    EnterDungeon();
    QuitDungeon();
    EXPECT_EQ(DescribePlayer(), ada) << "a run borrows the weapon and the suite's affixes, and gives them back";
    LogOut();

    LogInAndGoHome(Bo);
    EXPECT_EQ(DescribePlayer(false), newPlayer);
    const std::string bo = DescribePlayer();
    LogOut();

    LogIn(Ada);
    ASSERT_NE(HomeGameModeBranch::Get(), nullptr);
    EXPECT_EQ(DescribePlayer(), ada);

    // The accounts are visited in turn, each in a new session, so a file written for the wrong one
    // would show up in the other's text.
    for (const auto& [name, left] : {std::pair(Bo, bo), std::pair(Ada, ada)}) {
        Restart();
        ReachTitle();
        LogIn(name);
        EXPECT_EQ(DescribePlayer(), left) << "after a restart";
    }
    // The quick start was never used here, so the built-in account must not have a folder.
    EXPECT_FALSE(HasSave("admin"));
    for (const char* secret : {Ada, Bo, "100000001", "secret of"}) EXPECT_THAT(log.GetText(), Not(HasSubstr(secret)));
}

TEST_F(JourneyTest, TheQuickStartKeepsItsItems) {
    ReachHome();
    MakeProgress();
    const std::string left = DescribePlayer();
    Restart();
    ReachTitle();
    QuickStart();
    EXPECT_EQ(DescribePlayer(), left);
}

TEST_F(JourneyTest, ALogoutInTheDungeonKeepsTheRunAndNotItsAffixes) {
    ReachHome();
    WearArmor(0, 0);
    WearArmor(0, 1);
    const std::string atHome = DescribePlayer();
    EnterDungeon();
    // Taken separately from the text at home, because the run changes the affixes: a logout must
    // bring back the first text, and resuming the run this one.
    const std::string inTheRun = DescribePlayer();
    const int seed = DungeonGameStateLeaf::Get()->GetDunegonSeed();
    // The stones belong to the run. Their number tells a resumed run from one that was merely
    // begun again with the same seed.
    HeroInventoryLeaf::Get()->craftBagLeaf->AddStone(17);
    const std::int64_t stones = HeroInventoryLeaf::Get()->craftBagLeaf->GetStone();
    DungeonGameStateLeaf::Get()->SaveArchive(nullptr);
    LogOut();
    EXPECT_EQ(AccountProcessorLeaf::Get()->GetCurrent(), nullptr);
    // The state can still be read after the logout, and the affixes of the run must be gone from
    // it.
    EXPECT_EQ(DescribePlayer(), atHome);

    QuickStart();
    ASSERT_NE(DungeonGameStateLeaf::Get(), nullptr);
    EXPECT_EQ(DungeonGameStateLeaf::Get()->GetDunegonSeed(), seed);
    EXPECT_EQ(HeroInventoryLeaf::Get()->craftBagLeaf->GetStone(), stones);
    EXPECT_EQ(DescribePlayer(), inTheRun);

    QuitDungeon();
    // Leaving through Quit clears this flag, unlike the logout above, after which the run was
    // resumed.
    EXPECT_FALSE(ReadSave("admin/Player_admin.sav1")["dungeonPlaying"].AsBool());
    EnterDungeon();
    EXPECT_NE(DungeonGameStateLeaf::Get()->GetDunegonSeed(), seed) << "a run that was left is not resumed";
}

TEST_F(JourneyTest, ALogoutBeforeThePlayerIsLoadedWritesNothing) {
    ReachHome();
    MakeProgress();
    const std::string left = DescribePlayer();
    Restart();
    ReachTitle();
    AccountEntrance::Get()->QuickStart();
    // This is too short for the player to be loaded, so the logout falls into the middle of it.
    // Saving at that moment would put an empty state over the progress made before.
    Driver::Play(0.3f);
    LogOut();
    EXPECT_EQ(AccountProcessorLeaf::Get()->GetCurrent(), nullptr);
    QuickStart();
    EXPECT_EQ(DescribePlayer(), left);
}

TEST_F(JourneyTest, NothingPilesUpFromRoundToRound) {
    ReachTitle();
    std::vector<std::size_t> counts;
    for (int round = 0; round < 4; ++round) {
        LogInAndGoHome(Ada);
        if (round == 0) MakeProgress();
        // The same seed in every round gives the same dungeon, so that differences in the count do
        // not come from chance.
        nextSeed = 1;
        EnterDungeon();
        QuitDungeon();
        LogOut();
        LogInAndGoHome(Bo);
        LogOut();
        counts.push_back(PlainHeap::GetCount());
    }
    // The first rounds may still fill caches and include the one-time progress, so counting starts
    // after the second. Two full rounds lie between the values, and anything kept per round would
    // show.
    EXPECT_EQ(counts[3], counts[1]);
}

TEST_F(JourneyTest, ARunThatHasEndedCannotBeResumed) {
    ReachHome();
    EnterDungeon()->Finish();
    PlayUntil("the result", [] { return Driver::IsActive("/HUD/Result"); });
    // The game tries to save a checkpoint although the run is over. It must not leave one that can
    // be resumed, which a seed of 0 stands for.
    DungeonGameStateLeaf::Get()->SaveArchive(nullptr);
    Restart();
    ReachTitle();
    QuickStart();
    EXPECT_NE(HomeGameModeBranch::Get(), nullptr);
    EXPECT_EQ(ReadSave("admin/Battle_admin.sav1")["dungeon"]["seed"].AsInteger(), 0);
}

TEST_F(JourneyTest, TheMusicFadesOnTheWayDownAndUpAndTheHeroDoesNotComeBack) {
    // Expects the volume to be about half after half a second, anywhere from 0.3 to 0.7 of the
    // full value. The source is looked up before leaving and read again afterwards, so it must
    // live through the start of the change. ASSERT_TRUE needs a function that returns void, and
    // ends the lambda alone.
    const auto expectFade = [](const std::function<void()>& leave) {
        Driver::Play(1, 10);
        const AudioSource* music = CommonPlayerControllerBranch::Get()->GetSymphonic()->GetMusicAudio();
        ASSERT_TRUE(music->IsPlaying());
        const float full = music->volume;
        leave();
        Driver::Play(0.5f, 10);
        EXPECT_NEAR(music->volume, full / 2, full / 5) << "although the game is paused";
    };
    ReachHome();
    expectFade([] { HomeGameModeBranch::Get()->EnterDungeon(); });

    const HeroBranch* hero = WaitForDungeon();
    EXPECT_EQ(HeroCultivationLeaf::Get()->GetHero(), hero->GetHero());
    expectFade([] { DungeonGameModeBranch::Get()->Quit(); });
    WaitForHome();
    // Back at home no hero stands in the scene, so the links to the one from the dungeon must have
    // been cleared.
    EXPECT_EQ(HeroCultivationLeaf::Get()->GetHero(), nullptr);
    EXPECT_EQ(Worn().GetHolderContext()->GetHero(), nullptr);
}

TEST_F(JourneyTest, ThePauseLastsUntilItsLastHolderLetsGo) {
    StartGame();
    GameSystem* game = GameSystem::Get();
    // These serve by their addresses alone: three objects have three addresses, although their
    // values are equal.
    const int menu = 0, death = 0, stranger = 0;
    game->Pause(&menu);
    game->Pause(&death);
    game->Pause(&death);
    // One Resume must undo both pauses of this holder, since holders are not counted twice. The
    // stranger never paused anything, so its call must change nothing, and the menu alone keeps
    // the time at 0.
    game->Resume(&death);
    game->Resume(&stranger);
    EXPECT_EQ(Time::GetScale(), 0);
    game->Resume(&menu);
    EXPECT_EQ(Time::GetScale(), 1);

    game->Pause(&menu);
    // Loading a scene must let go of every holder, as the menu that paused may be gone and could
    // never resume.
    Driver::Load("title");
    EXPECT_FALSE(game->IsPaused());
    EXPECT_EQ(Time::GetScale(), 1);
}

TEST_F(JourneyTest, TheCoverLeadsToTheTitle) {
    StartGame();
    WaitForTitle();
    // Nobody has logged in yet, so the director for a player's items must not exist on the title.
    EXPECT_EQ(CultivateItemDirectorLeaf::Get(), nullptr);
}

} // namespace
} // namespace Zorvan::Game
