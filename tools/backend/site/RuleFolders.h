#pragma once

#include <optional>
#include <string>

#include "backend/web/Message.h"

namespace Zorvan::Backend {

/// The content server from which the game keeps its copy of the rules for minors up to date. Below "game/" and
/// "game-test/" it has two folders, each with one file and a manifest: the game's rules, and the holidays. Both are
/// made from "rules.json" at each request.
class RuleFolders {
public:
    /// Reads the key of the encrypted rules from the service settings.
    explicit RuleFolders(std::string rulesFile);

    /// Returns nothing for a request that is for none of its files. Throws a DataError if the rules cannot be read.
    std::optional<Answer> Serve(const Request& request) const;

private:
    std::string rulesFile;
    std::string key, vector;

    std::string MakeRules() const;
    std::string MakeCalendar() const;
};

} // namespace Zorvan::Backend
