#pragma once

#include <string>
#include <utility>
#include <vector>

#include "engine/core/Object.h"
#include "engine/core/Text.h"

namespace Zorvan {
template<class R> class RecordBuilder;
}

namespace Zorvan::Runtime {

class StringTableList;

/// A text that the player sees: an id in the string tables of the game, with a text of its own for as long as there are
/// no tables. Content writes it as {"_id": "...", "zh": "...", "en": "..."}, or just as the id.
class CultureText {
public:
    std::string id;
    std::string zh, en; ///< The text's own texts, whatever the tables say.

    CultureText() = default;
    explicit CultureText(std::string id, std::string zh = {}, std::string en = {})
        : id(std::move(id)), zh(std::move(zh)), en(std::move(en)) {}

    /// Returns what is shown, in the player's language: what the tables say for the id, else the text's own.
    const std::string& GetText() const;
    /// Returns the text with its placeholders ({0}, {1:0.#}) filled in, or as it is if it does not fit the arguments.
    std::string Fill(const std::vector<FormatArgument>& arguments) const;
    template<class... Arguments> std::string Fill(const Arguments&... arguments) const {
        return Fill(std::vector<FormatArgument>{Detail::ToFormatArgument(arguments)...});
    }
    const std::string& Fill() const { return GetText(); }
    const std::string& ToString() const { return GetText(); }

    /// Returns the text's own text in the player's language, or the Chinese one if there is no English one.
    const std::string& GetCurrentCultureSource() const { return IsEnglish() && !en.empty() ? en : zh; }
    void SetCurrentCultureSource(std::string value) { (IsEnglish() ? en : zh) = std::move(value); }

    bool IsValid() const { return !id.empty() || !zh.empty(); }
    /// Returns true if the text stands for any text.
    bool IsWild() const { return id == "*"; }
    /// Returns how many arguments the placeholders ask for.
    int GetArgCount() const;

    /// Returns whether the player reads English: unless the machine's locale says Chinese.
    static bool IsEnglish();
    /// Sets the language. Only tests do.
    static void SetEnglish(bool value);

    /// Returns the tables in which all texts are looked up. Unless others were set they are those of "text/texts.json",
    /// from the first text on that is asked for, or null if the content has no such file.
    static StringTableList* GetStaticStringTables();
    static void SetStaticStringTables(StringTableList* value) { staticStringTableList = value; }

    static const CultureText noneText; ///< Is shown for an id that no table holds.
    static const CultureText emptyText;

    bool operator==(const CultureText& other) const { return id == other.id && zh == other.zh && en == other.en; }
    static void Describe(RecordBuilder<CultureText>& record);

private:
    mutable int argCount = -1; ///< Counted when it is first asked for; -1 until then.

    static inline Ptr<StringTableList> staticStringTableList;
};

} // namespace Zorvan::Runtime
