#pragma once

#include <memory>
#include <string>

namespace Zorvan {
class HttpClient;
}

namespace Quorlimend::Services::Core {

/// Says with every request who is asking: the game, its distribution, the device, the language and the player's token.
/// It keeps these written into the default headers of the shared HTTP client, so each setter acts on the next request.
/// Main thread only.
class SdkContext {
public:
    /// The locale and the unique id are those of this device.
    static SdkContext From(std::string distroId, std::string gameLang, std::string version, std::string gameId);

    /// Writes all headers into the client, keeps them up to date from now on, and returns the same client.
    std::shared_ptr<Zorvan::HttpClient> PrepareHttpClient(std::shared_ptr<Zorvan::HttpClient> client);
    /// Asks for the given language first, if the server can speak it, and then for that of the device.
    void SettingAcceptLanguage(const std::string& language);

    const std::string& GetDistroId() const { return distroId; }
    void SetDistroId(std::string value) { Store(distroId, "x-distro-id", std::move(value)); }
    const std::string& GetUniqueId() const { return uniqueId; }
    void SetUniqueId(std::string value) { Store(uniqueId, "x-unique-id", std::move(value)); }
    void SetLocale(std::string value) { Store(locale, "x-locale", std::move(value)); }
    const std::string& GetGameVersion() const { return gameVersion; }
    void SetGameVersion(std::string value) { Store(gameVersion, "x-game-version", std::move(value)); }
    const std::string& GetGameId() const { return gameId; }
    void SetGameId(std::string value) { Store(gameId, "x-game-id", std::move(value)); }

    /// Returns the name of a SystemLanguage, such as "English".
    const std::string& GetGameLang() const { return gameLang; }
    void SetGameLang(std::string value);
    /// Returns an empty text while nobody is logged in.
    const std::string& GetToken() const { return token; }
    /// Throws std::invalid_argument for a token that cannot stand in a header.
    void SetToken(std::string value);

private:
    std::shared_ptr<Zorvan::HttpClient> httpClient;
    std::string gameLang, token, locale, distroId, uniqueId, gameVersion, gameId;

    void Store(std::string& field, const char* header, std::string value);
};

} // namespace Quorlimend::Services::Core
