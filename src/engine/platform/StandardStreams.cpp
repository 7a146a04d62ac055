#include "engine/platform/StandardStreams.h"

#include <csignal>

#include <fcntl.h>
#include <unistd.h>

namespace Zorvan {

void SecureStandardStreams() {
    // Each file that is opened gets the lowest free number. So the loop opens /dev/null once for each closed stream.
    // The last file gets a higher number and is closed again.
    int file = 0;
    while (file >= 0 && file <= STDERR_FILENO) file = open("/dev/null", O_RDWR);
    if (file >= 0) close(file);
    std::signal(SIGPIPE, SIG_IGN);
}

} // namespace Zorvan
