#include "backend/LocalServer.h"

#include "backend/Services.h"
#include "engine/core/Text.h"
#include "engine/storage/Files.h"

namespace Zorvan::Backend {

namespace {

/// At a bare IP address the game would ask for the certificate of another host.
constexpr const char* OwnHost = "localhost";

/// The game's longest request is a hundredth of this, and much more JSON would keep the server busy.
constexpr WebLimits Limits{.bodyBytes = 64 << 10};

/// Returns an HTTP port whose partner for HTTPS the system has just called free.
std::uint16_t PickHttpPort() {
    const WebServer probe([](const Request&) { return Answer{.status = 503}; });
    return static_cast<std::uint16_t>(probe.GetPort() - HttpsPortOffset);
}

Data MakeList(const std::string& onlyItem) {
    Data list = Data::List();
    list.Append(onlyItem);
    return list;
}

} // namespace

LocalServer::LocalServer(const std::string& path, std::uint16_t httpPort, std::ostream* terminal) {
    const ServerFolder folder(path);
    if (folderLock.emplace(path).IsTakenByAnother())
        throw std::runtime_error("another server is running on the folder " + path);
    for (int triesLeft = httpPort == 0 ? 20 : 1; !https;) {
        try {
            Listen(folder, httpPort == 0 ? PickHttpPort() : httpPort, terminal);
        } catch (const PortError&) {
            if (--triesLeft == 0) throw;
        }
    }
}

LocalServer::~LocalServer() {
    // The ports close only when each request has its answer.
    services->StopWaiting();
}

void LocalServer::Listen(const ServerFolder& folder, std::uint16_t httpPort, std::ostream* terminal) {
    http = nullptr;
    services = std::make_unique<Services>(folder, Concat("http://", OwnHost, ":", httpPort), terminal);
    const Certificate root = folder.LoadRoot();
    const Certificate own = root.Issue({.name = OwnHost, .hosts = {OwnHost, "127.0.0.1"}, .validToDays = 365});
    const auto serve = [this](const Request& request) { return services->Serve(request); };
    http = std::make_unique<WebServer>(serve, httpPort, CertificateChain(), Limits);
    https = std::make_unique<WebServer>(serve, httpPort + HttpsPortOffset, CertificateChain{own, root}, Limits);
    WriteSettings(folder.settings, root);
}

void LocalServer::WriteSettings(const std::string& file, const Certificate& root) const {
    const Data certificates = MakeRecord(
        {{"ownDomains", MakeList(OwnHost)}, {"trusted", MakeList(root.GetThumbprint())}, {"expired", Data::List()}});
    const Data settings = MakeRecord({
        {"endpoint", Concat("https://", OwnHost)},
        {"endpointPort", GetHttpsPort()},
        {"certificates", certificates},
        {"questionnaireUrl", services->GetPages().GetQuestionnaireAddress()},
        {"addressService", OwnHost},
        {"addressServicePort", GetHttpPort()},
        {"contentServer", Concat("https://", OwnHost, ":", GetHttpsPort())},
    });
    Files::Write(file, settings.ToJson(true) + "\n", Files::Readers::OwnerOnly);
}

} // namespace Zorvan::Backend
