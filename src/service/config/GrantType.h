#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/core/NamedEnum.h"
#include "engine/storage/Json.h"

namespace Zorvan {
template<class R> class JsonMembers;
}

namespace DuveRed::Config {

ZORVAN_NAMED_ENUM(PasswordAuthAccountType, Email = 0, Phone, PhoneAndEmail);

/// Says whether players may register an account with a password, and whether by email or by phone.
struct AllowRegister {
    PasswordAuthAccountType AccountType = PasswordAuthAccountType::Email;
    bool Disabled = false;
    /// Shown to players who try to register while registration is disabled.
    std::optional<std::string> DisabledWarning{};

    static void Describe(Zorvan::JsonMembers<AllowRegister>& json);
};

/// One way to log in that a distribution offers.
struct IGrantType {
    /// Either "Password" or the name of a LoginType.
    std::string Type;

    virtual ~IGrantType() = default;
    virtual const Zorvan::JsonShape& GetShape() const = 0;
    static std::shared_ptr<IGrantType> MakeFor(const Zorvan::Data& data);
};

/// The login with an e-mail address or a phone number, and a password.
struct PasswordAuthGrantType final : IGrantType {
    static constexpr const char* TypeName = "Password";

    PasswordAuthAccountType AllowLogin = PasswordAuthAccountType::Email;
    bool ForceLogin = false; ///< If true, the player can't close the login form.
    std::optional<Config::AllowRegister> AllowRegister;

    PasswordAuthGrantType() { Type = TypeName; }
    const Zorvan::JsonShape& GetShape() const override;
    static void Describe(Zorvan::JsonMembers<PasswordAuthGrantType>& json);
};

/// A login without a password account: as a guest, or through a native agent.
struct NativeAuthGrantType final : IGrantType {
    explicit NativeAuthGrantType(std::string type = "") { Type = std::move(type); }
    const Zorvan::JsonShape& GetShape() const override;
    static void Describe(Zorvan::JsonMembers<NativeAuthGrantType>& json);
};

using GrantTypeList = std::vector<std::shared_ptr<IGrantType>>;

/// Creates the grant type for a JSON record: a PasswordAuthGrantType if the member "type" is "Password", and otherwise
/// a NativeAuthGrantType.
class GrantTypeConverter {
public:
    static std::shared_ptr<IGrantType> Create(const Zorvan::Data& record);
};

/// Looks up grant types in a distribution's list.
class GrantTypesExtension {
public:
    /// Returns the first grant type "Password", or null if there is none.
    static std::shared_ptr<PasswordAuthGrantType> GetPasswordAuth(const std::optional<GrantTypeList>& grantTypes);
};

} // namespace DuveRed::Config
