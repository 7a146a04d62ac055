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

/// Who the account service says is signed in.
struct SdkState {
    std::int64_t userId = 0, playerId = 0;
    std::string uniqueId;
};

enum class InnerAccountLevel { None, Low, Medium, High };

/// Whose saves are played: a local account with a number, one of the service, or the built-in one of the quick start.
struct Account {
    /// 0 unless it was registered on this device.
    std::int64_t _uid = 0;
    std::string _userName;
    /// A salted hash. Older files hold the password itself, until its next use.
    std::string _password{};

    std::string playerId{};
    std::optional<SdkState> userState{};
    InnerAccountLevel innerLevel = InnerAccountLevel::None;

    static const Account admin;
    bool IsAdmin() const { return GetUidString() == admin._userName; }

    /// Names the account's save folder and files.
    std::string GetUidString() const { return _uid != 0 ? std::to_string(_uid) : _userName; }
    /// Whether that name is one plain part of a path, and not the folder of the device's own files.
    bool HasUsableFolder() const;
    /// The service's ids become the user name and the player id.
    void SetUserState(const SdkState& value);
    bool HasPassword(const std::string& password) const;

    static void Describe(RecordBuilder<Account>& record);
};

/// A built-in account for testers, as the configuration lists it. The password is given as its hash.
struct FInnerAccountDefine {
    std::string userName, password, comment;
    InnerAccountLevel level = InnerAccountLevel::None;
    static void Describe(RecordBuilder<FInnerAccountDefine>& record);
};

/// The accounts of this device. What it hands out stays valid until the table changes.
class AccountDataTable {
public:
    static constexpr std::int64_t userBaseUidNumber = 100'000'000;

    void SetInnerAccounts(const std::vector<FInnerAccountDefine>& table);
    Account* GetAccountById(std::int64_t uid);
    /// Built-in accounts come first.
    Account* GetAccountByName(const std::string& name);
    /// None when the name is taken.
    Account* NewAccount(const std::string& name, const std::string& password);
    /// The same without number and password; none too for a name that cannot name a folder.
    Account* NewProfile(const std::string& userId);
    void DeleteAccount(const std::string& name);
    /// After the table was read: no number that is in use may be given out again.
    void PostLoad();

    static void Describe(RecordBuilder<AccountDataTable>& record);

private:
    std::vector<Account> _accounts;
    std::int64_t _totalUserCount = 0;
    std::vector<Account> innerAccounts;
};

} // namespace Zorvan::Game
