#pragma once

#include <iosfwd>
#include <string>

#include "backend/accounts/Account.h"

namespace Zorvan::Backend {

/// The player's mailbox. The back end sends no mail and no text message: it appends each to a file instead.
class Outbox {
public:
    /// Messages are also written to the terminal, unless that is null.
    Outbox(std::string file, std::ostream* terminal) : file(std::move(file)), terminal(terminal) {}

    /// Throws a FileError.
    void Send(const Account& receiver, const std::string& text) const;

private:
    std::string file;
    std::ostream* terminal;
};

} // namespace Zorvan::Backend
