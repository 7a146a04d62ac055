/*
 * Turns arguments into values through pointers and readers that write straight into the caller's
 * options, so these must outlive the readers.
 */
#include "journey/CommandLine.h"

#include <sstream>

namespace Zorvan::Game {

CommandLine::Reader CommandLine::Number(int& number, int least) {
    return [&number, least](const std::string& text) {
        std::istringstream stream(text);
        // The whole text must be used up: with a least of 1, "12" passes, while "12x" and "0"
        // fail. The number may have been overwritten even then.
        return stream >> number && stream.eof() && number >= least;
    };
}

CommandLine::Reader CommandLine::Text(std::string& text) {
    return [&text](const std::string& value) { return !(text = value).empty(); };
}

void CommandLine::Read(std::span<const std::string> arguments, const Switches& switches, const Readers& readers) {
    // An option with a value moves the index twice, so its value is not taken for an option.
    for (std::size_t i = 0; i < arguments.size(); ++i) {
        const std::string& option = arguments[i];
        if (switches.contains(option))
            *switches.at(option) = true;
        else if (!readers.contains(option))
            throw std::invalid_argument("there is no option " + option);
        else if (++i == arguments.size() || !readers.at(option)(arguments[i]))
            throw std::invalid_argument(option + " lacks a value that it can take");
    }
}

} // namespace Zorvan::Game
