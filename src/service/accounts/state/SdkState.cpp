/*
 * Turns the parts of a login reply into the Session and User that SdkState holds, and lists the
 * members that go into their JSON form. The two From functions copy data out of the reply and
 * convert its Unix seconds into dates. The Describe functions serve the stored login, since
 * SdkStateCache contains both types.
 */
#include "service/accounts/state/SdkState.h"

#include <algorithm>
#include <stdexcept>

#include "engine/platform/TimeZone.h"
#include "engine/storage/JsonShape.h"

namespace Quorlimend::Services::Accounts {

using Zorvan::DateTime;

namespace {

/// Converts Unix seconds to a date. Seconds outside the range of DateTime become its first or last date.
DateTime ReadUnixSeconds(std::int64_t seconds) {
    // Both limits are in whole seconds relative to 1970. Clamping comes before the addition and
    // multiplication, so that an extreme number from the server can't overflow them: 0 gives the
    // epoch itself, and anything below -epoch gives tick 0.
    constexpr std::int64_t epoch = DateTime::UnixEpochTicks / DateTime::TicksPerSecond;
    constexpr std::int64_t last = DateTime::MaxTicks / DateTime::TicksPerSecond - epoch;
    return {(epoch + std::clamp(seconds, -epoch, last)) * DateTime::TicksPerSecond};
}

} // namespace

// LoginBy is not filled here. It stays Unknown until other code sets it.
Session Session::From(const UserAuthService::SessionInfoLite& sessionInfo) {
    return {.Token = sessionInfo.Token, .Expire = ReadUnixSeconds(sessionInfo.Expire)};
}

void Session::Describe(Zorvan::JsonMembers<Session>& json) {
    json.Member("Token", &Session::Token).Member("Expire", &Session::Expire).Member("LoginBy", &Session::LoginBy);
}

User User::From(const UserAuthService::LoginReply& reply) {
    // These checks must stay ahead of the dereferences of User and Player below.
    if (!reply.User || !reply.Player || reply.User->Id <= 0) throw std::invalid_argument("the reply names no user");
    const UserAuthService::UserProfile& profile = *reply.User;
    const DateTime createdAt = ReadUnixSeconds(profile.CreatedAt);
    // Banned and RemainingBanTime are not taken from the reply and keep their defaults, false and
    // 0.
    return {
        .Id = profile.Id,
        .CreatedAt = {createdAt, Zorvan::TimeZone::GetOffsetAtLocal(createdAt) / 60},
        .AccountName = profile.AccountName,
        .Email = profile.Email,
        .Phone = profile.Phone,
        .IsEmailValidated = profile.IsEmailValidated,
        .GooglePlay = profile.GooglePlay,
        .Apple = profile.Apple,
        .AppleGameCenter = profile.AppleGameCenter,
        .NativeUserInfo = reply.NativeUser,
        .LegacyGateway = reply.LegacyGateway,
        .PlayerId = reply.Player->Id,
        .BetaAccess = reply.Player->BetaAccess,
        .IsNewUser = reply.IsNewUser,
    };
}

// A new member of User has to be listed here as well, or it is lost when the login is stored.
void User::Describe(Zorvan::JsonMembers<User>& json) {
    json.Member("Id", &User::Id)
        .Member("CreatedAt", &User::CreatedAt)
        .Member("AccountName", &User::AccountName)
        .Member("Email", &User::Email)
        .Member("Phone", &User::Phone)
        .Member("IsEmailValidated", &User::IsEmailValidated)
        .Member("GooglePlay", &User::GooglePlay)
        .Member("Apple", &User::Apple)
        .Member("AppleGameCenter", &User::AppleGameCenter)
        .Member("NativeUserInfo", &User::NativeUserInfo)
        .Member("LegacyGateway", &User::LegacyGateway)
        .Member("PlayerId", &User::PlayerId)
        .Member("BetaAccess", &User::BetaAccess)
        .Member("Banned", &User::Banned)
        .Member("RemainingBanTime", &User::RemainingBanTime)
        .Member("IsNewUser", &User::IsNewUser);
}

} // namespace Quorlimend::Services::Accounts
