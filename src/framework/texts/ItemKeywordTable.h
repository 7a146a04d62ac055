#pragma once

#include <string>
#include <unordered_map>
#include <vector>

#include "engine/content/Assets.h"
#include "framework/texts/CultureText.h"

namespace Zorvan::Runtime {

class StringTableList;

/// A keyword in the descriptions of items, with its title and its explanation. Both texts consist only of an id.
struct ItemKeywordPair {
    std::string keyword;
    CultureText title, description;

    static void Describe(RecordBuilder<ItemKeywordPair>& record);
};

/// The keywords from a .csv file with the columns keyword, title id and description id. Quotes and blanks around the
/// values are kept.
class ItemKeywordTable : public Asset {
    ZORVAN_CLASS(ItemKeywordTable, Asset)
public:
    const std::vector<ItemKeywordPair>& GetItems() const { return items; }

    /// Replaces the items by those of a file. Returns false and changes nothing if the file cannot be read.
    bool Import(const std::string& path);

private:
    std::vector<ItemKeywordPair> items;
    Ptr<StringTableList> stringTables;
};

/// Finds title and description of a keyword. For an unknown keyword, returns those of GetEmptyItem.
class ItemKeywordDictionary {
public:
    /// Adds the items of a table. They replace earlier items with the same keywords.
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
