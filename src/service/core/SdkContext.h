#pragma once

#include <memory>
#include <string>

namespace Zorvan {
class HttpClient;
}

namespace Quorlimend::Services::Core {

/// Identifies the game, its distribution, the device, the language and the player to the server. Each setter updates
/// the default headers of the shared HTTP client, so it applies from the next request on. Main thread only.
class SdkContext {
public:
    /// Returns a context with the given values and this device's locale and unique id.
    static SdkContext From(std::string distroId, std::string gameLang, std::string version, std::string gameId);

    /// Writes the headers of this context into the client and returns the client. Later changes of the context also
    /// change the client's headers.
    std::shared_ptr<Zorvan::HttpClient> PrepareHttpClient(std::shared_ptr<Zorvan::HttpClient> client);
    /// Tells the server which languages the player prefers, in the Accept-Language header: first the given
    /// SystemLanguage, if the server supports it, and then the device's own language.
    void SettingAcceptLanguage(const std::string& language);

    /// Returns the client whose headers this context keeps up to date. Null until PrepareHttpClient is called. The game
    /// never calls this.
    const std::shared_ptr<Zorvan::HttpClient>& GetHttpClient() const { return httpClient; }
    /// Sets that client without writing any headers into it. The game never calls this.
    void SetHttpClient(std::shared_ptr<Zorvan::HttpClient> client) { httpClient = std::move(client); }

    const std::string& GetDistroId() const { return distroId; }
    void SetDistroId(std::string value) { Store(distroId, "x-distro-id", std::move(value)); }
    const std::string& GetUniqueId() const { return uniqueId; }
    void SetUniqueId(std::string value) { Store(uniqueId, "x-unique-id", std::move(value)); }
    /// Returns the language and the region of the device, such as "de-DE". The game never calls this.
    const std::string& GetLocale() const { return locale; }
    void SetLocale(std::string value) { Store(locale, "x-locale", std::move(value)); }
    const std::string& GetGameVersion() const { return gameVersion; }
    void SetGameVersion(std::string value) { Store(gameVersion, "x-game-version", std::move(value)); }
    const std::string& GetGameId() const { return gameId; }
    void SetGameId(std::string value) { Store(gameId, "x-game-id", std::move(value)); }

    /// Returns the name of the game's SystemLanguage, such as "English".
    const std::string& GetGameLang() const { return gameLang; }
    void SetGameLang(std::string value);
    /// Returns the player's token, or an empty string while nobody is logged in.
    const std::string& GetToken() const { return token; }
    /// Sets the player's token. Throws std::invalid_argument if it contains characters that a header can't hold.
    void SetToken(std::string value);

private:
    std::shared_ptr<Zorvan::HttpClient> httpClient;
    std::string gameLang, token, locale, distroId, uniqueId, gameVersion, gameId;

    void Store(std::string& field, const char* header, std::string value);
};

} // namespace Quorlimend::Services::Core
