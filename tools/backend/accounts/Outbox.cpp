#include "backend/accounts/Outbox.h"

#include <cerrno>
#include <fstream>
#include <memory>

#include "engine/core/DateTime.h"
#include "engine/core/Text.h"
#include "engine/storage/Files.h"

namespace Zorvan::Backend {

std::function<void()> Outbox::Prepare(const Account& receiver, const std::string& text) const {
    const std::string message =
        Concat("To: ", receiver.text, "\nDate: ", DateTime::Now().ToString("yyyy-MM-dd HH:mm:ss"), "\n", text, "\n\n");
    const auto out = std::make_shared<std::ofstream>(file, std::ios::app);
    if (!*out) throw FileError(file, errno);
    return [this, message, out] {
        const std::lock_guard guard(lock);
        if (!(*out << message << std::flush)) throw FileError(file, errno);
        if (!terminal) return;
        terminal->clear(); // An earlier message may have been lost; this one need not be.
        *terminal << "\n" + message << std::flush;
    };
}

} // namespace Zorvan::Backend
