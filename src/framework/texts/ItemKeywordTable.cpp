/*
 * Import turns the rows of a .csv file into keyword items, and InitDict copies them into a
 * dictionary, so that lookups by keyword no longer depend on the table.
 */
#include "framework/texts/ItemKeywordTable.h"

#include "engine/core/Describe.h"
#include "framework/texts/StringTable.h"
#include "framework/texts/StringTableList.h"
#include "framework/texts/TextFile.h"

namespace Zorvan::Runtime {

ZORVAN_FIELDS(ItemKeywordTable, items, stringTables);

ZORVAN_RECORD(ItemKeywordPair, keyword, title, description);

bool ItemKeywordTable::Import(const std::string& path) {
    std::vector<std::string> lines;
    if (!ReadTableFile(path, lines)) return false;
    items.clear();
    // ParseCSV leaves out the heading and rows with fewer than three values, so the indexes 0 to 2
    // exist.
    for (const auto& values : StringTable::ParseCSV(lines))
        items.push_back({values[0], CultureText(values[1]), CultureText(values[2])});
    return true;
}

const ItemKeywordPair& ItemKeywordDictionary::GetEmptyItem() {
    // The object is static, so that callers can keep the reference.
    static const ItemKeywordPair empty = {"", CultureText::noneText, CultureText::noneText};
    return empty;
}

void ItemKeywordDictionary::InitDict(const ItemKeywordTable& table) {
    for (const ItemKeywordPair& pair : table.GetItems()) dict.insert_or_assign(pair.keyword, pair);
}

const ItemKeywordPair& ItemKeywordDictionary::GetKeywordData(const std::string& keyword) const {
    const auto found = dict.find(keyword);
    return found == dict.end() ? GetEmptyItem() : found->second;
}

} // namespace Zorvan::Runtime
