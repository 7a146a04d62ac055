#include "game/accounts/Account.h"

#include <algorithm>
#include <filesystem>

#include "engine/core/Describe.h"
#include "engine/core/Log.h"
#include "engine/crypto/PasswordHash.h"
#include "game/saves/GameArchiveSystem.h"

namespace Zorvan::Game {

ZORVAN_RECORD(Account, _uid, _userName, _password);
ZORVAN_RECORD(FInnerAccountDefine, userName, password, comment, level);
ZORVAN_RECORD(AccountDataTable, _accounts, _totalUserCount);

const Account Account::admin{._uid = 0, ._userName = "admin"};

bool Account::HasUsableFolder() const {
    const std::string folder = GetUidString();
    constexpr std::string_view separators("/\\\0", 3);
    return !folder.empty() && folder != "." && folder != ".." && folder != "local" &&
           folder.find_first_of(separators) == std::string::npos;
}

void Account::SetUserState(const SdkState& value) {
    userState = value;
    _userName = std::to_string(value.userId);
    playerId = std::to_string(value.playerId);
}

bool Account::HasPassword(const std::string& password) const {
    if (IsPasswordHash(_password)) return MatchesPasswordHash(password, _password);
    return !_password.empty() && password == _password;
}

void AccountDataTable::SetInnerAccounts(const std::vector<FInnerAccountDefine>& table) {
    innerAccounts.clear();
    for (const FInnerAccountDefine& entry : table) {
        if (!IsPasswordHash(entry.password)) {
            Log::Error("the password of a built-in account must be given as its hash; the account is left out");
            continue;
        }
        innerAccounts.push_back({._userName = entry.userName, ._password = entry.password, .innerLevel = entry.level});
    }
}

Account* AccountDataTable::GetAccountById(std::int64_t uid) {
    const auto found = std::ranges::find(_accounts, uid, &Account::_uid);
    return uid != 0 && found != _accounts.end() ? &*found : nullptr;
}

Account* AccountDataTable::GetAccountByUidString(const std::string& uidString) {
    const auto found = std::ranges::find(_accounts, uidString, &Account::GetUidString);
    return found != _accounts.end() && found->_uid != 0 ? &*found : nullptr;
}

Account* AccountDataTable::GetAccountByName(const std::string& name) {
    for (std::vector<Account>* list : {&innerAccounts, &_accounts}) {
        const auto found = std::ranges::find(*list, name, &Account::_userName);
        if (found != list->end()) return &*found;
    }
    return nullptr;
}

Account* AccountDataTable::NewAccount(const std::string& name, const std::string& password) {
    if (GetAccountByName(name)) return nullptr;
    Account account{._userName = name, ._password = HashPassword(password)};
    // Skips numbers whose save folder already exists. Such a folder is left from an account table that was lost.
    std::error_code ignored;
    do {
        account._uid = userBaseUidNumber + ++_totalUserCount;
    } while (GetAccountById(account._uid) ||
             std::filesystem::exists(GameArchiveLibrary::GetAccountDirectory(account), ignored));
    return &_accounts.emplace_back(account);
}

Account* AccountDataTable::NewProfile(const std::string& userId) {
    const Account profile{._userName = userId};
    if (GetAccountByName(userId) || !profile.HasUsableFolder()) return nullptr;
    ++_totalUserCount;
    return &_accounts.emplace_back(profile);
}

void AccountDataTable::DeleteAccount(const std::string& name) {
    std::erase_if(_accounts, [&](const Account& account) { return account._userName == name; });
}

void AccountDataTable::PostLoad() {
    for (const Account& account : _accounts) {
        if (account._uid > userBaseUidNumber)
            _totalUserCount = std::max(_totalUserCount, account._uid - userBaseUidNumber);
    }
    _totalUserCount = std::clamp<std::int64_t>(_totalUserCount, 0, ArchiveStream::LargestAmount);
}

} // namespace Zorvan::Game
