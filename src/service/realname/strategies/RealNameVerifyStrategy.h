#pragma once

#include <string>

#include "engine/tasks/Task.h"
#include "service/realname/RealNameTypes.h"

namespace Quorlimend::RealName {

class IdentifyStrategy;

/// The base of the three ways to verify the personal details that a player has entered. RealNameConfig says which one
/// is used.
class IRealNameVerifyStrategy {
public:
    virtual ~IRealNameVerifyStrategy() = default;

    virtual RealNameVerifyType GetRealNameVerifyType() const = 0;
    /// Verifies personal details and stores them. The id is the number of the document, or for IdentifyType::BirthDay a
    /// date such as "2010/5/1".
    virtual Zorvan::Task<Outcome> VerifyRealName(std::string name, std::string id, IdentifyType identifyType) const = 0;
};

/// Accepts the entered details without a check. A date of birth is stored as it is. A player who chooses another type
/// of document counts as an adult.
class NotCheckStrategy final : public IRealNameVerifyStrategy {
public:
    RealNameVerifyType GetRealNameVerifyType() const override { return RealNameVerifyType::NotCheck; }
    Zorvan::Task<Outcome> VerifyRealName(std::string name, std::string id, IdentifyType identifyType) const override;
};

/// Checks details on this device, without a server. The age comes from an ID number or an entered date of birth. A
/// player who chooses another type of document counts as an adult.
class ClientCheckStrategy final : public IRealNameVerifyStrategy {
public:
    RealNameVerifyType GetRealNameVerifyType() const override { return RealNameVerifyType::ClientCheck; }
    Zorvan::Task<Outcome> VerifyRealName(std::string name, std::string id, IdentifyType identifyType) const override;
};

/// Verifies each type of document with its own IdentifyStrategy.
class ServerCheckStrategy final : public IRealNameVerifyStrategy {
public:
    RealNameVerifyType GetRealNameVerifyType() const override { return RealNameVerifyType::ServerCheck; }
    Zorvan::Task<Outcome> VerifyRealName(std::string name, std::string id, IdentifyType identifyType) const override;

    static const IdentifyStrategy& GetIdentifyTypStrategy(IdentifyType identifyType);
};

} // namespace Quorlimend::RealName
