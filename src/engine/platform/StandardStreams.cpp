#include "engine/platform/StandardStreams.h"

#include <csignal>

#include <fcntl.h>
#include <unistd.h>

namespace Zorvan {

void SecureStandardStreams() {
    // Each call of open returns the lowest free number. So the loop opens /dev/null once for each closed stream. The
    // last call returns a higher number, which is not needed.
    int file = 0;
    while (file >= 0 && file <= STDERR_FILENO) file = open("/dev/null", O_RDWR);
    if (file >= 0) close(file);
    std::signal(SIGPIPE, SIG_IGN);
}

} // namespace Zorvan
