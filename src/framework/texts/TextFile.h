#pragma once

#include <string>
#include <vector>

namespace Zorvan::Runtime {

/// Reads a whole text file. Returns false, after a line in the log, if it cannot be read.
bool ReadTextFile(const std::string& path, std::string& text);
/// Reads the lines of a text file, whatever ends them. Returns false, after a line in the log, if it cannot be read.
bool ReadTextFile(const std::string& path, std::vector<std::string>& lines);

} // namespace Zorvan::Runtime
