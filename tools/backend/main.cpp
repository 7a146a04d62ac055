#include <charconv>
#include <csignal>
#include <fstream>
#include <iostream>

#include "backend/GameServers.h"

using namespace Zorvan::Backend;

namespace {

struct Options {
    std::uint16_t port = 7233;
    std::string rootFile;
};

constexpr const char* Usage =
    "backend [--port N] [--root FILE]\n"
    "  Serves what the game asks of its servers: over HTTP on port N (7233), and over HTTPS\n"
    "  on the port 10000 above it. FILE gets the certificate that the game must trust then.\n";

bool ReadPort(std::string_view text, std::uint16_t& port) {
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), port);
    return error == std::errc() && end == text.data() + text.size();
}

bool Read(int count, char** texts, Options& options) {
    for (int i = 1; i + 1 < count; i += 2) {
        const std::string name = texts[i];
        if (name == "--root")
            options.rootFile = texts[i + 1];
        else if (name != "--port" || !ReadPort(texts[i + 1], options.port))
            return false;
    }
    return count % 2 == 1;
}

} // namespace

int main(int count, char** texts) {
    Options options;
    if (!Read(count, texts, options)) {
        std::cerr << Usage;
        return 2;
    }

    // Signals are waited for below and must not reach the servers' threads.
    sigset_t signals;
    sigemptyset(&signals);
    sigaddset(&signals, SIGINT);
    sigaddset(&signals, SIGTERM);
    pthread_sigmask(SIG_BLOCK, &signals, nullptr);

    try {
        constexpr int httpsOffset = 10000;
        const Certificate root = Certificate::MakeRoot("Local servers");
        const Certificate own = root.Issue(
            {.name = "localhost", .hosts = {"localhost", "127.0.0.1", "zorvan.example", "*.zorvan.example"}});
        const WebServer http(GameServers(), options.port);
        const WebServer https(GameServers(), static_cast<std::uint16_t>(http.GetPort() + httpsOffset), {own, root});
        if (!options.rootFile.empty()) std::ofstream(options.rootFile) << root.ToPem();
        std::cout << "listening at " << http.GetAddress() << " and " << https.GetAddress() << std::endl;
        int signal = 0;
        sigwait(&signals, &signal);
    } catch (const std::exception& error) {
        std::cerr << error.what() << "\n";
        return 1;
    }
}
