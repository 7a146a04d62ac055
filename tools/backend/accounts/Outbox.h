#pragma once

#include <functional>
#include <iosfwd>
#include <mutex>
#include <string>

#include "backend/accounts/Account.h"

namespace Zorvan::Backend {

/// The player's mailbox. The back end sends no mail and no text message: it appends each to a file instead.
class Outbox {
public:
    /// Messages are also written to the terminal, unless that is null.
    Outbox(std::string file, std::ostream* terminal) : file(std::move(file)), terminal(terminal) {}

    /// Opens the file and returns the function that appends the message. Both throw a FileError. Call the function once
    /// the link or code in the message is stored, since it would lead nowhere before. Any thread may do that.
    std::function<void()> Prepare(const Account& receiver, const std::string& text) const;

private:
    std::string file;
    std::ostream* terminal;
    mutable std::mutex lock; ///< Keeps messages apart that are sent at the same time.
};

} // namespace Zorvan::Backend
