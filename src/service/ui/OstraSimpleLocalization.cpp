#include "service/ui/OstraSimpleLocalization.h"

#include <utility>

#include "engine/core/Text.h"
#include "service/common/CsvUtil.h"
#include "service/common/ErrCodeLocalize.h"

namespace OstraCommon::Localizaiton {

namespace {

using Term = LocalizaitonTerm;

constexpr std::pair<std::string_view, std::string Term::*> LanguageColumns[] = {
    {"English", &Term::English},         {"ChineseTraditional", &Term::ChineseTraditional},
    {"Chinese", &Term::Chinese},         {"Japanese", &Term::Japanese},
    {"Korean", &Term::Korean},           {"Spanish", &Term::Spanish},
    {"German", &Term::German},           {"Portuguese", &Term::Portuguese},
    {"French", &Term::French},           {"Russian", &Term::Russian},
    {"Polish", &Term::Polish},           {"FarsiIran", &Term::FarsiIran},
    {"ArabicEgypt", &Term::ArabicEgypt}, {"Thai", &Term::Thai},
    {"Vietnamese", &Term::Vietnamese},
};

bool IsBlank(std::string_view text) { return Zorvan::Trim(text).empty(); }

} // namespace

void LocalizaitonTerm::Describe(Zorvan::RecordBuilder<LocalizaitonTerm>& record) {
    record.Field("Key", &Term::Key);
    for (const auto& [name, column] : LanguageColumns) record.Field(name, column);
}

LocalizaitonTerm& LocalizaitonTerm::Merge(const LocalizaitonTerm& term) {
    for (const auto& [name, column] : LanguageColumns)
        if (!IsBlank(term.*column)) this->*column = term.*column;
    return *this;
}

std::string LocalizaitonTerm::GetText(std::string_view language) const {
    for (const auto& [name, column] : LanguageColumns)
        if (name == language) return this->*column;
    return "";
}

std::string OstraSimpleLocalization::GetNetLocalization(const std::string& key, const std::string& language,
                                                        const std::string& defaultStr) {
    const auto found = termDictionary.find(key);
    if (found == termDictionary.end()) return defaultStr;
    const std::string text = found->second.GetText(IsBlank(language) ? defaultLanguage : language);
    return text.empty() ? defaultStr : text;
}

std::string OstraSimpleLocalization::GetErrorCodeLocalization(Quorlimend::Net::Err err, const std::string& defaultStr) {
    const std::string text = GetNetLocalization(Zorvan::Concat("Err/", Zorvan::NameOf(err)), "", defaultStr);
    return text.empty() ? Quorlimend::Utils::ErrCodeLocalize::GetMessage(err) : text;
}

bool OstraSimpleLocalization::Import_CSV(const std::string& content,
                                         Quorlimend::Localize::LocalizationUpdateMode mode) {
    using Mode = Quorlimend::Localize::LocalizationUpdateMode;
    if (mode == Mode::None) return true;
    std::vector<Term> terms;
    if (!IsBlank(content)) terms = Quorlimend::Utils::CsvUtil::CSVSerializer::Deserialize<Term>(content);
    if (mode == Mode::Replace) termDictionary.clear();
    for (const Term& term : terms) {
        if (term.Key.empty()) continue;
        const auto [known, isNew] = termDictionary.try_emplace(term.Key, term);
        if (isNew) continue;
        if (mode == Mode::Merge)
            known->second.Merge(term);
        else
            known->second = term;
    }
    return true;
}

} // namespace OstraCommon::Localizaiton
