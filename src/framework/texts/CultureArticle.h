#pragma once

#include <string>

#include "engine/content/Assets.h"
#include "framework/texts/CultureText.h"

namespace Zorvan::Runtime {

/// A long text that fills a file of its own for each language. "CultureIntro_zh.txt" holds the Chinese text with the id
/// Intro.
class CultureArticle : public Asset {
    ZORVAN_CLASS(CultureArticle, Asset)
public:
    const CultureText& GetArticleText() const { return articleText; }

    /// Takes the id from the file's name and the Chinese text from the file. Returns false and changes nothing if the
    /// file cannot be read or is not named like that.
    bool ImportZh(const std::string& path);
    /// Takes the id from the file's name and the English text from the file. Returns false and changes nothing if the
    /// file cannot be read or is not named like that.
    bool ImportEn(const std::string& path);

private:
    CultureText articleText;

    bool Import(const std::string& path, std::string& text);
};

} // namespace Zorvan::Runtime
