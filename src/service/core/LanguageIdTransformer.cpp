/*
 * Holds the fixed table that gives each of the sixteen client languages its tag.
 */
#include "service/core/LanguageIdTransformer.h"

namespace Quorlimend::Services::Core {

// A new ClientLanguage needs an entry here, or at() throws std::out_of_range for it. The map is
// const, so operator[] can't be used for lookups.
const std::map<ClientLanguage, std::string> LanguageIdTransformer::ClientLanguageToLanguageId = {
    {ClientLanguage::English, "en"},
    {ClientLanguage::Chinese, "zh-Hans"},
    {ClientLanguage::ChineseTraditional, "zh-Hant"},
    {ClientLanguage::Japanese, "ja"},
    {ClientLanguage::Russian, "ru"},
    {ClientLanguage::Korean, "ko"},
    {ClientLanguage::Spanish, "es"},
    {ClientLanguage::Portuguese, "pt"},
    {ClientLanguage::French, "fr"},
    {ClientLanguage::German, "de"},
    {ClientLanguage::Indonesian, "id"},
    {ClientLanguage::Polish, "pl"},
    {ClientLanguage::FarsiIran, "fa-IR"},
    {ClientLanguage::ArabicEgypt, "ar-EG"},
    {ClientLanguage::Vietnamese, "vi"},
    {ClientLanguage::Thai, "th"},
};

} // namespace Quorlimend::Services::Core
