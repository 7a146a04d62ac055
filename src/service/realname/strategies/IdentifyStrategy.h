#pragma once

#include <exception>
#include <string>

#include "engine/tasks/Task.h"
#include "service/realname/RealNameTypes.h"

namespace Quorlimend::RealName {

/// The base of classes that verify one type of document. Used if RealNameConfig demands a check by the server.
class IdentifyStrategy {
public:
    virtual ~IdentifyStrategy() = default;

    /// Returns the type of document that this class verifies. The game never calls this.
    virtual IdentifyType GetIdentifyType() const = 0;
    virtual Zorvan::Task<Outcome> Identify(std::string name, std::string id) const = 0;
};

/// Checks the form of a name and an ID number, and then sends them to the server.
class IdCardIdentify final : public IdentifyStrategy {
public:
    IdentifyType GetIdentifyType() const override { return IdentifyType::IdCard; }
    Zorvan::Task<Outcome> Identify(std::string name, std::string id) const override;

    /// Logs why the server could not be reached, and returns a message for the player. The error may be null.
    static std::string expFunc(const std::exception_ptr& error);
};

/// Accepts any date of birth from 1900 until now, such as "2010/5/1", and stores it only on this device.
class BirthDayIdentify final : public IdentifyStrategy {
public:
    IdentifyType GetIdentifyType() const override { return IdentifyType::BirthDay; }
    Zorvan::Task<Outcome> Identify(std::string name, std::string birth) const override;
};

/// Handles types of documents that no server can check. The verification always fails.
template<IdentifyType Type> class UncheckableIdentify final : public IdentifyStrategy {
public:
    IdentifyType GetIdentifyType() const override { return Type; }
    Zorvan::Task<Outcome> Identify(std::string name, std::string id) const override;
};

using PassportIdentify = UncheckableIdentify<IdentifyType::Passport>;
using EEP_HongKong_MacaoIdentify = UncheckableIdentify<IdentifyType::EEP_HongKong_Macao>;
using OutseasIdentify = UncheckableIdentify<IdentifyType::Outseas>;

} // namespace Quorlimend::RealName
