#include "framework/texts/TextFile.h"

#include <algorithm>
#include <fstream>
#include <sstream>

#include "engine/core/Log.h"
#include "engine/core/Text.h"
#include "framework/texts/StringTable.h"

namespace Zorvan::Runtime {

namespace {

/// Returns the path of a file below its content folder.
std::string NameInContent(const std::string& path) {
    for (const std::string& folder : Assets::GetFolders())
        if (path.starts_with(folder + "/")) return path.substr(folder.size() + 1);
    return path;
}

/// Returns true if a line has three values. Empty values may follow, because some editors add them.
bool IsRow(const std::string& line) {
    const auto rows = StringTable::ParseCSV({{}, line});
    const auto isBlank = [](const std::string& value) { return Trim(value, " ").empty(); };
    return !rows.empty() && std::all_of(rows[0].begin() + 3, rows[0].end(), isBlank);
}

} // namespace

bool ReadTextFile(const std::string& path, std::string& text) {
    std::ifstream file(path, std::ios::binary);
    std::ostringstream content;
    if (!file || !(content << file.rdbuf())) {
        Log::Error(path, ": there is no text that can be read");
        return false;
    }
    text = std::move(content).str();
    if (text.starts_with("\xEF\xBB\xBF")) text.erase(0, 3); // the byte order mark, which some editors add
    return true;
}

bool ReadTextFile(const std::string& path, std::vector<std::string>& lines) {
    std::string text;
    if (!ReadTextFile(path, text)) return false;
    lines = Split(Replace(Replace(std::move(text), "\r\n", "\n"), "\r", "\n"), '\n');
    return true;
}

bool ReadTableFile(const std::string& path, std::vector<std::string>& lines) {
    if (!ReadTextFile(path, lines)) return false;
    for (std::size_t i = 1; i < lines.size(); ++i)
        if (!Trim(lines[i], " ").empty() && !IsRow(lines[i]))
            Log::Error(NameInContent(path), ":", i + 1, ": expected three values as in \"", lines[0],
                       "\"; one with a comma stands in double quotes");
    return true;
}

} // namespace Zorvan::Runtime
