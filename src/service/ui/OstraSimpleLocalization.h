#pragma once

#include <map>
#include <string>
#include <string_view>

#include "service/common/Localization.h"

namespace Zorvan {
template<class R> class RecordBuilder;
}

namespace OstraCommon::Localizaiton {

/// One row of a text table. The fields are named like the table's columns, and any of them may be empty.
struct LocalizaitonTerm {
    std::string Key, English, ChineseTraditional, Chinese, Japanese, Korean, Spanish, German, Portuguese, French,
        Russian, Polish, FarsiIran, ArabicEgypt, Thai, Vietnamese;

    /// Takes over those texts of another term that are not blank.
    LocalizaitonTerm& Merge(const LocalizaitonTerm& term);
    /// Returns the text in a column, or an empty one if no column has exactly that name.
    std::string GetText(std::string_view language) const;

    static void Describe(Zorvan::RecordBuilder<LocalizaitonTerm>& record);
};

/// The texts of the identity and privacy screens: a table that is filled from CSV and injected into the Localization
/// facade. A lookup never fails, it returns the caller's default.
class OstraSimpleLocalization final : public Quorlimend::Localize::ILocalization {
public:
    /// The column that is read when a caller names no language.
    std::string defaultLanguage = "Chinese";

    std::string GetNetLocalization(const std::string& key, const std::string& language,
                                   const std::string& defaultStr) override;
    /// Returns the first of these that is not empty: the row "Err/" and the code's name, the default, the built-in
    /// text.
    std::string GetErrorCodeLocalization(Quorlimend::Net::Err err, const std::string& defaultStr) override;
    bool Import_CSV(const std::string& content, Quorlimend::Localize::LocalizationUpdateMode mode) override;

private:
    std::map<std::string, LocalizaitonTerm> termDictionary;
};

} // namespace OstraCommon::Localizaiton
