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
    CultureText() = default;
    explicit CultureText(std::string id, std::string zh = {}, std::string en = {})
        : id(std::move(id)), zh(std::move(zh)), en(std::move(en)) {}

    /// What is shown, in the player's language: what the tables say for the id, else the text's own.
    const std::string& GetText() const;
    void SetText(std::string value) { zh = std::move(value); }
    /// The text with its placeholders ({0}, {1:0.#}) filled in; as it is when it does not fit the arguments.
    const std::string& Fill() const { return GetText(); }
    std::string Fill(const std::vector<FormatArgument>& arguments) const;
    template<class... Arguments> std::string Fill(const Arguments&... arguments) const {
        return Fill(std::vector<FormatArgument>{Detail::ToFormatArgument(arguments)...});
    }
    const std::string& ToString() const { return GetText(); }

    const std::string& GetId() const { return id; }
    void SetId(std::string value) { id = std::move(value); }
    /// Its own texts, whatever the tables say.
    const std::string& GetZhText() const { return zh; }
    void SetZhText(std::string value) { zh = std::move(value); }
    const std::string& GetEnText() const { return en; }
    void SetEnText(std::string value) { en = std::move(value); }
    /// Its own text in the player's language; the Chinese one where there is no English one.
    const std::string& GetCurrentCultureSource() const { return IsEnglish() && !en.empty() ? en : zh; }
    void SetCurrentCultureSource(std::string value) { (IsEnglish() ? en : zh) = std::move(value); }

    bool IsValid() const { return !id.empty() || !zh.empty(); }
    /// Stands for any text.
    bool IsWild() const { return id == "*"; }
    /// How many arguments its placeholders ask for.
    int GetArgCount() const;

    /// The machine's locale decides the column: English where it says English, else Chinese. Tests may say otherwise.
    static bool IsEnglish();
    static void SetEnglish(bool value);

    /// The tables in which all texts are looked up. Unless others were set they are those of "text/texts.json", from
    /// the first text on that is asked for; none where the content has no such file.
    static StringTableList* GetStaticStringTables();
    static void SetStaticStringTables(StringTableList* value) { staticStringTableList = value; }
    StringTableList* GetStringTables() const { return GetStaticStringTables(); }
    /// No text has tables of its own, so this changes nothing.
    void SetStringTables(StringTableList*) {}

    /// Shown for an id that no table holds.
    static const CultureText noneText;
    static const CultureText emptyText;

    bool operator==(const CultureText& other) const { return id == other.id && zh == other.zh && en == other.en; }
    static void Describe(RecordBuilder<CultureText>& record);

private:
    std::string id, zh, en;
    /// Counted when it is first asked for; -1 until then.
    mutable int argCount = -1;

    static inline Ptr<StringTableList> staticStringTableList;
};

} // namespace Zorvan::Runtime
