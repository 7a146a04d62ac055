#pragma once

#include <string>

#include <sys/types.h>

namespace Zorvan::Game {

/// The back end as a program of its own, on free ports and with a folder of its own. It ends with this object, and also
/// when the journey is killed.
class BackendProcess {
public:
    /// Returns once the back end serves, and leads the game's service layer to it. Throws Stuck when it cannot start.
    explicit BackendProcess(const std::string& folder);
    ~BackendProcess();
    BackendProcess(const BackendProcess&) = delete;

    /// Opens the link of the newest mail, as the player would in a browser.
    void OpenLastLink() const;

private:
    std::string folder;
    pid_t process;

    void WaitForSettings(const std::string& file) const;
};

} // namespace Zorvan::Game
