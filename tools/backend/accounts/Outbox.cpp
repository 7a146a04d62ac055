#include "backend/accounts/Outbox.h"

#include <cerrno>
#include <fstream>

#include "engine/core/DateTime.h"
#include "engine/core/Text.h"
#include "engine/storage/Files.h"

namespace Zorvan::Backend {

void Outbox::Send(const Account& receiver, const std::string& text) const {
    const std::string message =
        Concat("To: ", receiver.text, "\nDate: ", DateTime::Now().ToString("yyyy-MM-dd HH:mm:ss"), "\n", text, "\n\n");
    std::ofstream out(file, std::ios::app);
    if (!(out << message << std::flush)) throw FileError(file, errno);
    if (!terminal) return;
    terminal->clear(); // An earlier message may have been lost; this one need not be.
    *terminal << "\n" + message << std::flush;
}

} // namespace Zorvan::Backend
