#pragma once

#include <cstddef>
#include <limits>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

namespace Zorvan::Game::Console {

/// The error for a command that cannot run. Its text says what the command expected. Commands throw it before they
/// change anything.
class CommandError : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

/// A line that was typed into the console, split at its spaces. Word 0 is the command. Error messages never contain the
/// words, because one of them may be a password.
class CommandLine {
public:
    explicit CommandLine(std::string_view line);

    /// Returns the first word, or an empty text if the line is empty.
    std::string_view GetCommand() const { return words.empty() ? std::string_view() : words.front(); }
    bool HasWord(std::size_t index) const { return index < words.size(); }

    // These functions throw a CommandError if the word is missing or invalid. `expected` describes what is expected
    // there.
    const std::string& GetWord(std::size_t index, std::string_view expected) const;
    int GetNumber(std::size_t index, std::string_view expected, int highest = std::numeric_limits<int>::max()) const;
    /// Returns all words after the command as numbers. There must be at least one, and at most mostCount.
    std::vector<int> GetNumbers(std::size_t mostCount, int highest = std::numeric_limits<int>::max()) const;

private:
    std::vector<std::string> words;
};

} // namespace Zorvan::Game::Console
