#pragma once

#include <optional>

#include "game/accounts/Account.h"
#include "tree/base/SkillLeaf.h"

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

    /// Returns null while nobody is signed in.
    const Account* GetCurrent() const { return currentAccount ? &*currentAccount : nullptr; }
    /// Lets LoadPlayer load the player anew if the account is another one than before.
    void SetCurrent(std::optional<Account> value);
    /// Makes a user of the service the current account.
    const Account& SetUser(const SdkState& userState);
    /// Saves the player, if one was loaded, and leaves no account current.
    void DropAccount();

    /// Loads the player of the current account, or of the built-in one if there is none. The scene must have a
    /// CultivateItemDirectorLeaf.
    void LoadPlayer();
    /// Returns the current account once its player is loaded, and else null. Only then may the account's files be
    /// written: before, the records in memory are blank or belong to somebody else.
    const Account* GetPlaying() const { return loadedFlag ? GetCurrent() : nullptr; }
    void SavePlayer();

    bool IsNewPlayer() const;
    /// Reads the Player file again, and returns whether the first battle is still to be fought.
    bool IsFirstBattlePlayer();
    /// Returns whether the first battle is still to be fought, or a run was interrupted.
    bool ShouldEnterDungeon();

    AccountEntrance* GetAccountEntrance() const;

private:
    std::optional<Account> currentAccount;
    bool loadedFlag = false;

    /// Returns false when the account has no Player file.
    bool ReadPlayerFile();
    void InitNewPlayer(const Account& account, FProbe* probe);
};

} // namespace Zorvan::Game
