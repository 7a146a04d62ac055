/*
 * A file is read into lines, ParseCSV splits them into values with their quotes, and ParseRow
 * strips these and builds a text.
 */
#include "framework/texts/StringTable.h"

#include <algorithm>

#include "engine/core/Assert.h"
#include "engine/core/Describe.h"
#include "framework/texts/TextFile.h"

namespace Zorvan::Runtime {

ZORVAN_FIELDS(StringTable, rows);

namespace {

/// Splits a line at each comma that is not inside quotes.
std::vector<std::string> SplitLine(std::string_view line) {
    std::vector<std::string> values(1);
    // A comma separates values if an even number of quotes follows it. In a,"b,c",d two, one and
    // no quotes follow the three commas, so the middle one stays in its value.
    auto quotesBehind = std::count(line.begin(), line.end(), '"');
    for (const char c : line) {
        if (c == '"') --quotesBehind;
        if (c == ',' && quotesBehind % 2 == 0)
            values.emplace_back();
        else
            values.back() += c;
    }
    return values;
}

} // namespace

std::vector<std::vector<std::string>> StringTable::ParseCSV(const std::vector<std::string>& lines) {
    std::vector<std::vector<std::string>> rows;
    for (std::size_t i = 1; i < lines.size(); ++i) {
        auto values = SplitLine(lines[i]);
        if (values.size() >= 3 && !values[0].empty()) rows.push_back(std::move(values));
    }
    return rows;
}

CultureText StringTable::ParseRow(const std::vector<std::string>& values) {
    ZORVAN_ASSERT(values.size() >= 3); // ParseCSV skips shorter lines
    // Removes quotes and blanks at both ends, but not inside the value.
    auto trim = [](std::string_view value) { return std::string(Trim(value, "\" ")); };
    return CultureText(trim(values[0]), trim(values[1]), trim(values[2]));
}

bool StringTable::Import(const std::string& path) {
    std::vector<std::string> lines;
    if (!ReadTableFile(path, lines)) return false;
    // The old rows go only after the file was read.
    Clear();
    for (const auto& values : ParseCSV(lines)) AddRow(values);
    return true;
}

} // namespace Zorvan::Runtime
