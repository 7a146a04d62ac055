/*
 * Gathers tables and articles, from content and from a folder, and builds one map from id to text.
 * OnLoaded adds the files of the folder, Load then copies the texts into the map, and GetText
 * reads only this map. Tables that are added after Load has collected texts are therefore not
 * found.
 */
#include "framework/texts/StringTableList.h"

#include <filesystem>
#include <set>

#include "engine/core/CurrentReading.h"
#include "engine/core/Describe.h"
#include "engine/core/Log.h"

namespace Zorvan::Runtime {

ZORVAN_FIELDS(StringTableList, stringTables, stringTableLists, cultureArticles, itemKeywordTable, folder);

void StringTableList::OnLoaded() {
    if (folder.empty()) return;
    // A set holds a path once even if several content folders have it, and sorts the paths, so the
    // order of loading does not depend on the file system.
    std::set<std::string> paths;
    for (const std::string& root : Assets::GetFolders()) {
        // With an error code, a content folder without this subfolder gives no files instead of an
        // exception.
        std::error_code error;
        for (const auto& file : std::filesystem::directory_iterator(root + "/" + folder, error))
            paths.insert(folder + "/" + file.path().filename().string());
    }
    for (const std::string& path : paths) {
        // The loader of a _zh.txt file also reads the English one.
        if (!path.ends_with(".csv") && !path.ends_with("_zh.txt")) continue;
        Asset* asset = Assets::Load<Asset>(path);
        if (auto* table = Cast<StringTable>(asset)) AddTable(*table);
        if (auto* article = Cast<CultureArticle>(asset)) AddArticle(*article);
        if (!itemKeywordTable) itemKeywordTable = Cast<ItemKeywordTable>(asset);
    }
}

// The lists contain null for files that could not be loaded, which was logged before.

void StringTableList::Load() {
    if (!textDict.empty()) return;
    LoadTables(*this);
    // Only the tables of these lists are taken, not their articles or further lists.
    for (const auto& list : stringTableLists)
        if (list) LoadTables(*list);
    for (const auto& article : cultureArticles)
        if (article) textDict.insert_or_assign(article->GetArticleText().id, article->GetArticleText());
}

void StringTableList::LoadTables(const StringTableList& list) {
    for (const auto& table : list) {
        if (!table) continue;
        for (const CultureText& row : table->GetRows()) textDict.insert_or_assign(row.id, row);
    }
}

const CultureText& StringTableList::GetText(const std::string& id) const {
    const auto found = textDict.find(id);
    if (found != textDict.end()) return found->second;
    if (unknownIds.insert(id).second) {
        const std::string problem = Concat("no table of texts has the id \"", id, "\"");
        if (!ReportCurrentField(problem)) Log::Error(problem);
    }
    return CultureText::noneText;
}

void StringTableList::Clear() {
    stringTables.clear();
    cultureArticles.clear();
}

} // namespace Zorvan::Runtime
