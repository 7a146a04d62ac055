#include <filesystem>

#include "framework/texts/CultureArticle.h"
#include "framework/texts/ItemKeywordTable.h"
#include "framework/texts/StringTable.h"
#include "framework/texts/TextFile.h"

// Loaders for text files. With them, content can refer to text files like to other assets, for example "text/menu.csv"
// or "text/CultureIntro_zh.txt".

namespace Zorvan::Runtime {

namespace {

template<class Table> Asset* ImportTable(const std::string& file) {
    auto table = std::make_unique<Table>();
    return table->Import(file) ? table.release() : nullptr;
}

/// Loads a table of texts or of keywords, depending on the heading of the file.
Asset* LoadTable(const std::string& file) {
    std::vector<std::string> lines;
    if (!ReadTextFile(file, lines)) return nullptr;
    return lines[0].starts_with("keyword,") ? ImportTable<ItemKeywordTable>(file) : ImportTable<StringTable>(file);
}

/// Loads the Chinese text of an article, and the English one if it is in the same folder.
Asset* LoadArticle(const std::string& file) {
    auto article = std::make_unique<CultureArticle>();
    if (!article->ImportZh(file)) return nullptr;
    const std::string english = file.substr(0, file.rfind('_')) + "_en.txt";
    if (std::filesystem::exists(english)) article->ImportEn(english);
    return article.release();
}

[[maybe_unused]] const bool isAdded = [] {
    Assets::AddLoader(".csv", &LoadTable);
    Assets::AddLoader(".txt", &LoadArticle);
    return true;
}();

} // namespace

} // namespace Zorvan::Runtime
