#pragma once

#include <cstdint>
#include <memory>
#include <string>

#include "service/common/Err.h"
#include "service/common/Inject.h"
#include "service/common/Singleton.h"

namespace Quorlimend::Localize {

/// What happens to existing texts when a table of texts is imported.
enum class LocalizationUpdateMode : std::int32_t { None = 0, Replace = 1, Merge = 2, AddNew = 3 };

/// The languages of the service layer, with the names that the game's settings use.
enum class ClientLanguage : std::int32_t {
    English = 0,
    Chinese = 1,
    ChineseTraditional = 2,
    Japanese = 3,
    Russian = 4,
    Korean = 5,
    Spanish = 6,
    Portuguese = 7,
    French = 8,
    German = 9,
    Indonesian = 10,
    Polish = 11,
    FarsiIran = 12,
    ArabicEgypt = 13,
    Vietnamese = 14,
    Thai = 15,
};

/// The languages of the service layer, with the names that servers use. The numbers are the same as in ClientLanguage.
enum class ServerLanguage : std::int32_t {
    En = 0,
    Zh = 1,
    Zh_Hant = 2,
    Jp = 3,
    Ru = 4,
    Kr = 5,
    Es = 6,
    Pt_Br = 7,
    Fr = 8,
    De = 9,
    Id = 10,
    Po = 11,
    Fa = 12,
    Ar = 13,
    Viet = 14,
    Thai = 15,
};

/// The interface for the texts of the service layer in the player's language.
class ILocalization {
public:
    virtual ~ILocalization() = default;
    /// Returns the text for a key in the given language, or defaultStr if there is none. An empty language means the
    /// player's language.
    virtual std::string GetNetLocalization(const std::string& key, const std::string& language,
                                           const std::string& defaultStr) = 0;
    virtual std::string GetErrorCodeLocalization(Net::Err err, const std::string& defaultStr) = 0;
    virtual bool Import_CSV(const std::string& content, LocalizationUpdateMode mode) = 0;
};

/// Returns texts from the ILocalization that Inject has installed. If none is installed, returns the default text that
/// the caller passes.
class Localization final : public Common::Singleton<Localization>,
                           public ILocalization,
                           public Common::Inject<std::shared_ptr<ILocalization>> {
public:
    void Inject(std::shared_ptr<ILocalization> t) override { localization = std::move(t); }

    std::string GetNetLocalization(const std::string& key, const std::string& defaultStr) {
        return GetNetLocalization(key, "", defaultStr);
    }
    std::string GetNetLocalization(const std::string& key, const std::string& language,
                                   const std::string& defaultStr) override;
    std::string GetErrorCodeLocalization(Net::Err err, const std::string& defaultStr) override;
    bool Import_CSV(const std::string& content, LocalizationUpdateMode mode) override;

    /// Converts the name or number of a ClientLanguage, given as text, to a ServerLanguage. The case of the name does
    /// not matter. Any other text gives English. The game never calls this.
    static ServerLanguage ClientLanguage2ServerLanguage(const std::string& clientLanguageString);
    static ServerLanguage ClientLanguage2ServerLanguage(ClientLanguage clientLanguage) {
        return static_cast<ServerLanguage>(clientLanguage);
    }

private:
    std::shared_ptr<ILocalization> localization;
};

} // namespace Quorlimend::Localize
