/*
 * Runs the local server until a signal ends it. The options are read first, then file rights and
 * signals are set, since both must hold before the server makes files and threads. After that the
 * main thread only waits, and leaving the block takes the server down.
 */
#include <csignal>
#include <iostream>

#include <sys/stat.h>

#include "backend/GameServers.h"
#include "backend/LocalServer.h"
#include "backend/Terminal.h"
#include "engine/core/Text.h"
#include "engine/platform/StandardStreams.h"
#include "engine/storage/Folders.h"
#include "service/transport/IPUtil.h"

using namespace Zorvan;
using namespace Zorvan::Backend;

namespace {

struct Options {
    std::string folder = Folders::GetPersistent() + "/server";
    std::uint16_t port = LocalServer::UsualPort;
};

constexpr const char* Usage = R"(Serves what the game asks of its servers, on this machine only.
Start the game with --service FOLDER/service.json. Options:
  --folder FOLDER  keeps everything there, instead of in "server" in the game's data folder
  --port N         listens here for HTTP, instead of on 7233, and 10000 above for HTTPS; 0 takes a free port
  -h, --help       prints this list
)";

// Ends with 2 for a wrong command line, while a failed start ends with 1.
[[noreturn]] void Refuse(const std::string& why) {
    std::cerr << why << "\n" << Usage;
    std::exit(2);
}

std::uint16_t ReadPort(const std::string& text) {
    // HTTPS takes the port 10000 above, so 55535 is the highest: 55536 would need 65536, which
    // does not exist.
    constexpr std::uint16_t highest = UINT16_MAX - HttpsPortOffset;
    const std::optional<std::uint16_t> port = Quorlimend::Utils::IPUtil::ParsePort(text);
    if (!port || *port > highest) Refuse(Concat("--port needs a number from 0 to ", highest, ", not \"", text, "\"."));
    return *port;
}

Options ReadOptions(int count, char** texts) {
    Options options;
    for (int i = 1; i < count; ++i) {
        const std::string option = texts[i];
        if (option == "--help" || option == "-h") {
            std::cout << Usage;
            std::exit(0);
        }
        if (option != "--folder" && option != "--port") Refuse("There is no option " + option + ".");
        // This steps on to the value, so that the loop does not take it for an option.
        if (++i == count) Refuse(option + " needs a value.");
        if (option == "--folder")
            options.folder = texts[i];
        else
            options.port = ReadPort(texts[i]);
    }
    return options;
}

} // namespace

int main(int count, char** texts) {
    SecureStandardStreams();
    const Options options = ReadOptions(count, texts);
    // The outbox gets links and codes, so files made from here on are closed to the group and to
    // others.
    umask(S_IRWXG | S_IRWXO);

    // Signals are waited for below and must not reach the servers' threads.
    sigset_t signals;
    sigemptyset(&signals);
    for (const int signal : {SIGINT, SIGTERM, SIGHUP}) sigaddset(&signals, signal);
    // New threads inherit this mask, so it must be set before the server exists; sigwait needs it
    // as well.
    pthread_sigmask(SIG_BLOCK, &signals, nullptr);

    try {
        const Terminal output;
        Folders::FindAssets(); // the service settings lie there
        const LocalServer server(options.folder, options.port, &std::cout);
        std::cout << "The local server listens on ports " << server.GetHttpPort() << " and " << server.GetHttpsPort()
                  << ".\nLinks and codes arrive here, and in " << options.folder << "/outbox.txt." << std::endl;
        int signal = 0;
        // After the signal the scope ends, the server is destroyed and main returns 0.
        sigwait(&signals, &signal);
    } catch (const std::exception& error) {
        std::cerr << "The local server cannot start: " << error.what() << "\n";
        return 1;
    }
}
