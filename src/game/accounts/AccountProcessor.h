#pragma once

#include <optional>

#include "game/accounts/Account.h"
#include "tree/base/SkillLeaf.h"

namespace Zorvan::Game {

class AccountEntrance;
class FLocalUserAccountArchiveContent;

/// Holds the current account, and loads or creates its player once.
class AccountProcessorLeaf : public SkillLeaf {
    ZORVAN_CLASS(AccountProcessorLeaf, SkillLeaf)
public:
    FLocalUserAccountArchiveContent* const localUserArchiveContent;

    AccountProcessorLeaf();
    static AccountProcessorLeaf* Get();
    void Construct() override;

    /// None while nobody is signed in.
    const Account* GetCurrent() const { return currentAccount ? &*currentAccount : nullptr; }
    /// With another account the player has to be loaded anew.
    void SetCurrent(std::optional<Account> value);
    /// Makes the service's user the current account.
    const Account& SetUser(const SdkState& userState);
    /// Saves what was loaded and leaves nobody signed in.
    void DropAccount();

    /// Needs a scene with a director of cultivated items. Without a current account the built-in one plays.
    void LoadPlayer();
    /// The current account once its player is loaded. Only then may its files be written: before, the records in memory
    /// are blank or somebody else's.
    const Account* GetPlaying() const { return loadedFlag ? GetCurrent() : nullptr; }
    void SavePlayer();

    bool IsNewPlayer() const;
    /// Reads the Player file again.
    bool IsFirstBattlePlayer();
    /// The first battle is still to be fought, or a run was interrupted.
    bool ShouldEnterDungeon();

    AccountEntrance* GetAccountEntrance() const;

private:
    std::optional<Account> currentAccount;
    bool loadedFlag = false;

    /// False when the account has none.
    bool ReadPlayerFile();
    void InitNewPlayer(const Account& account, FProbe* probe);
};

} // namespace Zorvan::Game
