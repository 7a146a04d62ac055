#pragma once

#include <cstdlib>
#include <filesystem>
#include <string>

#include "TemporaryFolder.h"

namespace Zorvan {

/// While it lives, pages are handed to a program that does nothing.
class NoBrowser {
public:
    NoBrowser() {
        std::filesystem::create_symlink("/bin/true", folder / "xdg-open");
        setenv("PATH", folder.GetPath().c_str(), 1);
    }
    ~NoBrowser() { setenv("PATH", oldPath.c_str(), 1); }

private:
    const TemporaryFolder folder;
    const std::string oldPath = std::getenv("PATH");
};

} // namespace Zorvan
