#pragma once

#include <string>

#include "engine/content/Assets.h"
#include "framework/texts/CultureText.h"

namespace Zorvan::Runtime {

/// A long text with a separate file for each language. For example, "CultureIntro_zh.txt" contains the Chinese text
/// with the id Intro.
class CultureArticle : public Asset {
    ZORVAN_CLASS(CultureArticle, Asset)
public:
    const CultureText& GetArticleText() const { return articleText; }

    /// Reads the Chinese text from a file and the id from the file's name. Returns false and changes nothing if the
    /// file cannot be read or its name has another format.
    bool ImportZh(const std::string& path);
    /// Reads the English text from a file and the id from the file's name. Returns false and changes nothing if the
    /// file cannot be read or its name has another format.
    bool ImportEn(const std::string& path);

private:
    CultureText articleText;

    bool Import(const std::string& path, std::string& text);
};

} // namespace Zorvan::Runtime
