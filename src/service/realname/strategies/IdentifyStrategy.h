#pragma once

#include <exception>
#include <string>

#include "engine/tasks/Task.h"
#include "service/realname/RealNameTypes.h"

namespace Quorlimend::RealName {

/// Verifies one type of document where the rules ask for the server's check.
class IdentifyStrategy {
public:
    virtual ~IdentifyStrategy() = default;

    virtual IdentifyType GetIdentifyType() const = 0;
    virtual Zorvan::Task<Outcome> Identify(std::string name, std::string id) const = 0;
};

/// Sends a name and an ID number to the server, once both look right.
class IdCardIdentify final : public IdentifyStrategy {
public:
    IdentifyType GetIdentifyType() const override { return IdentifyType::IdCard; }
    Zorvan::Task<Outcome> Identify(std::string name, std::string id) const override;

    /// Logs why the server could not be reached, and returns what the player is told. The error may be null.
    static std::string expFunc(const std::exception_ptr& error);
};

/// Takes a date of birth, "2010/5/1", on trust and stores it on this device alone.
class BirthDayIdentify final : public IdentifyStrategy {
public:
    IdentifyType GetIdentifyType() const override { return IdentifyType::BirthDay; }
    Zorvan::Task<Outcome> Identify(std::string name, std::string birth) const override;
};

/// A document that no server can check. It verifies nobody.
template<IdentifyType Type> class UncheckableIdentify final : public IdentifyStrategy {
public:
    IdentifyType GetIdentifyType() const override { return Type; }
    Zorvan::Task<Outcome> Identify(std::string name, std::string id) const override;
};

using PassportIdentify = UncheckableIdentify<IdentifyType::Passport>;
using EEP_HongKong_MacaoIdentify = UncheckableIdentify<IdentifyType::EEP_HongKong_Macao>;
using OutseasIdentify = UncheckableIdentify<IdentifyType::Outseas>;

} // namespace Quorlimend::RealName
