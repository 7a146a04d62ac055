/*
 * Describes the ways to log in as JSON and picks the class for each record. The choice comes
 * first: MakeFor passes the raw record to GrantTypeConverter, which looks only at its type and
 * returns an object with no other member filled in. GetShape then tells, through the base class,
 * which members that object has.
 */
#include "service/config/GrantType.h"

#include "engine/storage/JsonShape.h"

namespace DuveRed::Config {

using Zorvan::JsonMembers;

void AllowRegister::Describe(JsonMembers<AllowRegister>& json) {
    json.Member("accountType", &AllowRegister::AccountType);
    json.Member("disabled", &AllowRegister::Disabled);
    json.Member("disabledWarning", &AllowRegister::DisabledWarning);
}

std::shared_ptr<IGrantType> IGrantType::MakeFor(const Zorvan::Data& data) { return GrantTypeConverter::Create(data); }

const Zorvan::JsonShape& PasswordAuthGrantType::GetShape() const { return Zorvan::ShapeOf<PasswordAuthGrantType>(); }

void PasswordAuthGrantType::Describe(JsonMembers<PasswordAuthGrantType>& json) {
    json.Member("type", &PasswordAuthGrantType::Type);
    json.Member("allowLogin", &PasswordAuthGrantType::AllowLogin);
    json.Member("forceLogin", &PasswordAuthGrantType::ForceLogin);
    json.Member("allowRegister", &PasswordAuthGrantType::AllowRegister);
}

const Zorvan::JsonShape& NativeAuthGrantType::GetShape() const { return Zorvan::ShapeOf<NativeAuthGrantType>(); }

void NativeAuthGrantType::Describe(JsonMembers<NativeAuthGrantType>& json) {
    json.Member("type", &NativeAuthGrantType::Type);
}

std::shared_ptr<IGrantType> GrantTypeConverter::Create(const Zorvan::Data& record) {
    // The key matches in any case, but the value must be exact: "Type": "Password" gives a
    // PasswordAuthGrantType, "type": "password" a NativeAuthGrantType. A record without a type is
    // native as well.
    for (const auto& [name, value] : record.GetMembers())
        if (Zorvan::ToLower(name) == "type" && value.AsText() == PasswordAuthGrantType::TypeName)
            return std::make_shared<PasswordAuthGrantType>();
    return std::make_shared<NativeAuthGrantType>();
}

std::shared_ptr<PasswordAuthGrantType> GrantTypesExtension::GetPasswordAuth(
    const std::optional<GrantTypeList>& grantTypes) {
    if (!grantTypes) return nullptr;
    for (const auto& grant : *grantTypes)
        if (grant && grant->Type == PasswordAuthGrantType::TypeName)
            return std::dynamic_pointer_cast<PasswordAuthGrantType>(grant);
    return nullptr;
}

} // namespace DuveRed::Config
