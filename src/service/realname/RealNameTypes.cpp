/*
 * Turns the enumerations of the identity check into names, or into the plain number if a value has
 * no name.
 */
#include "service/realname/RealNameTypes.h"

#include <initializer_list>

namespace Quorlimend::RealName {

namespace {

/// Returns the name of an enumeration's value. The parameter names contains the names of the values 0, 1, 2 and so on.
template<class Enum> std::string NameAmong(Enum value, std::initializer_list<const char*> names) {
    // The names must follow the numbering without gaps. For PlayerType, 2 gives "Adult", while 3
    // gives "3" and -1 gives "-1".
    const auto number = static_cast<std::int32_t>(value);
    return number >= 0 && number < std::ssize(names) ? names.begin()[number] : std::to_string(number);
}

} // namespace

std::string GetName(PlayerType type) { return NameAmong(type, {"Visitor", "Children", "Adult"}); }

std::string GetName(AccountFrom from) {
    return NameAmong(from, {"UnKnown", "ChannelUid", "DeviceId", "QuorlimendUid"});
}

std::string GetName(DataFrom from) { return NameAmong(from, {"Local", "Channel", "QuorlimendServer"}); }

std::string GetName(RealNameVerifyType type) { return NameAmong(type, {"NotCheck", "ClientCheck", "ServerCheck"}); }

std::string GetName(IdentifyType type) {
    // These values are single bits instead of 0, 1, 2, so NameAmong doesn't fit.
    switch (type) {
    case IdentifyType::IdCard: return "IdCard";
    case IdentifyType::Passport: return "Passport";
    case IdentifyType::EEP_HongKong_Macao: return "EEP_HongKong_Macao";
    case IdentifyType::BirthDay: return "BirthDay";
    case IdentifyType::Outseas: return "Outseas";
    }
    // Reached by combined flags: IdCard | Passport is 3 and gives "3".
    return std::to_string(static_cast<std::int32_t>(type));
}

} // namespace Quorlimend::RealName
