/*
 * Moves text between the service layer and two stores, chosen by the tag. GetString, SetString and
 * Delete also clear any plain copy of the session, so an old session moves to the PrivateStore on
 * its first read. The object and account functions build on GetString and SetString. The list of
 * used accounts is loaded once, then kept in memory and written back as a whole.
 */
#include "service/core/SdkCache.h"

#include "engine/core/Log.h"
#include "engine/storage/Files.h"
#include "engine/storage/PrivateStore.h"
#include "service/common/DataHelper.h"

namespace Quorlimend::Services::Core {

using Zorvan::PrivateStore;

namespace {

constexpr const char* LastAccountTag = "LastLoginSuccessAccount";
constexpr const char* LastPasswordTag = "LastLoginSuccessPassword";
constexpr const char* UsedAccountsTag = "UsedAccounts";

Libs::DataHelper& GetPlainStore() { return Libs::DataHelper::GetInstance(); }

/// Logs a write error instead of throwing, so that a full disk can't stop a login or logout half way.
template<class Function> void TryWrite(Function write) {
    // Only a FileError is held back; other exceptions still reach the caller.
    try {
        write();
    } catch (const Zorvan::FileError& error) {
        Zorvan::Log::Error("the session could not be written: ", error.what());
    }
}

/// Deletes the session from the preferences, where old versions kept it, and saves them at once so that the token
/// leaves the disk.
void DropPlainSession(const std::string& key) {
    // Without an old copy there is nothing to remove, and the early return spares a save on each
    // access to the session.
    if (!GetPlainStore().HasKey(key)) return;
    GetPlainStore().DeleteKey(key);
    TryWrite([] { GetPlainStore().Save(); });
}

std::string ReadSession(const std::string& key) {
    std::string session = PrivateStore::Get().GetText(key);
    // The PrivateStore takes precedence. The old plain copy is read only when the PrivateStore has
    // no session.
    if (session.empty()) {
        session = GetPlainStore().GetString(key, "");
        if (!session.empty()) TryWrite([&] { PrivateStore::Get().SetText(key, session); });
    }
    // Also runs when the PrivateStore already held a session, so a leftover plain copy disappears
    // too.
    DropPlainSession(key);
    return session;
}

} // namespace

std::string SdkCache::GetString(const std::string& tag, const std::string& defaultValue) const {
    if (tag != SessionTag) return GetPlainStore().GetString(GetKey(tag), defaultValue);
    const std::string session = ReadSession(GetKey(tag));
    return session.empty() ? defaultValue : session;
}

void SdkCache::SetString(const std::string& tag, const std::string& value) {
    const std::string key = GetKey(tag);
    if (tag == SessionTag) {
        TryWrite([&] { PrivateStore::Get().SetText(key, value); });
        DropPlainSession(key);
    } else {
        GetPlainStore().SetString(key, value);
    }
}

void SdkCache::Delete(const std::string& tag) {
    const std::string key = GetKey(tag);
    if (tag == SessionTag) {
        TryWrite([&] { PrivateStore::Get().Delete(key); });
        // Without this step, the next ReadSession would find the PrivateStore empty, take the old
        // plain copy and bring the deleted session back.
        DropPlainSession(key);
    } else {
        GetPlainStore().DeleteKey(key);
    }
}

bool SdkCache::Read(const std::string& tag, Zorvan::JsonTarget into) const {
    const std::string text = GetString(tag);
    // Empty text means that nothing is stored, which is no error and isn't logged.
    if (text.empty()) return false;
    try {
        Libs::JsonHelper::GetInstance().ParseJson(text, into);
        return true;
    } catch (const Zorvan::JsonError&) {
        // Names only the tag, because the text of a session holds the player's token.
        Zorvan::Log::Error("the stored \"", tag, "\" is damaged and is passed over");
        return false;
    }
}

std::string SdkCache::GetLastLoginSuccessAccount() const { return GetString(LastAccountTag); }

void SdkCache::SetLastLoginSuccessAccount(const std::string& account) { SetString(LastAccountTag, account); }

std::string SdkCache::GetLastLoginSuccessPassword() const { return GetString(LastPasswordTag); }

void SdkCache::SetLastLoginSuccessPassword(const std::string& password) {
    // Stores an empty text instead of calling Delete; the getter returns an empty string in both
    // cases.
    if (password.empty()) SetString(LastPasswordTag, "");
}

std::vector<std::string>& SdkCache::GetUsedAccounts() {
    if (!usedAccounts) usedAccounts = GetObject<std::vector<std::string>>(UsedAccountsTag);
    // If the list is missing or damaged, this sets and stores an empty one, so the dereference
    // below has a value.
    if (!usedAccounts) SetUsedAccounts({});
    return *usedAccounts;
}

void SdkCache::SetUsedAccounts(std::vector<std::string> accounts) {
    usedAccounts = std::move(accounts);
    SaveUsedAccounts();
}

void SdkCache::SaveUsedAccounts() {
    // Before the list has been loaded or set there is nothing to save, and the stored one stays as
    // it is.
    if (usedAccounts) SaveObject(UsedAccountsTag, *usedAccounts);
}

} // namespace Quorlimend::Services::Core
