/*
 * Checks that accounts and saves survive logouts, restarts, damage and a second game on the same
 * folder. The tests drive the game from the title through login to the home, change something
 * small such as the experience, and look at the files or at the state after a restart. ReadSaves
 * takes a snapshot of the files by ending, which tells the two games apart: .sav belongs to the
 * earlier one and .sav1 to the live one. Experience earned through EarnExp is saved at once, so it
 * does not depend on a later logout.
 */
#include <filesystem>
#include <map>

#include "earlier/EarlierGameTest.h"
#include "earlier/player/PlayerInventory.h"
#include "earlier/screens/menus/HomeCanvas.h"
#include "earlier/shell/ArchiveFile.h"
#include "engine/crypto/PasswordHash.h"
#include "engine/storage/Files.h"
#include "game/saves/GameArchiveSystem.h"

namespace Zorvan::Game::Earlier {
namespace {

class SavesTest : public EarlierGameTest {
protected:
    /// Returns the bytes of all saves with that ending by their paths, but for the shared accounts and announcements.
    static std::map<std::string, std::string> ReadSaves(const std::string& ending) {
        std::map<std::string, std::string> all;
        // The whole extension is compared, so ".sav" takes in neither ".sav1" nor copies such as
        // "x.sav.1.broken", whose extension is ".broken".
        for (const auto& entry : std::filesystem::recursive_directory_iterator(ArchiveSystem::GetSaveDirectory()))
            if (entry.path().extension() == ending && !entry.path().stem().string().ends_with("Account"))
                all[entry.path()] = Files::ReadText(entry.path());
        return all;
    }
    /// Registers a player, and brings it from the title to its home.
    static HomeGameMode& ArriveAtHome(const std::string& name) {
        LogIn(name);
        // A known player lands at home right after the login. A new one begins in the tutorial
        // dungeon, and has to leave it first.
        if (HomeGameMode::GetMain()) return *HomeGameMode::GetMain();
        SkipTutorials();
        return QuitDungeon();
    }
    static void EarnExp(int exp) {
        PlayerInventory::GetMain()->AddExp(exp);
        PlayerController::GetMain()->SaveInventory();
    }
};

TEST_F(SavesTest, EachAccountFindsItsOwnPlayerAndALogoutWritesNothingForTheBuiltInOne) {
    ReachTitle();
    ArriveAtHome("ann");
    EarnExp(70);
    LogOut();
    EXPECT_FALSE(AccountProcessorLeaf::Get()->GetCurrent());
    // With nobody logged in, the current player is the built-in one, and saving it must not create
    // a file.
    GetPlayer().Save();
    EXPECT_FALSE(std::filesystem::exists(ArchiveSystem::GetPlayerPath(Account::admin)));

    LogIn("bob");
    EXPECT_TRUE(GetPlayer().IsNewStage());
    SkipTutorials();
    QuitDungeon();
    // The 70 that ann earned in the same process must not show up in the new player's purse.
    EXPECT_EQ(PlayerInventory::GetMain()->exp, 0);

    Restart();
    ReachTitle();
    LogIn("ann");
    ASSERT_TRUE(HomeGameMode::GetMain());
    EXPECT_EQ(PlayerInventory::GetMain()->exp, 70);
}

TEST_F(SavesTest, OneAccountPlaysBothGamesAndNeitherTouchesTheOthersFiles) {
    const auto startLiveGame = [] {
        // The qualified names pick the live game's own steps instead of those of the earlier one.
        // The layer of the earlier game has to be removed before the title is reached.
        GameTest::Restart();
        GameLayer::Install(nullptr);
        GameTest::ReachTitle();
    };
    startLiveGame();
    GameTest::LogIn("ann");
    GameTest::LogOut();
    const auto liveSaves = ReadSaves(".sav1");

    Restart();
    ReachTitle();
    ArriveAtHome("ann");
    EarnExp(5);
    Game_Deprecate::GetUserSetting().audioSetting.SetMusicVolume(3);
    Game_Deprecate::SaveUserSetting();
    LogOut();
    ArriveAtHome("bob");
    LogOut();
    EXPECT_EQ(ReadSaves(".sav1"), liveSaves);
    const auto earlierSaves = ReadSaves(".sav");

    startLiveGame();
    // One account that has only played the earlier game, a new one, and one known to both, so each
    // way into the live game is tried against the earlier files.
    for (const char* name : {"bob", "cat", "ann"}) {
        GameTest::LogIn(name);
        GameTest::LogOut();
    }
    EXPECT_EQ(ReadSaves(".sav"), earlierSaves);

    Restart();
    ReachTitle();
    EXPECT_EQ(Game_Deprecate::GetUserSetting().audioSetting.GetMusicVolume(), 3);
    // The account was registered in the live game, and must open here as well.
    ArriveAtHome("cat");
}

TEST_F(SavesTest, FilesThatAreCutShortAreCopiedAndPlayGoesOnWithDefaults) {
    ReachTitle();
    ArriveAtHome("ann").canvas->OpenDungeonGate();
    EarnExp(70);
    LogOut();
    ASSERT_EQ(ReadSaves(".sav").size(), 6u); // Player, Role, Invy, Gacha, Local and the settings
    // ReadSaves returns a map of its own, so the files can be overwritten while the loop runs.
    for (const auto& [path, bytes] : ReadSaves(".sav")) Files::Write(path, bytes.substr(0, bytes.size() / 2));
    const auto damaged = ReadSaves(".sav");

    Restart();
    ReachTitle();
    LogIn("ann");
    ASSERT_TRUE(HomeGameMode::GetMain());
    EXPECT_EQ(PlayerInventory::GetMain()->exp, 0);
    HomeGameMode::GetMain()->canvas->OpenDungeonGate();
    // Writes the files again over the damaged ones; the bytes compared below must come from the
    // copies made before.
    GetPlayer().SaveLocal();
    PlayerController::GetMain()->SaveGacha();
    Game_Deprecate::SaveUserSetting();
    LogOut();
    for (const auto& [path, bytes] : damaged) EXPECT_EQ(Files::ReadText(path + ".1.broken"), bytes);
    EXPECT_EQ(ReadSaves(".broken").size(), damaged.size()) << "one copy is enough";
    // The damaged files have caused error lines, for which the fixture would fail the test if they
    // were left.
    TakeErrors();

    for (int restart = 1; restart <= 2; ++restart) {
        Restart();
        ReachTitle();
        LogIn("ann");
        // The first restart finds 0 and the second the 5 earned in between, so the files written
        // after the damage load normally.
        EXPECT_EQ(PlayerInventory::GetMain()->exp, 5 * (restart - 1)) << "what is earned later stays";
        EarnExp(5);
    }
}

TEST_F(SavesTest, AClearPasswordStillOpensItsAccountAndIsThenHashed) {
    // Written before the title is reached, so that the game finds the account when it loads the
    // table.
    const std::string path = GameArchiveLibrary::GetSaveDirectory() + "/Account.sav";
    ArchiveFileLibrary::Save(path, R"({"accountDataTable": {"_totalUserCount": 1, "_accounts": [
        {"_uid": 100000001, "_userName": "ann", "_password": "secret of ann"}]}})");
    ReachTitle();
    LogIn("ann");
    // The old uid proves that the login opened the stored account and did not register a new one.
    EXPECT_EQ(Game_Deprecate::GetCurrentAccount()._uid, 100000001);
    // Read back through the library that wrote it, so the search runs over the text itself. The
    // login alone must have replaced the password in the file.
    EXPECT_EQ(ArchiveFileLibrary::Load(path)->find("secret"), std::string::npos);
}

TEST_F(SavesTest, ATestersAccountIsSeededAndAMissingSeedIsPassedOver) {
    const std::string seeds = saves.GetPath() + "/seeds";
    // Only Player and Invy get a seed. The missing Role and Gacha must each leave an error line,
    // while the login still reaches the home.
    ArchiveFileLibrary::Save(seeds + "/InnerAccount/Low/Player", R"({"userGuide": {"guides": ["seeded"]}})");
    ArchiveFileLibrary::Save(seeds + "/InnerAccount/Low/Invy", R"({"exp": 4321})");
    Assets::AddFolder(seeds);
    ReachTitle();
    Game_Deprecate::GetAccountDataTable().SetInnerAccounts(
        {{"tester", HashPassword("secret of tester"), "", InnerAccountLevel::Low}});
    LogIn("tester");
    ASSERT_TRUE(HomeGameMode::GetMain());
    EXPECT_TRUE(GetPlayer().userGuide.HasGuideFlag("seeded"));
    EXPECT_EQ(PlayerInventory::GetMain()->exp, 4321);
    const std::string errors = TakeErrors();
    EXPECT_NE(errors.find("InnerAccount/Low/Role"), std::string::npos);
    EXPECT_NE(errors.find("InnerAccount/Low/Gacha"), std::string::npos);
}

} // namespace
} // namespace Zorvan::Game::Earlier
