#include "backend/Terminal.h"

#include <cstdio>
#include <thread>

#include <fcntl.h>
#include <unistd.h>

namespace Zorvan::Backend {

namespace {

void Print(int terminal, int queue) {
    char text[4096];
    for (ssize_t size; (size = read(queue, text, sizeof text)) > 0;)
        for (ssize_t from = 0, written = 0; from < size; from += written)
            if ((written = write(terminal, text + from, static_cast<std::size_t>(size - from))) <= 0) break;
    close(queue);
    close(terminal);
}

} // namespace

Terminal::Terminal() : terminal(fcntl(STDOUT_FILENO, F_DUPFD_CLOEXEC, 0)) {
    int queue[2];
    if (terminal < 0 || pipe2(queue, O_CLOEXEC) != 0) throw std::system_error(errno, std::generic_category(), "output");
    // Only the end that is written to: it must never make anybody wait.
    fcntl(queue[1], F_SETFL, O_NONBLOCK);
    dup2(queue[1], STDOUT_FILENO);
    close(queue[1]);

    std::promise<void> promise;
    end = promise.get_future();
    const auto print = [](std::promise<void> promise, int terminal, int queue) {
        Print(terminal, queue);
        promise.set_value();
    };
    std::thread(print, std::move(promise), fcntl(terminal, F_DUPFD_CLOEXEC, 0), queue[0]).detach();
}

Terminal::~Terminal() {
    std::fflush(nullptr);
    dup2(terminal, STDOUT_FILENO); // This closes the queue.
    close(terminal);
    // The thread may hang in the terminal for good. The program ends without it.
    end.wait_for(std::chrono::milliseconds(200));
}

} // namespace Zorvan::Backend
