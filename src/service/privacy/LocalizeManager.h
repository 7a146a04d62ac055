#pragma once

#include <map>
#include <string>

#include "service/common/Singleton.h"

namespace Quorlimend::Privacy {

/// One built-in text. The members are named by the codes of their languages.
struct TextNode {
    std::string zh, en, vi;
};

/// The few texts that must be shown before any file or configuration can be trusted. They follow the language of the
/// device. Any thread.
class LocalizeManager final : public Common::Singleton<LocalizeManager> {
public:
    /// The texts from 7 on, but for 8, end so that an error code can follow directly.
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

    /// Returns an empty text, with an error in the log, for an id that has none.
    std::string GetLocalTextById(int id) const;
    /// Both return a code of two letters: "zh", "CN".
    static std::string GetGameLanguage();
    static std::string GetLocalArea();

private:
    const std::map<int, TextNode> m_content;
};

} // namespace Quorlimend::Privacy
