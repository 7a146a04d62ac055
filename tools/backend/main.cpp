#include <csignal>
#include <iostream>

#include <sys/stat.h>
#include <unistd.h>

#include "backend/GameServers.h"
#include "backend/LocalServer.h"
#include "backend/Terminal.h"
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

bool Read(int count, char** texts, Options& options) {
    for (int i = 1; i + 1 < count; i += 2) {
        const std::string name = texts[i];
        const std::optional<std::uint16_t> port = Quorlimend::Utils::IPUtil::ParsePort(texts[i + 1]);
        if (name == "--folder")
            options.folder = texts[i + 1];
        else if (name == "--port" && port && *port <= UINT16_MAX - HttpsPortOffset)
            options.port = *port;
        else
            return false;
    }
    return count % 2 == 1;
}

} // namespace

int main(int count, char** texts) {
    if (count == 2 && (texts[1] == std::string_view("-h") || texts[1] == std::string_view("--help"))) {
        std::cout << Usage;
        return 0;
    }
    Options options;
    if (!Read(count, texts, options)) {
        std::cerr << Usage;
        return 2;
    }
    umask(S_IRWXG | S_IRWXO);

    // Signals are waited for below and must not reach the servers' threads.
    sigset_t signals;
    sigemptyset(&signals);
    for (const int signal : {SIGINT, SIGTERM, SIGHUP}) sigaddset(&signals, signal);
    pthread_sigmask(SIG_BLOCK, &signals, nullptr);

    try {
        const Terminal output(STDOUT_FILENO), errors(STDERR_FILENO);
        Folders::FindAssets(); // the service settings lie there
        const LocalServer server(options.folder, options.port, &std::cout);
        std::cout << "The local server listens on ports " << server.GetHttpPort() << " and " << server.GetHttpsPort()
                  << ".\nLinks and codes arrive here, and in " << options.folder << "/outbox.txt." << std::endl;
        int signal = 0;
        sigwait(&signals, &signal);
    } catch (const std::exception& error) {
        std::cerr << "The local server cannot start: " << error.what() << "\n";
        return 1;
    }
}
