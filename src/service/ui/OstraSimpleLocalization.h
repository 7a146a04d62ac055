#pragma once

#include <map>
#include <string>
#include <string_view>

#include "service/common/Localization.h"

namespace Zorvan {
template<class R> class RecordBuilder;
}

namespace OstraCommon::Localizaiton {

/// A row of a text table: a key, and its text in each language. Any text may be empty.
struct LocalizaitonTerm {
    std::string Key, English, ChineseTraditional, Chinese, Japanese, Korean, Spanish, German, Portuguese, French,
        Russian, Polish, FarsiIran, ArabicEgypt, Thai, Vietnamese;

    /// Copies the texts of the other term that are not blank into this term.
    LocalizaitonTerm& Merge(const LocalizaitonTerm& term);
    /// Returns the text in this language, or an empty text if there is no column with this name.
    std::string GetText(std::string_view language) const;

    static void Describe(Zorvan::RecordBuilder<LocalizaitonTerm>& record);
};

/// The texts of the identity and privacy screens, which are read from CSV tables. Localization gets its texts from
/// here.
class OstraSimpleLocalization final : public Quorlimend::Localize::ILocalization {
public:
    /// The language that is used if a caller passes an empty language.
    std::string defaultLanguage = "Chinese";

    std::string GetNetLocalization(const std::string& key, const std::string& language,
                                   const std::string& defaultStr) override;
    /// Looks up the text for a result code in the text table, under the key "Err/" plus the name of the code. If the
    /// table has no such text, returns defaultStr. If defaultStr is empty, returns the built-in text for the code.
    std::string GetErrorCodeLocalization(Quorlimend::Net::Err err, const std::string& defaultStr) override;
    bool Import_CSV(const std::string& content, Quorlimend::Localize::LocalizationUpdateMode mode) override;

private:
    std::map<std::string, LocalizaitonTerm> termDictionary;
};

} // namespace OstraCommon::Localizaiton
