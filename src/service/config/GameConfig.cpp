/*
 * Translates the grant types of a distribution into kinds of login, and ties the game's
 * configuration to its JSON keys. Both list queries go through GetSdkTypeFromGrantType, which
 * handles passwords by the account type they allow and everything else by the LoginType that the
 * text names. Whatever can't be translated becomes Unknown instead of an error.
 */
#include "service/config/GameConfig.h"

#include "engine/storage/JsonShape.h"

namespace DuveRed::Config {

using Zorvan::JsonMembers;

namespace {

UniversalSdkType GetPasswordLoginKind(const PasswordAuthGrantType* grant) {
    // The caller's dynamic_cast gives null if a grant has the type "Password" but is another
    // class, such as NativeAuthGrantType("Password").
    if (!grant) return UniversalSdkType::Unknown;
    switch (grant->AllowLogin) {
    case PasswordAuthAccountType::Email:
    // A single kind must stand for both, and e-mail wins: PhoneAndEmail gives Email, never Phone.
    case PasswordAuthAccountType::PhoneAndEmail: return UniversalSdkType::Email;
    case PasswordAuthAccountType::Phone: return UniversalSdkType::Phone;
    }
    // Reached if AllowLogin holds a number outside the enumeration.
    return UniversalSdkType::Unknown;
}

/// Returns the LoginType with this exact name or number, or Unknown.
LoginType ParseLoginType(const std::string& text) {
    std::int64_t number = 0;
    const bool isNumber = Zorvan::Detail::ParseWhole(text, number);
    // Names are compared with their exact case. The number counts only if the text parsed as a
    // whole number, so other text can't match through the initial 0.
    for (const auto& [name, value] : NamesOf(LoginType()))
        if (name == text || (isNumber && number == static_cast<int>(value))) return value;
    return LoginType::Unknown;
}

} // namespace

UniversalSdkType GameConfig::GetSdkTypeFromGrantType(const IGrantType* grantType) {
    if (!grantType) return UniversalSdkType::Unknown;
    if (grantType->Type == PasswordAuthGrantType::TypeName)
        return GetPasswordLoginKind(dynamic_cast<const PasswordAuthGrantType*>(grantType));
    const LoginType login = ParseLoginType(grantType->Type);
    // These two must be caught before the cast below, which would turn them into whatever kind has
    // their number.
    if (login == LoginType::Sms || login == LoginType::AppleGameCenter) return UniversalSdkType::Unknown;
    // The cast keeps the number, so LoginType and UniversalSdkType must give the same number to
    // the same login. Keep them in step when adding a value to either.
    return static_cast<UniversalSdkType>(login);
}

UniversalSdkType GameConfig::GetDefaultGrantTypeKey() const {
    if (!Distro.GrantTypes || Distro.GrantTypes->empty()) return UniversalSdkType::Unknown;
    return GetSdkTypeFromGrantType(Distro.GrantTypes->front().get());
}

std::optional<std::vector<UniversalSdkType>> GameConfig::GetAllGrantTypeKey() const {
    if (!Distro.GrantTypes) return std::nullopt;
    std::vector<UniversalSdkType> kinds;
    // Keeps one entry per grant in the same order, including Unknown and repeats. A password grant
    // for PhoneAndEmail followed by a null grant gives Email, Unknown.
    for (const auto& grant : *Distro.GrantTypes) kinds.push_back(GetSdkTypeFromGrantType(grant.get()));
    return kinds;
}

void GameConfig::Describe(JsonMembers<GameConfig>& json) {
    json.Member("id", &GameConfig::Id);
    json.Member("name", &GameConfig::Name);
    json.Member("version", &GameConfig::Version);
    json.Member("distro", &GameConfig::Distro);
}

void GameConfigsFromRemote::Describe(JsonMembers<GameConfigsFromRemote>& json) {
    json.Member("id", &GameConfigsFromRemote::Id);
    json.Member("name", &GameConfigsFromRemote::Name);
    json.Member("version", &GameConfigsFromRemote::Version);
    json.Member("distros", &GameConfigsFromRemote::Distros);
}

} // namespace DuveRed::Config
