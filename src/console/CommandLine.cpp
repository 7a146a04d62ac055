/*
 * Splits a typed line at white space and hands its words back as text or as whole numbers within a
 * limit, throwing a CommandError that says what was expected when a word is missing or does not
 * fit.
 */
#include "console/CommandLine.h"

#include <charconv>
#include <sstream>

#include "engine/core/Text.h"

namespace Zorvan::Game::Console {

CommandLine::CommandLine(std::string_view line) {
    std::istringstream stream{std::string(line)};
    for (std::string word; stream >> word;) words.push_back(word);
}

const std::string& CommandLine::GetWord(std::size_t index, std::string_view expected) const {
    if (!HasWord(index)) throw CommandError(Concat("expected ", expected));
    return words[index];
}

int CommandLine::GetNumber(std::size_t index, std::string_view expected, int highest) const {
    const std::string& word = GetWord(index, expected);
    int number = 0;
    const auto [end, error] = std::from_chars(word.data(), word.data() + word.size(), number);
    // from_chars stops at the first character that does not belong to the number, so "12x" yields
    // 12 but is refused because `end` lies before the end of the word.
    if (error != std::errc() || end != word.data() + word.size())
        throw CommandError(Concat("expected ", expected, " as a whole number of 32 bits"));
    if (number > highest) throw CommandError(Concat("expected ", expected, " of at most ", highest));
    return number;
}

std::vector<int> CommandLine::GetNumbers(std::size_t mostCount, int highest) const {
    // Word 0 is the command, so with a mostCount of 3 the word 1 must exist and the word 4 must
    // not.
    if (!HasWord(1) || HasWord(mostCount + 1)) throw CommandError(Concat("expected 1 to ", mostCount, " numbers"));
    std::vector<int> numbers;
    for (std::size_t index = 1; HasWord(index); ++index) numbers.push_back(GetNumber(index, "an amount", highest));
    return numbers;
}

} // namespace Zorvan::Game::Console
