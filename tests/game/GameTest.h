#pragma once

#include <functional>
#include <stdexcept>
#include <string>

#include <gtest/gtest.h>

#include "LogCapture.h"
#include "TemporaryFolder.h"
#include "engine/content/Assets.h"
#include "engine/host/Driver.h"
#include "engine/scene/Scenes.h"
#include "engine/storage/Folders.h"
#include "framework/texts/CultureText.h"
#include "game/accounts/AccountEntrance.h"
#include "game/accounts/AccountProcessor.h"
#include "game/cultivation/CultivateState.h"
#include "game/roles/heroes/Hero.h"
#include "game/roles/heroes/Lord.h"
#include "game/screens/GameHUD.h"
#include "game/screens/LoadingWindow.h"
#include "game/shell/CommonDirectorScriptLibrary.h"
#include "game/shell/DungeonGameMode.h"
#include "game/shell/GameSystem.h"
#include "game/shell/HomeGameMode.h"
#include "game/shell/TitleGameMode.h"
#include "game/tutorials/UserGuide.h"

namespace Zorvan::Game {

/// The real game with its real content, in English, with a save folder of the test's own and seeds that are the same
/// each time. A test fails when the log holds an error at its end that it has not taken with TakeErrors.
///
///     TEST_F(GameTest, TheHeroBeginsAtFullHealth) {
///         HeroBranch* hero = ReachDungeon();
///         EXPECT_TRUE(hero->GetHeroState()->IsHealthFull());
///     }
class GameTest : public testing::Test {
protected:
    const TemporaryFolder saves;
    LogCapture log;
    /// The seed of the next scene; each takes one more.
    int nextSeed = 1;

    GameTest() {
        Folders::SetPersistent(saves.GetPath());
        Log::SetPrintLevel(LogLevel::Warning);
        CultureText::SetEnglish(true);
        CommonGameModeBranch::SetSeedSource([this] { return nextSeed++; });
        Assets::AddFolder(ZORVAN_ASSETS);
        Driver::Open();
    }
    ~GameTest() override {
        Driver::Close();
        CommonGameModeBranch::SetSeedSource(nullptr);
        EXPECT_EQ(TakeErrors(), "");
    }

    /// Returns the errors that were logged since the last call.
    std::string TakeErrors() {
        const std::string all = log.GetErrors();
        return all.substr(std::exchange(takenErrors, all.size()));
    }

    /// Plays until something is so. Throws when that takes more than so many seconds.
    static void PlayUntil(const std::string& what, const std::function<bool()>& isSo, float seconds = 20) {
        constexpr int frameRate = 30;
        for (float time = 0; !isSo(); time += 1.0f / frameRate) {
            if (time > seconds) throw std::runtime_error("waited in vain for " + what);
            Driver::Step(1, 1.0f / frameRate);
        }
    }

    // Shortcuts, past the title and the tutorials. The built-in account plays unless another one is current.

    /// Loads the game instance with all its tables. Nobody is signed in.
    static void StartGame() { Driver::Load("cover"); }
    static LordBranch* ReachHome() {
        LoadWithoutTutorials("home");
        return WaitForHome();
    }
    /// Returns the hero once it stands in the first arena and obeys.
    static HeroBranch* ReachDungeon() {
        LoadWithoutTutorials("dungeon");
        return WaitForDungeon();
    }
    /// Ends the program as a kill would, and keeps the saves.
    static void Restart() {
        Driver::Close();
        Driver::Open();
    }

    // The way that a player takes.

    static void ReachTitle() {
        Driver::Load("title");
        WaitForTitle();
    }
    /// Starts from the title at once. A new player arrives in the first battle, with its tutorial.
    static void QuickStart() {
        AccountEntrance::Get()->QuickStart();
        WaitForArrival();
    }
    /// Starts from the title with a local account, and registers it first when there is none of that name.
    static void LogIn(const std::string& name) {
        const std::string password = "secret of " + name;
        AccountEntrance::Get()->NewAccount(name, password);
        AccountEntrance::Get()->Login(
            name, password, [] { TitleGameModeBranch::Get()->StartGame(); }, true);
        WaitForArrival();
    }
    static void LogOut() {
        AccountEntrance::Get()->Logout();
        WaitForTitle();
    }
    static HeroBranch* EnterDungeon() {
        HomeGameModeBranch::Get()->EnterDungeon();
        return WaitForDungeon();
    }
    static LordBranch* QuitDungeon() {
        DungeonGameModeBranch::Get()->Quit();
        return WaitForHome();
    }

    static void WaitForTitle() {
        PlayUntil("the title", [] { return TitleGameModeBranch::Get() && !IsLoading(); });
    }
    static LordBranch* WaitForHome() {
        PlayUntil("the lord at home", [] { return CommonDirectorScriptLibrary::GetLord() && !IsLoading(); });
        return CommonDirectorScriptLibrary::GetLord();
    }
    static HeroBranch* WaitForDungeon() {
        PlayUntil("the hero in the dungeon", [] {
            const HeroBranch* hero = HeroBranch::Get();
            return hero && hero->GetBattleRoleBehavior()->IsControllable() && !hero->GetTeleport()->flyingFlag &&
                   !IsLoading();
        });
        return HeroBranch::Get();
    }
    static void SkipTutorials() {
        UserGuideLeaf* guide = CultivateStateLeaf::Get()->GetUserGuide();
        guide->FinishJob(UserGuideLeaf::FirstBattle);
        guide->FinishJob(UserGuideLeaf::FirstHome);
    }

private:
    std::size_t takenErrors = 0;

    static bool IsLoading() { return GameHUDLeaf::Get()->canvasPropertyBase->loadingWindow->GetNode().IsActive(); }
    static void LoadWithoutTutorials(const std::string& scene) {
        Driver::Load(scene);
        SkipTutorials();
    }
    static void WaitForArrival() {
        PlayUntil("the next scene", [] { return !TitleGameModeBranch::Get(); });
        if (HomeGameModeBranch::Get())
            WaitForHome();
        else
            WaitForDungeon();
    }
};

} // namespace Zorvan::Game
