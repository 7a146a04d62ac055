#pragma once

#include <functional>
#include <iostream>
#include <map>
#include <span>
#include <stdexcept>
#include <string>
#include <vector>

namespace Zorvan::Game {

/// Reads the options of the programs that play by themselves.
class CommandLine {
public:
    /// Takes the value of an option, and returns false when it cannot.
    using Reader = std::function<bool(const std::string&)>;
    using Readers = std::map<std::string, Reader>;
    using Switches = std::map<std::string, bool*>;

    static Reader Number(int& number, int least = 1);
    static Reader Text(std::string& text);
    /// Throws std::invalid_argument, which names what it cannot read.
    static void Read(std::span<const std::string> arguments, const Switches& switches, const Readers& readers);

    /// Runs a program with its options, or prints their usage. Returns the exit code.
    template<class Options> static int Run(int count, char** arguments, int (*program)(const Options&)) {
        Options options;
        try {
            options = Options::Read(std::vector<std::string>(arguments + 1, arguments + count));
        } catch (const std::invalid_argument& error) {
            std::cerr << error.what() << "\n\n" << Options::Usage;
            return 2;
        }
        if (!options.wantsHelp) return program(options);
        std::cout << Options::Usage;
        return 0;
    }
};

} // namespace Zorvan::Game
