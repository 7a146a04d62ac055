#pragma once

#include "earlier/Forward.h"
#include "earlier/shell/ZorvanGameModeBase.h"
#include "framework/basics/TypeEvent.h"

namespace Zorvan::Game::Earlier {

class BattleCanvas;
class BattleCinema;
class EarlierBattleWindow;
class EarlierHeroCameraMovement;
class EnemyGenerator;
class FinalGenerator;
class ItemGenerator;
class PickupGenerator;
class RoomGenerator;

/// The game mode of the dungeon. It wires the generators of a run, spawns the hero, says when a fight begins and ends,
/// and leaves for home when the run is over.
class BattleGameMode : public ZorvanGameModeBase {
    ZORVAN_CLASS(BattleGameMode, ZorvanGameModeBase)
public:
    static constexpr int battleSubLevelMax = 20;

    // The generators and the canvas are looked for below the mode's node when content names none.

    Ptr<ItemGenerator> itemGenerator;
    Ptr<FinalGenerator> finalGenerator;
    Ptr<PickupGenerator> pickupGenerator;
    Ptr<EnemyGenerator> enemyGenerator;
    Ptr<RoomGenerator> roomGenerator;
    Ptr<BattleCanvas> canvas;
    Ptr<BattleCinema> cinema;
    Ptr<EarlierHeroCameraMovement> cameraMovement;
    Ptr<EarlierBattleWindow> battleWindow;

    Ptr<Role> battleRole;
    Ptr<Hero> heroSource; ///< The template of the role's hero.
    Ptr<Hero> hero;       ///< Null until the first room has loaded.
    bool isBattling = false;

    Event<Hero*> onHeroStateChanged, onHeroBorn;
    Event<Hero*, Damage*> onHeroDead;
    Event<Enemy*> onEnemyBorn;
    Event<bool> onEnableInteractive;
    BoolEvent onBuffSetBattle; ///< Is raised with true when a fight starts, and with false when it ends.

    /// Returns null outside the dungeon.
    static BattleGameMode* GetMain();

    Pawn* GetCharacter() const override;
    CameraMovement* GetMainCamera() const override;
    SoundPlayer* GetClickSoundPlayer() const override;
    LoadingWindow* GetLoadingWindow() const override;
    /// Returns null until the first room is entered.
    Room* GetRoom() const;
    Node* GetPlayerStart() const;
    /// Returns the seconds of game time since the hero was spawned.
    float GetGamePlayedTime() const;

    void OnCreate() override;
    void OnStart() override { SetEnabled(false); }

    void InitGame() override;
    void InitRole(Role* role);
    /// The room generator calls it when the first room has loaded.
    virtual void GameStart();
    void BornHero(int playerId);

    void BattleStart();
    void BattleFinish();
    /// Places the rewards of a fight that is won, and ends it. A room that offers nothing moves on by itself.
    void WinBattle();
    virtual void GameDefeat();
    virtual void GameReborn();

    // Once the mode is leaving its scene, it ignores further requests to leave.

    /// Ends the run. A new player's first battle then counts as played.
    void FinishBattle();
    /// Leaves for home. A new player who abandons the first battle is logged out instead.
    void QuitBattle();

    void InvokeHeroBorn(Hero* bornHero);
    void InvokeHeroStateChange(Hero* changedHero) { onHeroStateChanged.Invoke(changedHero); }
    void InvokeHeroDead(Hero* deadHero, Damage* damage);
    void InvokeEnemyBorn(Enemy* enemy) { onEnemyBorn.Invoke(enemy); }
    void InvokeEnableInteractive(bool value) { onEnableInteractive.Invoke(value); }

private:
    Ptr<PlayerController> _playerControllerSource; ///< Serves a dungeon that is entered without passing through home.
    Ptr<Role> _newPlayerRole;
    Ptr<PlayerController> _playerController;
    double gameStartTime = 0;

    void CreatePlayerController();
};

} // namespace Zorvan::Game::Earlier
