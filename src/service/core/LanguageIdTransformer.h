#pragma once

#include <map>
#include <string>

#include "engine/core/NamedEnum.h"

namespace Quorlimend::Services::Core {

/// The languages that the server can answer in.
ZORVAN_NAMED_ENUM(ClientLanguage, English = 0, Chinese, ChineseTraditional, Japanese, Russian, Korean, Spanish,
                  Portuguese, French, German, Indonesian, Polish, FarsiIran, ArabicEgypt, Vietnamese, Thai);

/// Maps each client language to its language tag, such as "zh-Hans".
class LanguageIdTransformer {
public:
    static const std::map<ClientLanguage, std::string> ClientLanguageToLanguageId;
};

} // namespace Quorlimend::Services::Core
