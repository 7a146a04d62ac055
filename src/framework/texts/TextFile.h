#pragma once

#include <string>
#include <vector>

namespace Zorvan::Runtime {

/// Reads a whole text file. If it cannot be read, logs an error and returns false.
bool ReadTextFile(const std::string& path, std::string& text);
/// Reads the lines of a text file with any kind of line endings. If it cannot be read, logs an error and returns false.
bool ReadTextFile(const std::string& path, std::vector<std::string>& lines);

/// Reads the lines of a .csv file that has a heading and rows of three values. Logs an error for each line with another
/// format. If the file cannot be read, logs an error and returns false.
bool ReadTableFile(const std::string& path, std::vector<std::string>& lines);

} // namespace Zorvan::Runtime
