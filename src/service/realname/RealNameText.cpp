/*
 * Looks up localized texts and fills in their arguments, and falls back to the built-in default
 * when a translation can't be formatted.
 */
#include "service/realname/RealNameText.h"

#include "service/common/Localization.h"
#include "service/common/TimeUtil.h"
#include "service/realname/RealNameLog.h"
#include "service/realname/RealNameTypes.h"

namespace Quorlimend::RealName {

std::string TextFromList(const std::string& key, const std::string& defaultText,
                         const std::vector<Zorvan::FormatArgument>& arguments) {
    const std::string text = Localize::Localization::GetInstance().GetNetLocalization(key, defaultText);
    if (arguments.empty()) return text;
    try {
        return Zorvan::FormatList(text, arguments);
    } catch (const Zorvan::FormatError& error) {
        LogFault("{0}: {1}", key, error.what());
        // The default text must itself fit the arguments, because a FormatError thrown here is no
        // longer caught.
        return Zorvan::FormatList(defaultText, arguments);
    }
}

std::string ReadableSeconds(std::int64_t seconds) {
    return seconds == UnlimitedSeconds ? "" : Utils::TimeUtil::ToReadableString(std::chrono::seconds(seconds));
}

} // namespace Quorlimend::RealName
