#include "engine/platform/StandardStreams.h"

#include <csignal>

#include <fcntl.h>
#include <unistd.h>

namespace Zorvan {

void SecureStandardStreams() {
    // A new file gets the lowest free number. So the loop fills the numbers of all closed streams before it gets a
    // higher one.
    int file = 0;
    while (file >= 0 && file <= STDERR_FILENO) file = open("/dev/null", O_RDWR);
    if (file >= 0) close(file);
    std::signal(SIGPIPE, SIG_IGN);
}

} // namespace Zorvan
