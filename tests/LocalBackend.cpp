/*
 * Runs the real server in a temporary folder and gives tests shortcuts around it. Requests go
 * through Send over HTTP or HTTPS, while bans, content and rules are changed directly in the
 * server's database and files. Codes and links are not delivered anywhere: they are searched for
 * in the outbox file, which CreateAccount relies on to finish a registration.
 */
#include "LocalBackend.h"

#include "backend/GameServers.h"
#include "backend/LocalServer.h"
#include "backend/api/ApiCall.h"
#include "backend/identity/IdNumber.h"
#include "backend/store/Schema.h"
#include "backend/store/ServerFolder.h"
#include "engine/core/Text.h"
#include "engine/net/HttpClient.h"
#include "engine/storage/Files.h"
#include "service/common/ServiceSettings.h"

namespace Zorvan {

using Backend::MakeRecord;
using Backend::ServerFolder;

LocalBackend::LocalBackend() {
    // The folder is new and empty, so the server has to start before there is a settings file to
    // load.
    Start();
    ServiceSettings::LoadOverrides(GetSettingsFile());
}

LocalBackend::~LocalBackend() { ServiceSettings::SetOverrides({}); }

void LocalBackend::Stop() { server = nullptr; }

void LocalBackend::Start() {
    // The old server must be gone before the new one is built on the same folder and port. The
    // assignment below would destroy it only after the new one was constructed.
    Stop();
    // The port is 0 only the first time. The number chosen then is passed again on a restart, so
    // that addresses handed out earlier stay valid.
    server = std::make_unique<Backend::LocalServer>(GetFolder(), httpPort);
    httpPort = server->GetHttpPort();
}

std::uint16_t LocalBackend::GetHttpsPort() const { return httpPort + Backend::HttpsPortOffset; }

std::string LocalBackend::GetRootThumbprint() const { return ServerFolder(GetFolder()).LoadRoot().GetThumbprint(); }

std::int64_t LocalBackend::CreateAccount(const std::string& account, const std::string& password) {
    // An account without an @ counts as a phone number. It is registered with a code from the
    // outbox and the answer already holds the user, whereas an e-mail address needs its link
    // opened and a login to learn the id.
    if (account.find('@') == std::string::npos) {
        Post("SendVerificationCode", MakeRecord({{"type", 2}, {"account", account}}));
        const Data body =
            MakeRecord({{"phone", account}, {"password", password}, {"verification_code", GetLastCode(account)}});
        return Post("RegisterByPhone", body)["user"]["id"].AsInteger();
    }
    Post("RegisterByEmail", MakeRecord({{"email", account}, {"password", password}}));
    OpenLastLink(account);
    const Data body = MakeRecord({{"loginType", "Email"}, {"account", account}, {"password", password}});
    return Post("Login", body)["user"]["id"].AsInteger();
}

Data LocalBackend::Post(const std::string& endpoint, const Data& body) const {
    const Backend::Answer answer = Send("POST", "/UserAuth/" + endpoint, body.ToJson());
    if (answer.status != 200) throw std::runtime_error(Concat(endpoint, " answers ", answer.status, ": ", answer.body));
    return Data::Parse(answer.body);
}

void LocalBackend::Ban(std::int64_t userId, const std::string& reason) {
    Backend::OpenDatabase(ServerFolder(GetFolder()).database)
        .Run("UPDATE users SET banned = ? WHERE id = ?", reason, userId);
}

std::string LocalBackend::ReadOutbox() const {
    const std::string file = ServerFolder(GetFolder()).outbox;
    return std::filesystem::exists(file) ? Files::ReadText(file) : "";
}

std::string LocalBackend::GetLastCode(const std::string& account) const { return FindLastSent(account, "[0-9]{6}"); }

std::string LocalBackend::GetLastLink(const std::string& account) const { return FindLastSent(account, "http://.+"); }

std::string LocalBackend::FindLastSent(const std::string& account, const std::string& pattern) const {
    // A message is the "To:" line, two further lines and then the line with the code or link. \Q
    // and \E make the address match literally, so that its dots are not wildcards. The last match
    // is the newest message.
    const Pattern message(Concat("To: \\Q", ToLower(account), "\\E\n.+\n.+\n(", pattern, ")\n"));
    const std::vector<Pattern::Match> matches = message.FindAll(ReadOutbox());
    return matches.empty() ? "" : matches.back().groups[1];
}

bool LocalBackend::OpenLastLink(const std::string& account) const {
    const std::string link = GetLastLink(account);
    return !link.empty() && Send("GET", link).status == 200;
}

void LocalBackend::SetContent(const std::string& member, const std::string& json) {
    const std::string file = ServerFolder(GetFolder()).content;
    Data content = Data::ParseFile(file);
    content.Set(member, Data::Parse(json));
    Files::Write(file, content.ToJson(true));
}

void LocalBackend::SetRule(const std::string& member, const std::string& json) {
    const std::string file = ServerFolder(GetFolder()).rules;
    Data rules = Data::ParseFile(file);
    for (auto& [name, channel] : rules.Find("Channel2RealNameConfig")->GetMembers())
        channel.Set(member, Data::Parse(json));
    Files::Write(file, rules.ToJson(true));
}

Backend::Answer LocalBackend::Send(const std::string& method, const std::string& path, const std::string& body,
                                   const std::string& token) const {
    HttpClient client({.certificateCallback = [](const ServerCertificate&) { return true; }});
    client.timeout = std::chrono::seconds(30);
    // Links from the outbox are whole addresses and are used as they are; only paths get the HTTPS
    // port.
    HttpRequest request(method, path.starts_with('/') ? Concat("https://localhost:", GetHttpsPort(), path) : path);
    if (!body.empty()) request.SetBody(body, "application/json");
    if (!token.empty()) request.headers.SetAuthorization("Bearer", token);
    const HttpResponse response = client.Send(request).GetResult();

    const Bytes bytes = response.ReadBytes().GetResult();
    Backend::Answer answer{.status = response.status, .body = std::string(bytes.begin(), bytes.end())};
    for (const auto& [name, values] : response.headers)
        for (const std::string& value : values) answer.headers.push_back(name + ": " + value);
    return answer;
}

std::string LocalBackend::MakeIdNumber(const std::string& birthDate, const std::string& region) {
    // For example "910000", "20120601" and "001" give the 17 digits 91000020120601001, and the
    // check character computed from them becomes the 18th.
    const std::string digits = region + birthDate + "001";
    return digits + Backend::IdNumber::GetCheckCharacter(digits);
}

} // namespace Zorvan
