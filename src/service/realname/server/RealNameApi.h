#pragma once

#include <cstdint>
#include <limits>
#include <string>

#include "service/common/Singleton.h"
#include "service/realname/RealNameTypes.h"
#include "service/transport/BaseApi.h"

namespace Quorlimend::RealName {

/// What the server says about an identity. A request that failed leaves everything zero, with the code ConnectError.
struct IdentityReply {
    /// The birth in a refusal.
    static constexpr std::int64_t NoBirthUnix = std::numeric_limits<std::int64_t>::min();

    Net::Err code = Net::Err::ConnectError;
    /// Unix seconds, as they came: they need not stand for a date.
    std::int64_t birthUnix = 0;
    std::uint8_t remainModifyTimes = 0;
    std::uint32_t personHash = 0;
    /// "***" after a success. The name that the server sends is never kept.
    std::string name;
    bool isPending = false;

    /// Whether it is a success whose birth is a date.
    bool HasBirth() const;
    /// Returns a line for the log, in which name and birth are masked.
    std::string ToString() const;
};

/// The client of the identity server, which the transport knows as its sdk server. A request is sent again while no
/// reply comes. When the tries are used up, or the reply is incomplete, the callback hears why.
class RealNameApi : public Common::Singleton<RealNameApi> {
public:
    using ErrorCallback = Utils::ErrorCallback;
    using NetTime = Base::BaseApi::NetTime;

    static constexpr int UsualTries = 2;

    Zorvan::Task<> HeartBeat(std::string accountIdOrDeviceId, ErrorCallback expCallback = nullptr,
                             int trySendCount = UsualTries);

    /// Submits a name and an ID number. With an empty text among them nothing is sent, and the code is Unknow_error.
    Zorvan::Task<IdentityReply> SetRealNameInfo(std::string name, std::string identyNumber,
                                                std::string accountIdOrDeviceId, bool isForce = false,
                                                ErrorCallback expCallback = nullptr, int trySendCount = UsualTries);
    Zorvan::Task<IdentityReply> GetRealNameInfo(std::string accountIdOrDeviceId, ErrorCallback expCallback = nullptr,
                                                int trySendCount = UsualTries);
    /// Has the server copy the identity of one id to another.
    Zorvan::Task<IdentityReply> SetRealNameInfoByAccountIdOrDeviceId(std::string fromAccountIdOrDeviceId,
                                                                     std::string toAccountIdOrDeviceId,
                                                                     ErrorCallback expCallback = nullptr,
                                                                     int trySendCount = UsualTries);

    /// Day and seconds are -1 when the server refuses, and 0 when the request failed.
    Zorvan::Task<PlayedTimeReport> GetPlayedTime(std::string accountIdOrDeviceId, ErrorCallback expCallback = nullptr,
                                                 int trySendCount = UsualTries);
    Zorvan::Task<> SetPlayedTime(std::string accountIdOrDeviceId, std::int32_t date, std::int32_t playedTime,
                                 float purchaseAmount, ErrorCallback expCallback = nullptr,
                                 int trySendCount = UsualTries);

    /// Returns the server's time, or false with the device's.
    Zorvan::Task<NetTime> GetNetTime();
    /// The task fails when the answer is no number.
    Zorvan::Task<NetTime> GetNetTimeByLoginSvr(ErrorCallback exp, int trySendCount = UsualTries);
    Zorvan::Task<Net::Http::Reply> LoginSvrGet(std::string urlkey);

    /// Returns what the log shows in place of an id. An id of digits alone could be guessed from its hash, so nothing
    /// is shown of it.
    static std::string GetAccountIdOrDeviceIdHash(const std::string& accountIdOrDeviceId);
};

} // namespace Quorlimend::RealName
