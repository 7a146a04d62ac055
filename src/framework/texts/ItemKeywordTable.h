#pragma once

#include <string>
#include <unordered_map>
#include <vector>

#include "engine/content/Assets.h"
#include "framework/texts/CultureText.h"

namespace Zorvan::Runtime {

class StringTableList;

/// A word that descriptions of items use, with what the player reads about it. Both texts hold only an id.
struct ItemKeywordPair {
    std::string keyword;
    CultureText title, description;

    static void Describe(RecordBuilder<ItemKeywordPair>& record);
};

/// The keywords as a .csv file lists them, in the columns keyword, title id and description id. Values are taken as
/// they stand there, with quotes and blanks.
class ItemKeywordTable : public Asset {
    ZORVAN_CLASS(ItemKeywordTable, Asset)
public:
    const std::vector<ItemKeywordPair>& GetItems() const { return items; }

    /// Replaces the items by those of a file. Returns false and changes nothing if it cannot be read.
    bool Import(const std::string& path);

private:
    std::vector<ItemKeywordPair> items;
    Ptr<StringTableList> stringTables;
};

/// Finds what there is to read about a keyword. For one that nobody has explained it answers with the empty item.
class ItemKeywordDictionary {
public:
    /// Adds the items of a table; they replace earlier ones with the same keyword.
    void InitDict(const ItemKeywordTable& table);

    const ItemKeywordPair& GetKeywordData(const std::string& keyword) const;
    const CultureText& GetKeywordTitle(const std::string& keyword) const { return GetKeywordData(keyword).title; }
    const CultureText& GetKeywordDescription(const std::string& keyword) const {
        return GetKeywordData(keyword).description;
    }

    /// Returns an item without a keyword, whose texts are CultureText::noneText.
    static const ItemKeywordPair& GetEmptyItem();

private:
    std::unordered_map<std::string, ItemKeywordPair> dict;
};

} // namespace Zorvan::Runtime
