#pragma once

#include <map>
#include <string>

#include "service/common/Singleton.h"

namespace Quorlimend::Privacy {

/// A built-in text in three languages. The members are named by language codes.
struct TextNode {
    std::string zh, en, vi;
};

/// The few texts that may be needed before the game has loaded its text files. They are in the device's language. Any
/// thread may use this class.
class LocalizeManager final : public Common::Singleton<LocalizeManager> {
public:
    /// The ids of the texts. The texts of BadPrivacyConfig, of PrivacyTimeout and of all ids after PrivacyTimeout end
    /// with a colon. The caller must add an error code to these texts.
    enum TextId {
        NetworkError = 1,
        Back,
        Warning,
        Exit,
        Error,
        Retry,
        BadPrivacyConfig,
        BadGameConfig,
        PrivacyTimeout = 12,
        PrivacyApiFault,
        PrivacyApiUnknown,
        BadCertificate,
    };

    static constexpr const char* DefaultLanguage = "en";

    LocalizeManager();

    /// Returns the text with this id. If there is none, logs an error and returns an empty text.
    std::string GetLocalTextById(int id) const;
    /// Returns the code of the device's language, such as "zh".
    static std::string GetGameLanguage();
    /// Returns the code of the device's region, such as "CN".
    static std::string GetLocalArea();

private:
    const std::map<int, TextNode> m_content;
};

} // namespace Quorlimend::Privacy
