#pragma once

#include <poll.h>
#include <unistd.h>

#include <chrono>
#include <cstdlib>
#include <filesystem>
#include <string>

#include "TemporaryFolder.h"

namespace Zorvan {

/// While it lives, pages are handed to a program that only tells their addresses.
class NoBrowser {
public:
    NoBrowser() {
        if (pipe(pipeEnds) != 0) throw std::runtime_error("no pipe");
        folder.Write("xdg-open", "#!/bin/sh\necho \"$1\" > /proc/self/fd/" + std::to_string(pipeEnds[1]) + "\n");
        std::filesystem::permissions(folder / "xdg-open", std::filesystem::perms::owner_all);
        setenv("PATH", folder.GetPath().c_str(), 1);
    }
    ~NoBrowser() {
        setenv("PATH", oldPath.c_str(), 1);
        for (const int end : pipeEnds) close(end);
    }

    /// Returns the address of the page that was opened since the last call, or an empty text if none comes in time.
    std::string TakeAddress(std::chrono::milliseconds patience = {}) const {
        pollfd ready{pipeEnds[0], POLLIN, 0};
        char line[4096];
        if (poll(&ready, 1, static_cast<int>(patience.count())) != 1) return "";
        return {line, static_cast<std::size_t>(read(pipeEnds[0], line, sizeof(line))) - 1};
    }
    /// From now on no page can be opened.
    void Remove() const { std::filesystem::remove(folder / "xdg-open"); }

private:
    const TemporaryFolder folder;
    const std::string oldPath = std::getenv("PATH");
    int pipeEnds[2];
};

} // namespace Zorvan
