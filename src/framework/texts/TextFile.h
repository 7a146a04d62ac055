#pragma once

#include <string>
#include <vector>

namespace Zorvan::Runtime {

/// Reads a whole text file. False, with a line in the log, when that cannot be.
bool ReadTextFile(const std::string& path, std::string& text);
/// The same, line by line, whatever ends them.
bool ReadTextFile(const std::string& path, std::vector<std::string>& lines);

} // namespace Zorvan::Runtime
