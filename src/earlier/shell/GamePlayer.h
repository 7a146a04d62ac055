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

/// Carries what stays on this device, the chosen dungeons, between the home scene and the Local file.
struct LocalUser {
    void Write(LocalUserArchiveFile& file) const;
    void Read(const LocalUserArchiveFile& file) const;
};

/// The person who plays, with the two save files that belong to no controller. It writes an account's files only after
/// it has loaded that account: until then it holds nothing of theirs.
class GamePlayer : public Player {
    ZORVAN_CLASS(GamePlayer, Player)
public:
    /// The one that home makes outlives its scene; the one that a battle makes does not.
    Ptr<PlayerController> playerController;
    LocalUser localUser;
    UserGuide userGuide;

    GamePlayer();

    Character* GetCharacter() const;
    /// Returns null outside a battle.
    Hero* GetHero() const { return _hero; }
    /// The hero also becomes the player's pawn.
    void SetHero(Hero* value);
    /// Returns true until the first battle has been won or given up.
    bool IsNewStage() const { return userGuide.HasStageFlag(UserGuide::FirstBattle); }

    /// Disposes of the controller and its roles.
    void Init();
    /// Forgets the last player and loads the account's. One without a Player file is seeded, or begins anew.
    void SignIn(const Account& account);

    void Save(const Account& account);
    /// Returns whether there was a file.
    bool Load(const Account& account);
    void SaveLocal(const Account& account);
    void LoadLocal(const Account& account);
    /// These four take the current account.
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
