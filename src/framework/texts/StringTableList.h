#pragma once

#include <string>
#include <unordered_map>
#include <unordered_set>
#include <vector>

#include "framework/texts/CultureArticle.h"
#include "framework/texts/ItemKeywordTable.h"
#include "framework/texts/StringTable.h"

namespace Zorvan::Runtime {

/// Holds all texts of the game: string tables, further lists of them, and articles, in one dictionary by id. The game
/// instance loads its list once and makes it the one in which every CultureText is looked up. With a "folder" it also
/// holds every table and article that lies there, so that a new file needs no entry.
class StringTableList : public Asset {
    ZORVAN_CLASS(StringTableList, Asset)
public:
    void OnLoaded() override;

    /// Fills the dictionary; once it is filled it stays as it is. Of texts with the same id the last one wins: those of
    /// further lists over those of the tables, and articles over both.
    void Load();
    /// Returns the text for an id. For an unknown id it returns CultureText::noneText and, the first time, logs an
    /// error.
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
