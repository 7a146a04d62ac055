/*
 * Reads the table of translations once, on first use, and looks texts up by language and then by
 * key. SetLanguage accepts only languages that have a column with texts in this table.
 */
#include "service/accounts/texts/TextStore.h"

#include <map>

#include "engine/content/Assets.h"
#include "service/common/CsvUtil.h"

namespace Quorlimend::Services::Accounts::Localize {

namespace {

using TextsByKey = std::map<std::string, std::string>;
using TextsByLanguage = std::map<std::string, TextsByKey>;

// Row 0 holds the names of the languages and column 0 the keys: the cell in row 3, column 2 is the
// text of key rows[3][0] in language rows[0][2]. A row that is too short has no entry for its
// missing columns. If a key occurs twice, the later row wins.
TextsByLanguage ReadTextTable() {
    const auto rows =
        Quorlimend::Utils::CsvUtil::CSVSerializer::ParseCSV(Zorvan::Assets::ReadText("service/account_texts.csv"), ',');
    TextsByLanguage table;
    for (std::size_t row = 1; row < rows.size(); ++row)
        for (std::size_t column = 1; column < std::min(rows[0].size(), rows[row].size()); ++column)
            table[rows[0][column]][rows[row][0]] = rows[row][column];
    return table;
}

const TextsByLanguage& GetTextTable() {
    static const TextsByLanguage table = ReadTextTable();
    return table;
}

} // namespace

bool TextStore::SetLanguage(std::string_view name) {
    // "English (Canada)" is cut to "English " and trimmed to "English". A name without a bracket
    // is kept whole.
    std::string wanted(Zorvan::Trim(name.substr(0, name.find('('))));
    if (!GetTextTable().contains(wanted)) return false;
    if (wanted != language) {
        // The language must change before the event, because the handlers look up their texts
        // again at once.
        language = std::move(wanted);
        changedEvent();
    }
    return true;
}

std::string TextStore::Find(const std::string& key, const std::string& inLanguage) {
    const auto column = GetTextTable().find(inLanguage.empty() ? language : inLanguage);
    if (column == GetTextTable().end()) return {};
    const auto text = column->second.find(key);
    return text == column->second.end() ? std::string() : text->second;
}

} // namespace Quorlimend::Services::Accounts::Localize
