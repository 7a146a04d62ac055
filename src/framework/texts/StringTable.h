#pragma once

#include <string>
#include <vector>

#include "engine/content/Assets.h"
#include "framework/texts/CultureText.h"

namespace Zorvan::Runtime {

/// The texts from a .csv file. The first line of the file is a heading, and each other line has the columns id, zh and
/// en. A value that contains commas must be in double quotes.
class StringTable : public Asset {
    ZORVAN_CLASS(StringTable, Asset)
public:
    const std::vector<CultureText>& GetRows() const { return rows; }

    /// Replaces the rows by those of a file. Returns false and changes nothing if the file cannot be read.
    bool Import(const std::string& path);
    void AddRow(const std::vector<std::string>& values) { rows.push_back(ParseRow(values)); }
    void Clear() { rows.clear(); }

    /// Returns the values of each line except the first one, including their quotes. Skips lines with less than three
    /// values or with an empty first value.
    static std::vector<std::vector<std::string>> ParseCSV(const std::vector<std::string>& lines);
    static CultureText ParseRow(const std::vector<std::string>& values);

private:
    std::vector<CultureText> rows;
};

} // namespace Zorvan::Runtime
