#pragma once

#include "earlier/dungeon/BattleGameMode.h"
#include "earlier/heroes/Hero.h"
#include "earlier/heroes/HeroController.h"
#include "earlier/player/PlayerController.h"
#include "earlier/player/Role.h"
#include "earlier/shell/EarlierLayer.h"
#include "earlier/shell/Game_Deprecate.h"
#include "earlier/shell/HomeGameMode.h"
#include "earlier/shell/TitleGameMode.h"
#include "game/GameTest.h"

namespace Zorvan::Game::Earlier {

/// The real earlier game with its real content. It is a GameTest whose ways lead to the earlier scenes.
///
///     TEST_F(EarlierGameTest, TheCaptainSitsAtHome) {
///         HomeGameMode& home = ReachHome();
///         EXPECT_TRUE(home.playerController->captain);
///     }
class EarlierGameTest : public GameTest {
protected:
    EarlierGameTest() { EarlierLayer::Install(); }
    ~EarlierGameTest() override {
        Driver::Close();
        GameLayer::Install(nullptr);
    }

    // Shortcuts, past the title and the guides. The built-in account plays unless another one is current.

    /// Loads the game instance. Nobody is signed in.
    static void StartGame() { Driver::Load(EarlierLayer::FirstScene); }
    static HomeGameMode& ReachHome() {
        Driver::Load("earlier_home");
        return WaitForHome();
    }
    /// Goes through home, so that the hero has the player's role and wares. Returns when it stands in the first room
    /// and obeys.
    static BattleGameMode& ReachDungeon() {
        ReachHome();
        return EnterDungeon();
    }
    /// Ends the program as a kill would, and keeps the saves.
    static void Restart() {
        GameTest::Restart();
        EarlierLayer::Install();
    }

    // The way that a player takes.

    static void ReachTitle() {
        Driver::Load("earlier_title");
        WaitForTitle();
    }
    /// Starts from the title at once. A new player arrives in the first battle, before its cinema.
    static void QuickStart() {
        AccountEntrance::Get()->QuickStart();
        WaitForArrival();
    }
    /// Starts from the title with a local account, and registers it first when there is none of that name.
    static void LogIn(const std::string& name) {
        const std::string password = "secret of " + name;
        AccountEntrance::Get()->NewAccount(name, password);
        AccountEntrance::Get()->Login(
            name, password, [] { GameLayer::Get().StartGame(); }, true);
        WaitForArrival();
    }
    static void LogOut() {
        AccountEntrance::Get()->Logout();
        WaitForTitle();
    }
    static BattleGameMode& EnterDungeon() {
        HomeGameMode::GetMain()->OpenBattle();
        return WaitForDungeon();
    }
    static HomeGameMode& QuitDungeon() {
        BattleGameMode::GetMain()->QuitBattle();
        return WaitForHome();
    }

    static TitleGameMode& WaitForTitle() { return WaitFor<TitleGameMode>("the title"); }
    static HomeGameMode& WaitForHome() { return WaitFor<HomeGameMode>("home"); }
    static BattleGameMode& WaitForDungeon() {
        BattleGameMode& battle = WaitFor<BattleGameMode>("the dungeon");
        Driver::Play(1, 30);
        PlayUntil("the hero to land", [&] { return battle.hero && !battle.hero->controller->waiting; });
        return battle;
    }

    static GamePlayer& GetPlayer() { return *Game_Deprecate::GetDefaultPlayer(); }
    /// Drops all that a new player would be shown, and saves that.
    static void SkipTutorials() {
        GetPlayer().userGuide = {};
        GetPlayer().Save();
    }

private:
    template<class Mode> static Mode& WaitFor(const std::string& what) {
        PlayUntil(what,
                  [] { return Mode::GetMain() && !Mode::GetMain()->IsLeaving() && !Scenes::Find<LoadingWindow>(); });
        return *Mode::GetMain();
    }
    static void WaitForArrival() {
        PlayUntil("the next scene", [] { return !TitleGameMode::GetMain(); });
        if (HomeGameMode::GetMain())
            WaitForHome();
        else
            WaitForDungeon();
    }
};

} // namespace Zorvan::Game::Earlier
