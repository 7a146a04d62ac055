#pragma once

#include <string>
#include <vector>

#include "engine/content/Assets.h"
#include "framework/texts/CultureText.h"

namespace Zorvan::Runtime {

/// Texts by their ids, as a .csv file lists them. Its first line is a heading, and each other line has the columns id,
/// zh and en. Values may stand in double quotes, which then may hold commas.
class StringTable : public Asset {
    ZORVAN_CLASS(StringTable, Asset)
public:
    const std::vector<CultureText>& GetRows() const { return rows; }

    /// Replaces the rows by those of a file. Returns false and changes nothing if it cannot be read.
    bool Import(const std::string& path);
    void AddRow(const std::vector<std::string>& values) { rows.push_back(ParseRow(values)); }
    void Clear() { rows.clear(); }

    /// Returns the values of each line but the first, as they stand there: with their quotes. Lines that are no rows,
    /// with less than three values or without the first one, are left out.
    static std::vector<std::vector<std::string>> ParseCSV(const std::vector<std::string>& lines);
    static CultureText ParseRow(const std::vector<std::string>& values);

private:
    std::vector<CultureText> rows;
};

} // namespace Zorvan::Runtime
