#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/storage/JsonShape.h"
#include "service/common/JsonHelper.h"

namespace Quorlimend::Services::Core {

/// What the service layer remembers on this device from one run to the next, by tag and for one game. The session lies
/// in the encrypted private store, everything else in the preferences. A disk that refuses is logged and stops nothing.
/// Main thread only.
class SdkCache {
public:
    /// The entry under this tag holds the player's token.
    static constexpr const char* SessionTag = "SdkStateCache";

    /// The game's id, which ends every key.
    std::string CacheId;

    explicit SdkCache(std::string cacheId) : CacheId(std::move(cacheId)) {}

    std::string GetString(const std::string& tag, const std::string& defaultValue = "") const;
    void SetString(const std::string& tag, const std::string& value);
    void Delete(const std::string& tag);

    template<class T> void SaveObject(const std::string& tag, const T& t) {
        SetString(tag, Libs::JsonHelper::GetInstance().ToJson(t, true));
    }
    /// Returns nothing when no object is stored, and also, with an error in the log, when it is damaged.
    template<class T> std::optional<T> GetObject(const std::string& tag) const {
        std::optional<T> object;
        if (!Read(tag, Zorvan::JsonTarget::Of(object))) object.reset();
        return object;
    }

    std::string GetLastLoginSuccessAccount() const;
    void SetLastLoginSuccessAccount(const std::string& account);
    /// Returns what an old installation may have left.
    std::string GetLastLoginSuccessPassword() const;
    /// Only the empty text is accepted, which clears the slot: a password is never stored.
    void SetLastLoginSuccessPassword(const std::string& password);

    /// The accounts that were used on this device, the latest first. Change the list in place, then save it.
    std::vector<std::string>& GetUsedAccounts();
    void SetUsedAccounts(std::vector<std::string> accounts);
    void SaveUsedAccounts();

private:
    std::optional<std::vector<std::string>> usedAccounts;

    std::string GetKey(const std::string& tag) const { return tag + "#" + CacheId; }
    bool Read(const std::string& tag, Zorvan::JsonTarget into) const;
};

} // namespace Quorlimend::Services::Core
