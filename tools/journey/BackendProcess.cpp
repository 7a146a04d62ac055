/*
 * Runs the back end as a child process and points the game's service settings at it. The
 * constructor forks, waits for the settings file that the child writes, and loads it; the
 * destructor ends the child. The folder is what both sides share: the settings and the outbox of
 * mails are read from there.
 */
#include "journey/BackendProcess.h"

#include <chrono>
#include <csignal>
#include <filesystem>
#include <thread>

#include <fcntl.h>
#include <sys/prctl.h>
#include <sys/wait.h>
#include <unistd.h>

#include "engine/core/Text.h"
#include "engine/net/HttpClient.h"
#include "engine/storage/Files.h"
#include "journey/Traveller.h"
#include "service/common/ServiceSettings.h"

namespace Zorvan::Game {

namespace {

/// Turns this process into the back end. What it tells players is in its outbox, so the terminal shows only errors.
[[noreturn]] void BecomeBackend(const char* folder) {
    // Set before execl, because the wish for a signal at the parent's death outlasts the change of
    // program.
    prctl(PR_SET_PDEATHSIG, SIGTERM);
    dup2(open("/dev/null", O_WRONLY), STDOUT_FILENO);
    execl(ZORVAN_BACKEND, ZORVAN_BACKEND, "--folder", folder, "--port", "0", nullptr);
    // Reached only when execl fails. _exit skips the exit handlers and the buffered output that
    // the fork copied from the parent.
    _exit(127);
}

} // namespace

// Both processes go on from the fork; the child sees 0 and never gets past BecomeBackend.
BackendProcess::BackendProcess(const std::string& folder) : folder(folder), process(fork()) {
    if (process == 0) BecomeBackend(folder.c_str());
    const std::string settings = folder + "/service.json";
    WaitForSettings(settings);
    ServiceSettings::LoadOverrides(settings);
}

BackendProcess::~BackendProcess() {
    kill(process, SIGTERM);
    // Waiting after the signal makes sure that the child has ended and leaves no zombie.
    waitpid(process, nullptr, 0);
}

void BackendProcess::WaitForSettings(const std::string& file) const {
    // The back end writes them once its ports are open.
    while (!std::filesystem::exists(file)) {
        // The result is 0 while the child runs. An ended child is reaped right here, as no
        // destructor follows when the constructor throws.
        if (waitpid(process, nullptr, WNOHANG) != 0) throw Stuck("the back end cannot start");
        std::this_thread::sleep_for(std::chrono::milliseconds(10));
    }
}

void BackendProcess::OpenLastLink() const {
    const std::string outbox = Files::ReadText(folder + "/outbox.txt");
    const std::size_t link = outbox.rfind("http://");
    if (link == std::string::npos) throw Stuck("no mail with a link has been sent");
    // If no line break follows, the count gets huge and substr cuts it at the end of the text.
    const HttpRequest request("GET", outbox.substr(link, outbox.find('\n', link) - link));
    const int status = HttpClient().Send(request).GetResult().status;
    if (status != 200) throw Stuck(Concat("the link in the mail answers ", status));
}

} // namespace Zorvan::Game
