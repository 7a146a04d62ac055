#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/storage/JsonShape.h"
#include "service/common/JsonHelper.h"

namespace Quorlimend::Services::Core {

/// Stores the data of the service layer on this device. Each value has a text tag. The session is stored in the
/// encrypted PrivateStore, and everything else in the preferences. Write errors are logged, not thrown. Main thread
/// only.
class SdkCache {
public:
    /// The tag of the stored session, which holds the player's token.
    static constexpr const char* SessionTag = "SdkStateCache";

    /// The game's id, which is the last part of every key in the store.
    std::string CacheId;

    explicit SdkCache(std::string cacheId) : CacheId(std::move(cacheId)) {}

    std::string GetString(const std::string& tag, const std::string& defaultValue = "") const;
    void SetString(const std::string& tag, const std::string& value);
    void Delete(const std::string& tag);

    template<class T> void SaveObject(const std::string& tag, const T& t) {
        SetString(tag, Libs::JsonHelper::GetInstance().ToJson(t, true));
    }
    /// Returns the object that is stored under the tag, or std::nullopt if there is none. If the stored object is
    /// damaged, logs an error and returns std::nullopt.
    template<class T> std::optional<T> GetObject(const std::string& tag) const {
        std::optional<T> object;
        if (!Read(tag, Zorvan::JsonTarget::Of(object))) object.reset();
        return object;
    }

    std::string GetLastLoginSuccessAccount() const;
    void SetLastLoginSuccessAccount(const std::string& account);
    /// Returns a password that an old version of the game may have stored, or an empty string.
    std::string GetLastLoginSuccessPassword() const;
    /// Pass an empty text to delete the stored password. Any other text is ignored, since passwords are never stored.
    void SetLastLoginSuccessPassword(const std::string& password);

    /// Returns the accounts that were used on this device, latest first. Call SaveUsedAccounts after changing the
    /// returned list.
    std::vector<std::string>& GetUsedAccounts();
    void SetUsedAccounts(std::vector<std::string> accounts);
    void SaveUsedAccounts();

private:
    std::optional<std::vector<std::string>> usedAccounts;

    std::string GetKey(const std::string& tag) const { return tag + "#" + CacheId; }
    bool Read(const std::string& tag, Zorvan::JsonTarget into) const;
};

} // namespace Quorlimend::Services::Core
