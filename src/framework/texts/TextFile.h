#pragma once

#include <string>
#include <vector>

namespace Zorvan::Runtime {

/// Reads a whole text file. Returns false, after a line in the log, if it cannot be read.
bool ReadTextFile(const std::string& path, std::string& text);
/// Reads the lines of a text file, whatever ends them. Returns false, after a line in the log, if it cannot be read.
bool ReadTextFile(const std::string& path, std::vector<std::string>& lines);

/// Reads the lines of a .csv file whose rows have three values below a heading. Each line that is no such row gets one
/// in the log.
bool ReadTableFile(const std::string& path, std::vector<std::string>& lines);

} // namespace Zorvan::Runtime
