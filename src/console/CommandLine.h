#pragma once

#include <cstddef>
#include <limits>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

namespace Zorvan::Game::Console {

/// Says what a command expected and did not get. A command throws it before it changes anything.
class CommandError : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

/// A typed line, split at its spaces. Word 0 is the command. No error repeats a word, since one may be a password.
class CommandLine {
public:
    explicit CommandLine(std::string_view line);

    /// Returns an empty text for an empty line.
    std::string_view GetCommand() const { return words.empty() ? std::string_view() : words.front(); }
    bool HasWord(std::size_t index) const { return index < words.size(); }

    // These throw a CommandError that names what was expected.
    const std::string& GetWord(std::size_t index, std::string_view expected) const;
    int GetNumber(std::size_t index, std::string_view expected, int highest = std::numeric_limits<int>::max()) const;
    /// Returns all words after the command as numbers, of which there must be between one and so many.
    std::vector<int> GetNumbers(std::size_t mostCount, int highest = std::numeric_limits<int>::max()) const;

private:
    std::vector<std::string> words;
};

} // namespace Zorvan::Game::Console
