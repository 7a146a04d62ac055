#pragma once

#include <optional>

#include "game/accounts/Account.h"
#include "tree/base/SkillLeaf.h"
#include "tree/store/SaveTime.h"

namespace Zorvan::Game {

class AccountEntrance;
class FLocalUserAccountArchiveContent;

/// Holds the current account, and loads its player or creates a new one.
class AccountProcessorLeaf : public SkillLeaf {
    ZORVAN_CLASS(AccountProcessorLeaf, SkillLeaf)
public:
    FLocalUserAccountArchiveContent* const localUserArchiveContent;

    AccountProcessorLeaf();
    static AccountProcessorLeaf* Get();
    void Construct() override;

    /// Returns the current account, or null while nobody is signed in.
    const Account* GetCurrent() const { return currentAccount ? &*currentAccount : nullptr; }
    /// Sets the current account. If this is another account than before, the next LoadPlayer loads its player.
    void SetCurrent(std::optional<Account> value);
    /// Makes the account of the given online user the current account.
    const Account& SetUser(const SdkState& userState);
    /// Saves the player's data if it is loaded, and then signs the account out.
    void DropAccount();

    /// Loads the player of the current account. If no account is current, first makes the built-in account current. The
    /// scene must have a CultivateItemDirectorLeaf.
    void LoadPlayer();
    /// Returns the current account if its player is loaded, otherwise null. While this returns null, the account's
    /// files must not be written, because the data in memory is empty or belongs to another account.
    const Account* GetPlaying() const { return loadedFlag ? GetCurrent() : nullptr; }
    void SavePlayer(SaveTime time = SaveTime::Now);

    bool IsNewPlayer() const;
    /// Reads the Player file again. Returns true if the player has not fought the first battle yet.
    bool IsFirstBattlePlayer();
    /// Returns true if the player has not fought the first battle yet, or has an interrupted run.
    bool ShouldEnterDungeon();

    AccountEntrance* GetAccountEntrance() const;

private:
    std::optional<Account> currentAccount;
    bool loadedFlag = false;

    /// Reads the Player file of the current account. Returns false if there is no such file.
    bool ReadPlayerFile();
    void InitNewPlayer(const Account& account, FProbe* probe);
};

} // namespace Zorvan::Game
