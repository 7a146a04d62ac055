#include "engine/platform/Platform.h"

#include <algorithm>
#include <csignal>
#include <cstring>
#include <fstream>
#include <vector>

#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include "engine/core/Log.h"

#ifndef ZORVAN_VERSION
#define ZORVAN_VERSION "0.1.0"
#endif

namespace Zorvan {

namespace {

std::string ReadDeviceId() {
    for (const char* path : {"/etc/machine-id", "/var/lib/dbus/machine-id"}) {
        std::string id;
        if (std::ifstream(path) >> id) return id;
    }
    char host[256] = "";
    gethostname(host, sizeof host - 1);
    return host;
}

Platform FindFacts() {
    Platform facts;
    facts.version = ZORVAN_VERSION;
    facts.name = "Linux";
#ifndef NDEBUG
    facts.isDebugBuild = true;
#endif
    facts.deviceId = ReadDeviceId();
    facts.culture = Culture::OfMachine();
    facts.language = ToSystemLanguage(facts.culture);
    return facts;
}

Platform& Facts() {
    static Platform facts = FindFacts();
    return facts;
}

} // namespace

const Platform& Platform::Get() { return Facts(); }

void Platform::Set(Platform facts) { Facts() = std::move(facts); }

bool OpenWebAddress(const std::string& address) {
    const std::string scheme = ToLower(std::string_view(address).substr(0, address.find(':') + 1));
    if ((scheme != "http:" && scheme != "https:") || address.find('\0') != std::string::npos) {
        Log::Error("cannot open a page: its address must begin with http:// or https://");
        return false;
    }

    // Removes the processes that have ended since the last call. Without waitpid they would stay in the system as
    // zombies.
    static std::vector<pid_t> openers;
    std::erase_if(openers, [](pid_t opener) { return waitpid(opener, nullptr, WNOHANG) != 0; });

    // The address may come from a server. It is passed as one argument of the program and never through a shell. The
    // browser gets a session of its own, so that it stays open when the game ends. The game ignores SIGPIPE, but the
    // browser must not inherit this.
    char program[] = "xdg-open";
    char* arguments[] = {program, const_cast<char*>(address.c_str()), nullptr};
    posix_spawnattr_t attributes;
    posix_spawnattr_init(&attributes);
    posix_spawnattr_setflags(&attributes, POSIX_SPAWN_SETSID | POSIX_SPAWN_SETSIGDEF);
    sigset_t signals;
    sigemptyset(&signals);
    sigaddset(&signals, SIGPIPE);
    posix_spawnattr_setsigdefault(&attributes, &signals);
    pid_t opener = 0;
    const int error = posix_spawnp(&opener, program, nullptr, &attributes, arguments, environ);
    posix_spawnattr_destroy(&attributes);
    if (error != 0) {
        Log::Error("cannot open a page: ", program, ": ", std::strerror(error));
        return false;
    }
    openers.push_back(opener);
    return true;
}

} // namespace Zorvan
