#pragma once

#include <string>

#include "earlier/Forward.h"
#include "earlier/guide/UserGuide.h"
#include "framework/actors/GameInstance.h"

namespace Zorvan::Game {
struct Account;
}

namespace Zorvan::Game::Earlier {

class LocalUserArchiveFile;
class PlayerArchiveFile;

/// Saves which dungeon the player has last chosen for each role. Write copies the choices from the home scene to the
/// account's Local file, and Read copies them back. Both do nothing outside the home scene.
struct LocalUser {
    void Write(LocalUserArchiveFile& file) const;
    void Read(const LocalUserArchiveFile& file) const;
};

/// The person who plays. Holds the account's save files Player and Local, and writes them only after they were loaded.
class GamePlayer : public Player {
    ZORVAN_CLASS(GamePlayer, Player)
public:
    /// Owns the player's roles and wares. Null until the home scene or a battle creates it. Only the controller that
    /// the home scene creates survives the change to the next scene.
    Ptr<PlayerController> playerController;
    LocalUser localUser;
    UserGuide userGuide;

    GamePlayer();

    /// Returns the character that the player controls, or null. Nothing calls this.
    Character* GetCharacter() const;
    /// Returns the hero of the current battle, or null outside a battle.
    Hero* GetHero() const { return _hero; }
    /// Sets the hero, who also becomes the player's pawn.
    void SetHero(Hero* value);
    /// Returns true until the first battle has been won or given up.
    bool IsNewStage() const { return userGuide.HasStageFlag(UserGuide::FirstBattle); }

    /// Destroys playerController and its roles.
    void Init();
    /// Loads the account's data and discards the data of the previous player. If the account has no Player file, a
    /// tester's account gets its prepared save files, and any other account starts as a new player.
    void SignIn(const Account& account);

    /// Saves the account's Player file, unless another account's data is loaded.
    void Save(const Account& account);
    /// Loads the account's Player file. If it doesn't exist, creates it. Returns whether it existed.
    bool Load(const Account& account);
    void SaveLocal(const Account& account);
    void LoadLocal(const Account& account);
    /// Save, Load, SaveLocal and LoadLocal without an argument use the current account.
    void Save();
    bool Load();
    void SaveLocal();
    void LoadLocal();

private:
    Ptr<Hero> _hero;
    PlayerArchiveFile* _playerArchiveFile;
    LocalUserArchiveFile* _localUserArchiveFile;
};

} // namespace Zorvan::Game::Earlier
