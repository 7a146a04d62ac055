/*
 * Keeps a set of identifying strings in step with the default headers of an HTTP client. From
 * fills the strings before a client is attached, so no header is written then. PrepareHttpClient
 * attaches the client and replays the strings through their setters; from then on a setter changes
 * both the stored string and the header.
 */
#include "service/core/SdkContext.h"

#include "engine/net/HttpClient.h"
#include "engine/platform/Platform.h"
#include "service/common/NativeAdapter.h"
#include "service/core/LanguageIdTransformer.h"

namespace Quorlimend::Services::Core {

using Zorvan::Culture;
using Zorvan::HttpHeaders;
using Zorvan::Platform;

namespace {

/// Returns the device's locale, such as "de-DE".
std::string GetDeviceLocale() {
    const Culture& device = Platform::Get().culture;
    return device.GetLanguage() + "-" + device.GetRegion();
}

/// Returns the language tag for the server, such as "en-US". If the language has no region, the device's region is
/// used.
std::string GetLanguageTag(ClientLanguage language) {
    const Culture culture(LanguageIdTransformer::ClientLanguageToLanguageId.at(language));
    // A neutral culture names a language without a region: "en" on a device in region "DE" becomes
    // "en-DE", while "en-US" stays as it is.
    return culture.IsNeutral() ? culture.GetName() + "-" + Platform::Get().culture.GetRegion() : culture.GetName();
}

} // namespace

SdkContext SdkContext::From(std::string distroId, std::string gameLang, std::string version, std::string gameId) {
    SdkContext context;
    context.gameLang = std::move(gameLang);
    context.locale = GetDeviceLocale();
    context.distroId = std::move(distroId);
    context.uniqueId = NativeAdapter::GetUniqueId();
    context.gameVersion = std::move(version);
    context.gameId = std::move(gameId);
    return context;
}

std::shared_ptr<Zorvan::HttpClient> SdkContext::PrepareHttpClient(std::shared_ptr<Zorvan::HttpClient> client) {
    httpClient = std::move(client);
    // The setters take their parameter by value, so each gets a copy of the field that it then
    // writes back.
    SetDistroId(distroId);
    SetUniqueId(uniqueId);
    SetLocale(locale);
    SetGameVersion(gameVersion);
    SetGameId(gameId);
    SetGameLang(gameLang);
    SetToken(token);
    return httpClient;
}

void SdkContext::SettingAcceptLanguage(const std::string& language) {
    if (!httpClient) return;
    httpClient->EditDefaultHeaders([&](HttpHeaders& headers) {
        // AddLanguage adds to the list, so the languages of an earlier call have to go first.
        headers.Remove("Accept-Language");
        // An unknown name adds nothing, which leaves the device's locale as the only language.
        if (const auto known = Zorvan::FindNamed<ClientLanguage>(language)) headers.AddLanguage(GetLanguageTag(*known));
        headers.AddLanguage(GetDeviceLocale());
        // This reads the field and not the parameter, so SetGameLang must store the new value
        // before it calls this method.
        headers.Set("x-game-lang", gameLang);
    });
}

void SdkContext::SetGameLang(std::string value) {
    gameLang = std::move(value);
    SettingAcceptLanguage(gameLang);
}

void SdkContext::SetToken(std::string value) {
    // The move into the field comes last because the header edit still reads the value. If the
    // edit throws, the old token stays stored.
    if (httpClient) httpClient->EditDefaultHeaders([&](HttpHeaders& all) { all.SetAuthorization("Bearer", value); });
    token = std::move(value);
}

void SdkContext::Store(std::string& field, const char* header, std::string value) {
    if (httpClient) httpClient->EditDefaultHeaders([&](HttpHeaders& all) { all.Set(header, value); });
    field = std::move(value);
}

} // namespace Quorlimend::Services::Core
