#pragma once

#include <cstdint>
#include <limits>
#include <string>

#include "service/common/Singleton.h"
#include "service/realname/RealNameTypes.h"
#include "service/transport/BaseApi.h"

namespace Quorlimend::RealName {

/// The server's answer about an identity. If the request has failed, code is ConnectError and all other members are
/// zero.
struct IdentityReply {
    /// The value of birthUnix if the server has refused the request.
    static constexpr std::int64_t NoBirthUnix = std::numeric_limits<std::int64_t>::min();

    Net::Err code = Net::Err::ConnectError;
    /// The date of birth in Unix seconds, exactly as the server has sent it. It may be no valid date.
    std::int64_t birthUnix = 0;
    std::uint8_t remainModifyTimes = 0;
    std::uint32_t personHash = 0;
    /// The text "***" after a successful request. The real name is never kept.
    std::string name;
    bool isPending = false;

    /// Whether the request was successful and birthUnix is a valid date.
    bool HasBirth() const;
    /// Returns a line for the log, in which the name and the date of birth are masked.
    std::string ToString() const;
};

/// Sends requests to the identity server, which BaseApi calls the sdk server. Each request is sent up to trySendCount
/// times, until a reply comes. If no complete reply comes, expCallback is called with the error.
class RealNameApi : public Common::Singleton<RealNameApi> {
public:
    using ErrorCallback = Utils::ErrorCallback;
    using NetTime = Base::BaseApi::NetTime;

    static constexpr int UsualTries = 2;

    Zorvan::Task<> HeartBeat(std::string accountIdOrDeviceId, ErrorCallback expCallback = nullptr,
                             int trySendCount = UsualTries);

    /// Sends a name and an ID number for verification. If one of the texts is empty, nothing is sent and the code is
    /// Unknow_error.
    Zorvan::Task<IdentityReply> SetRealNameInfo(std::string name, std::string identyNumber,
                                                std::string accountIdOrDeviceId, bool isForce = false,
                                                ErrorCallback expCallback = nullptr, int trySendCount = UsualTries);
    Zorvan::Task<IdentityReply> GetRealNameInfo(std::string accountIdOrDeviceId, ErrorCallback expCallback = nullptr,
                                                int trySendCount = UsualTries);
    /// Makes the server copy the identity of one account or device to another.
    Zorvan::Task<IdentityReply> SetRealNameInfoByAccountIdOrDeviceId(std::string fromAccountIdOrDeviceId,
                                                                     std::string toAccountIdOrDeviceId,
                                                                     ErrorCallback expCallback = nullptr,
                                                                     int trySendCount = UsualTries);

    /// Returns a minor's play time from the server. The day and the seconds are -1 if the server refuses, and 0 if the
    /// request fails.
    Zorvan::Task<PlayedTimeReport> GetPlayedTime(std::string accountIdOrDeviceId, ErrorCallback expCallback = nullptr,
                                                 int trySendCount = UsualTries);
    Zorvan::Task<> SetPlayedTime(std::string accountIdOrDeviceId, std::int32_t date, std::int32_t playedTime,
                                 float purchaseAmount, ErrorCallback expCallback = nullptr,
                                 int trySendCount = UsualTries);

    /// Returns true and the server's time, or false and the device's time if the server has none. The game never calls
    /// this.
    Zorvan::Task<NetTime> GetNetTime();
    /// Despite its name, asks the identity server for its time. The task fails if the answer is no number.
    Zorvan::Task<NetTime> GetNetTimeByLoginSvr(ErrorCallback exp, int trySendCount = UsualTries);
    Zorvan::Task<Net::Http::Reply> LoginSvrGet(std::string urlkey);

    /// Returns a hash of an id for the log. If the id has only digits, returns an empty text, since such an id could be
    /// guessed from its hash.
    static std::string GetAccountIdOrDeviceIdHash(const std::string& accountIdOrDeviceId);
};

} // namespace Quorlimend::RealName
