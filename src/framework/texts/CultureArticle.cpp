/*
 * Each import reads into a local string first and stores it only on success, so that a failure
 * leaves the article unchanged.
 */
#include "framework/texts/CultureArticle.h"

#include <filesystem>

#include "engine/core/Describe.h"
#include "engine/core/Log.h"
#include "framework/texts/TextFile.h"

namespace Zorvan::Runtime {

ZORVAN_FIELDS(CultureArticle, articleText);

bool CultureArticle::ImportZh(const std::string& path) {
    std::string text;
    if (!Import(path, text)) return false;
    articleText.zh = std::move(text);
    return true;
}

bool CultureArticle::ImportEn(const std::string& path) {
    std::string text;
    if (!Import(path, text)) return false;
    articleText.en = std::move(text);
    return true;
}

bool CultureArticle::Import(const std::string& path, std::string& text) {
    constexpr std::size_t prefix = std::string_view("Culture").size();
    const std::string name = std::filesystem::path(path).stem().string();
    // The last underscore counts, so that an id may contain others. In CultureIntro_zh it is at 12
    // and the prefix has 7 letters, so the id is the 5 letters from 7, Intro.
    const std::size_t end = name.rfind('_');
    if (end == std::string::npos || end < prefix) {
        Log::Error(path, ": expected a name like CultureIntro_zh.txt");
        return false;
    }
    if (!ReadTextFile(path, text)) return false;
    articleText.id = name.substr(prefix, end - prefix);
    return true;
}

} // namespace Zorvan::Runtime
