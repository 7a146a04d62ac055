#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "tree/base/Names.h"

namespace Zorvan {
template<class R> class RecordBuilder;
}

namespace Zorvan::Game {

/// Names the user whom the account service has logged in.
struct SdkState {
    std::int64_t userId = 0, playerId = 0;
    std::string uniqueId;
};

/// The rank of a built-in account for testers. All other accounts have the rank None.
enum class InnerAccountLevel { None, Low, Medium, High };

/// An account, which has its own save files. It is a local account with a number, a user of the service, or the
/// built-in account of the quick start.
struct Account {
    std::int64_t _uid = 0; ///< Identifies an account that was registered on this device. 0 for all other accounts.
    std::string _userName;
    /// A salted hash of the password. Old files contain the plain password. The next login replaces it with the hash.
    std::string _password{};

    std::string playerId{};
    std::optional<SdkState> userState{};
    InnerAccountLevel innerLevel = InnerAccountLevel::None;

    static const Account admin;
    bool IsAdmin() const { return GetUidString() == admin._userName; }

    /// Returns the name of the account's save folder, which is also part of its files' names.
    std::string GetUidString() const { return _uid != 0 ? std::to_string(_uid) : _userName; }
    /// Returns true if a save folder can have the name that GetUidString returns. The name "local", for example, is
    /// not possible, because the folder "local" contains the device's own files.
    bool HasUsableFolder() const;
    /// Sets userState, and derives _userName and playerId from the ids in it.
    void SetUserState(const SdkState& value);
    bool HasPassword(const std::string& password) const;

    static void Describe(RecordBuilder<Account>& record);
};

/// An account for testers, as the configuration lists it. `password` is the hash of the password.
struct FInnerAccountDefine {
    std::string userName, password, comment;
    InnerAccountLevel level = InnerAccountLevel::None;
    static void Describe(RecordBuilder<FInnerAccountDefine>& record);
};

/// Holds the accounts of this device. Pointers to the accounts are valid until the table changes.
class AccountDataTable {
public:
    static constexpr std::int64_t userBaseUidNumber = 100'000'000;

    void SetInnerAccounts(const std::vector<FInnerAccountDefine>& table);
    bool IsEmpty() const { return _accounts.empty() && innerAccounts.empty(); }
    Account* GetAccountById(std::int64_t uid);
    /// Returns the local account whose save folder has the given name, or null.
    Account* GetAccountByUidString(const std::string& uidString);
    /// Returns the account with the given name, or null. Built-in accounts for testers take precedence over all others.
    Account* GetAccountByName(const std::string& name);
    /// Adds a local account and returns it. Returns null if the name is already in use.
    Account* NewAccount(const std::string& name, const std::string& password);
    /// Adds an account with the name `userId`. The account gets neither a `_uid` nor a password. Returns null if the
    /// name is already in use or cannot name a folder.
    Account* NewProfile(const std::string& userId);
    void DeleteAccount(const std::string& name);
    /// Must be called after the table was read, so that a new account does not get the number of an existing one.
    void PostLoad();

    static void Describe(RecordBuilder<AccountDataTable>& record);

private:
    std::vector<Account> _accounts;
    std::int64_t _totalUserCount = 0;
    std::vector<Account> innerAccounts;
};

} // namespace Zorvan::Game
