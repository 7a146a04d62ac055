#include "framework/texts/TextReport.h"

#include <algorithm>
#include <unordered_set>

#include "engine/core/Log.h"
#include "framework/texts/StringTableList.h"

namespace Zorvan::Runtime {

namespace {

/// Returns true if a text can be the result of replacing keywords and placeholders in a row, such as "[burn]" and
/// "{value}". It must contain everything between them in the same order.
bool IsMadeFrom(std::string_view text, std::string_view row) {
    std::size_t place = 0;
    while (!row.empty()) {
        const std::size_t end = row.find_first_of("[{"), next = row.find_first_of("]}", end);
        const bool isLast = end == row.npos || next == row.npos;
        const std::string_view words = isLast ? row : row.substr(0, end);
        place = text.find(words, place);
        if (place == text.npos) return false;
        place += words.size();
        row.remove_prefix(isLast ? row.size() : next + 1);
    }
    return true;
}

/// Returns the number of the line that contains an id in the file of a table.
std::size_t FindLine(const StringTable& table, const std::string& id) {
    const std::vector<std::string> lines = Split(Assets::ReadText(table.GetPath()), '\n');
    const auto row = std::ranges::find_if(
        lines, [&](const std::string& line) { return Trim(line.substr(0, line.find(',')), "\" ") == id; });
    return static_cast<std::size_t>(row - lines.begin()) + 1;
}

/// Returns file, line and id of the row from which a text was made. If there are several such rows, uses the longest
/// one. If there is none, returns the text itself.
std::string FindPlace(std::string_view text) {
    const StringTable* table = nullptr;
    const CultureText* source = nullptr;
    if (const StringTableList* tables = CultureText::GetStaticStringTables())
        for (const auto& known : *tables) {
            if (!known) continue;
            for (const CultureText& row : known->GetRows()) {
                const std::size_t length = row.GetCurrentCultureSource().size();
                if (length <= (source ? source->GetCurrentCultureSource().size() : 0)) continue;
                if (!IsMadeFrom(text, row.GetCurrentCultureSource())) continue;
                table = known;
                source = &row;
            }
        }
    if (!source) return Concat("the text \"", text, "\"");
    return Concat(table->GetPath(), ":", FindLine(*table, source->id), ": ", source->id);
}

} // namespace

void ReportText(std::string_view text, std::string_view problem) {
    static std::unordered_set<std::string> reported;
    if (reported.insert(Concat(text, problem)).second) Log::Error(FindPlace(text), ": ", problem);
}

} // namespace Zorvan::Runtime
