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

/// A text for the player in all languages of the game. It has an id, by which it is looked up in the string tables, or
/// it contains the text itself. Content writes it as {"_id": "...", "zh": "...", "en": "..."}, or only as the id.
class CultureText {
public:
    std::string id;
    std::string zh, en; ///< The text itself. Ignored if there is an id and string tables exist.

    CultureText() = default;
    explicit CultureText(std::string id, std::string zh = {}, std::string en = {})
        : id(std::move(id)), zh(std::move(zh)), en(std::move(en)) {}

    /// Returns the text in the player's language. It comes from the string tables if there is an id, and otherwise from
    /// `zh` and `en`.
    const std::string& GetText() const;
    /// Returns the text with its placeholders, such as {0} or {1:0.#}, replaced by the arguments. If there are too few
    /// arguments, logs an error and returns the text unchanged.
    std::string Fill(const std::vector<FormatArgument>& arguments) const;
    template<class... Arguments> std::string Fill(const Arguments&... arguments) const {
        return Fill(std::vector<FormatArgument>{Detail::ToFormatArgument(arguments)...});
    }
    const std::string& Fill() const { return GetText(); }
    const std::string& ToString() const { return GetText(); }

    /// Returns `en` if the player's language is English and `en` is not empty. Otherwise returns `zh`.
    const std::string& GetCurrentCultureSource() const { return IsEnglish() && !en.empty() ? en : zh; }
    void SetCurrentCultureSource(std::string value) { (IsEnglish() ? en : zh) = std::move(value); }

    bool IsValid() const { return !id.empty() || !zh.empty(); }
    /// Returns true if the id is "*", which stands for any text.
    bool IsWild() const { return id == "*"; }
    /// Returns the number of arguments that the placeholders need.
    int GetArgCount() const;

    /// Returns true if the game is shown in English. This is the case unless the locale of the machine is Chinese.
    static bool IsEnglish();
    /// Sets the language. Used only by tests.
    static void SetEnglish(bool value);

    /// Returns the tables in which all texts are looked up. If none were set, the first call loads "text/texts.json".
    /// Returns null if this file does not exist.
    static StringTableList* GetStaticStringTables();
    static void SetStaticStringTables(StringTableList* value) { staticStringTableList = value; }

    static const CultureText noneText; ///< Shown for an id that is in no table.
    static const CultureText emptyText;

    bool operator==(const CultureText& other) const { return id == other.id && zh == other.zh && en == other.en; }
    static void Describe(RecordBuilder<CultureText>& record);

private:
    mutable int argCount = -1; ///< The result of GetArgCount, or -1 before its first call.

    static inline Ptr<StringTableList> staticStringTableList;
};

} // namespace Zorvan::Runtime
