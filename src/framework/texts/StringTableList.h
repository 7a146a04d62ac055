#pragma once

#include <string>
#include <unordered_map>
#include <unordered_set>
#include <vector>

#include "framework/texts/CultureArticle.h"
#include "framework/texts/ItemKeywordTable.h"
#include "framework/texts/StringTable.h"

namespace Zorvan::Runtime {

/// Contains all texts of the game, by their ids. They come from string tables, articles and other lists. If `folder` is
/// set, all tables and articles in that folder are added, so that new files need no entry. Each CultureText is looked
/// up in the list that CultureText::GetStaticStringTables returns.
class StringTableList : public Asset {
    ZORVAN_CLASS(StringTableList, Asset)
public:
    void OnLoaded() override;

    /// Collects all texts on the first call. If several have the same id, those of other lists replace those of the
    /// tables, and articles replace both.
    void Load();
    /// Returns the text with an id. If there is none, returns CultureText::noneText and logs an error once for each id.
    const CultureText& GetText(const std::string& id) const;

    void AddTable(StringTable& table) { stringTables.push_back(&table); }
    void AddArticle(CultureArticle& article) { cultureArticles.push_back(&article); }
    void Clear();

    /// Returns the table of keywords, or null if there is none.
    ItemKeywordTable* GetItemKeywordTable() const { return itemKeywordTable; }
    auto begin() const { return stringTables.begin(); }
    auto end() const { return stringTables.end(); }

private:
    std::vector<Ptr<StringTable>> stringTables;
    std::vector<Ptr<StringTableList>> stringTableLists;
    std::vector<Ptr<CultureArticle>> cultureArticles;
    Ptr<ItemKeywordTable> itemKeywordTable;
    std::unordered_map<std::string, CultureText> textDict;
    std::string folder;
    mutable std::unordered_set<std::string> unknownIds;

    void LoadTables(const StringTableList& list);
};

} // namespace Zorvan::Runtime
