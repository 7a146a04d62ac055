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

/// The game mode of the dungeon. It initialises the generators, spawns the hero, starts and ends the fights, and leaves
/// for home when the run is over.
class BattleGameMode : public ZorvanGameModeBase {
    ZORVAN_CLASS(BattleGameMode, ZorvanGameModeBase)
public:
    static constexpr int battleSubLevelMax = 20; ///< Nothing uses it.

    // If content doesn't set the generators and the canvas, OnCreate finds them on child nodes.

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
    Ptr<Hero> heroSource; ///< The template from which `hero` is created. It comes from battleRole.
    Ptr<Hero> hero;       ///< Null until the first room has loaded.
    bool isBattling = false;

    Event<Hero*> onHeroStateChanged, onHeroBorn;
    Event<Hero*, Damage*> onHeroDead;
    /// Raised when an enemy has been spawned and, despite the name, also when Enemy::Kill removes an enemy.
    Event<Enemy*> onEnemyBorn;
    Event<bool> onEnableInteractive;
    BoolEvent onBuffSetBattle; ///< Raised with true when a fight starts, and with false when it ends.

    /// Returns the game mode of the dungeon, or null if the player is not in the dungeon.
    static BattleGameMode* GetMain();

    Pawn* GetCharacter() const override;
    CameraMovement* GetMainCamera() const override;
    SoundPlayer* GetClickSoundPlayer() const override;
    LoadingWindow* GetLoadingWindow() const override;
    /// Returns the room that the hero is in, or null until the first room is entered.
    Room* GetRoom() const;
    Node* GetPlayerStart() const;
    /// Returns the seconds of game time since the hero was spawned.
    float GetGamePlayedTime() const;

    void OnCreate() override;
    void OnStart() override { SetEnabled(false); }

    void InitGame() override;
    void InitRole(Role* role);
    /// Hides the loading window and spawns the hero. RoomGenerator calls it when the first room has loaded.
    virtual void GameStart();
    void BornHero(int playerId);

    void BattleStart();
    void BattleFinish();
    /// Places the rewards and ends the fight. If the room has no rewards, calls Room::MoveNext at once.
    void WinBattle();
    virtual void GameDefeat();
    virtual void GameReborn();

    // FinishBattle and QuitBattle do nothing if the mode is already leaving its scene.

    /// Ends the run and leaves the dungeon. Marks a new player's first battle as played.
    void FinishBattle();
    /// Leaves for the home base. A new player who abandons the first battle is logged out instead.
    void QuitBattle();

    void InvokeHeroBorn(Hero* bornHero);
    void InvokeHeroStateChange(Hero* changedHero) { onHeroStateChanged.Invoke(changedHero); }
    void InvokeHeroDead(Hero* deadHero, Damage* damage);
    void InvokeEnemyBorn(Enemy* enemy) { onEnemyBorn.Invoke(enemy); }
    void InvokeEnableInteractive(bool value) { onEnableInteractive.Invoke(value); }

private:
    /// The template of the player controller. Only used if the dungeon was entered without passing through home, since
    /// no player controller exists then.
    Ptr<PlayerController> _playerControllerSource;
    Ptr<Role> _newPlayerRole;
    Ptr<PlayerController> _playerController;
    double gameStartTime = 0;

    void CreatePlayerController();
};

} // namespace Zorvan::Game::Earlier
