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

/// Ranks the built-in accounts for testers. Other accounts have none.
enum class InnerAccountLevel { None, Low, Medium, High };

/// Says whose saves are played. It is a local account with a number, a user of the service, or the built-in account of
/// the quick start.
struct Account {
    std::int64_t _uid = 0; ///< 0 unless the account was registered on this device.
    std::string _userName;
    std::string _password{}; ///< A salted hash. Older files hold the password itself until it is used next.

    std::string playerId{};
    std::optional<SdkState> userState{};
    InnerAccountLevel innerLevel = InnerAccountLevel::None;

    static const Account admin;
    bool IsAdmin() const { return GetUidString() == admin._userName; }

    /// Returns the name of the account's save folder, which is also part of its files' names.
    std::string GetUidString() const { return _uid != 0 ? std::to_string(_uid) : _userName; }
    /// Returns whether GetUidString can name a folder below the saves, and not that of the device's own files.
    bool HasUsableFolder() const;
    /// Stores the user, and takes user name and player id from the service's ids.
    void SetUserState(const SdkState& value);
    bool HasPassword(const std::string& password) const;

    static void Describe(RecordBuilder<Account>& record);
};

/// Describes an account for testers in the configuration. The password is given as its hash.
struct FInnerAccountDefine {
    std::string userName, password, comment;
    InnerAccountLevel level = InnerAccountLevel::None;
    static void Describe(RecordBuilder<FInnerAccountDefine>& record);
};

/// Holds the accounts of this device. The pointers that it returns are valid until the table changes.
class AccountDataTable {
public:
    static constexpr std::int64_t userBaseUidNumber = 100'000'000;

    void SetInnerAccounts(const std::vector<FInnerAccountDefine>& table);
    Account* GetAccountById(std::int64_t uid);
    /// Finds an account that was registered on this device by the name of its save folder.
    Account* GetAccountByUidString(const std::string& uidString);
    /// Finds accounts for testers before others. Returns null for an unknown name.
    Account* GetAccountByName(const std::string& name);
    /// Returns null when the name is taken.
    Account* NewAccount(const std::string& name, const std::string& password);
    /// Adds an account without number and password. Returns null when the name is taken or can't name a folder.
    Account* NewProfile(const std::string& userId);
    void DeleteAccount(const std::string& name);
    /// Runs after the table was read. It sees to it that no number that is in use is given out again.
    void PostLoad();

    static void Describe(RecordBuilder<AccountDataTable>& record);

private:
    std::vector<Account> _accounts;
    std::int64_t _totalUserCount = 0;
    std::vector<Account> innerAccounts;
};

} // namespace Zorvan::Game
