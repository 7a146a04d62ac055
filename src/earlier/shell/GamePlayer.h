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

/// Copies the dungeon that the player has last chosen for each role. Write copies from the home scene to the account's
/// Local file, and Read copies from the file to the home scene. Both do nothing outside the home scene.
struct LocalUser {
    void Write(LocalUserArchiveFile& file) const;
    void Read(const LocalUserArchiveFile& file) const;
};

/// The person who plays. Holds the account's save files Player and Local, and writes them only after they were loaded.
class GamePlayer : public Player {
    ZORVAN_CLASS(GamePlayer, Player)
public:
    /// Owns the player's roles and wares. The home scene creates it, and it is kept when the scene changes. If a battle
    /// starts without a controller, the battle creates one that only lasts for this battle.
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
    /// Saves the current account's Player file. The next three functions also use the current account.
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
