#include "framework/texts/StringTableList.h"

#include "engine/core/Describe.h"

namespace Zorvan::Runtime {

ZORVAN_DESCRIBE(StringTableList) {
    type.Field("_stringTables", &StringTableList::stringTables);
    type.Field("_stringTableLists", &StringTableList::stringTableLists);
    type.Field("_cultureArticles", &StringTableList::cultureArticles);
    type.Field("_itemKeywordTable", &StringTableList::itemKeywordTable);
}

// Files that could not be loaded were reported then; their places in the lists are passed over.

void StringTableList::Load() {
    if (!textDict.empty()) return;
    LoadTables(*this);
    for (const auto& list : stringTableLists)
        if (list) LoadTables(*list);
    for (const auto& article : cultureArticles)
        if (article) textDict.insert_or_assign(article->GetArticleText().GetId(), article->GetArticleText());
}

void StringTableList::LoadTables(const StringTableList& list) {
    for (const auto& table : list) {
        if (!table) continue;
        for (const CultureText& row : table->GetRows()) textDict.insert_or_assign(row.GetId(), row);
    }
}

const CultureText& StringTableList::GetText(const std::string& id) const {
    const auto found = textDict.find(id);
    return found == textDict.end() ? CultureText::noneText : found->second;
}

void StringTableList::Clear() {
    stringTables.clear();
    cultureArticles.clear();
}

} // namespace Zorvan::Runtime
