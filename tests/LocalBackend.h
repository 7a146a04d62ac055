#pragma once

#include <cstdint>
#include <memory>
#include <string>

#include "TemporaryFolder.h"
#include "backend/web/Message.h"

namespace Zorvan {

class Data;
namespace Backend {
class LocalServer;
}

/// The real back end inside a test program, in a temporary folder and on ports that the system chooses. While it exists
/// the service settings lead to it. A test program links it with `PACKAGES backend_fixture`.
class LocalBackend {
public:
    LocalBackend();
    ~LocalBackend();
    LocalBackend(const LocalBackend&) = delete;

    void Stop();
    /// Starts it again, with the same folder, ports and root certificate.
    void Start();

    const std::string& GetFolder() const { return folder.GetPath(); }
    /// Returns the file that the game's option --service takes.
    std::string GetSettingsFile() const { return folder / "service.json"; }
    std::uint16_t GetHttpPort() const { return httpPort; }
    std::uint16_t GetHttpsPort() const;
    std::string GetRootThumbprint() const;

    /// Registers an e-mail address or a phone number as a player would, and returns the user's id. Throws if the back
    /// end refuses.
    std::int64_t CreateAccount(const std::string& account, const std::string& password);
    void Ban(std::int64_t userId, const std::string& reason);

    std::string ReadOutbox() const;
    /// These return what was last sent to the account; empty if nothing was.
    std::string GetLastCode(const std::string& account) const;
    std::string GetLastLink(const std::string& account) const;
    /// Opens the link as a browser would, and returns whether it worked.
    bool OpenLastLink(const std::string& account) const;

    /// Replaces one member of "content.json".
    void SetContent(const std::string& member, const std::string& json);
    /// Replaces one member of the rules of every channel in "rules.json".
    void SetRule(const std::string& member, const std::string& json);

    /// Sends a request past the game's clients and waits for the answer. A path goes to the HTTPS port; a whole address
    /// may go elsewhere. Throws if no answer comes.
    Backend::Answer Send(const std::string& method, const std::string& path, const std::string& body = "",
                         const std::string& token = "") const;

    /// Makes up a valid ID number for a date of birth such as "20120601".
    static std::string MakeIdNumber(const std::string& birthDate, const std::string& region = "910000");

private:
    TemporaryFolder folder;
    std::uint16_t httpPort = 0;
    std::unique_ptr<Backend::LocalServer> server;

    std::string FindLastSent(const std::string& account, const std::string& pattern) const;
    Data Post(const std::string& endpoint, const Data& body) const;
};

} // namespace Zorvan
