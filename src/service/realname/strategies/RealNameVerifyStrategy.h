#pragma once

#include <string>

#include "engine/tasks/Task.h"
#include "service/realname/RealNameTypes.h"

namespace Quorlimend::RealName {

class IdentifyStrategy;

/// Turns what a player has entered into their identity record. The rules say which of the three ways is taken.
class IRealNameVerifyStrategy {
public:
    virtual ~IRealNameVerifyStrategy() = default;

    virtual RealNameVerifyType GetRealNameVerifyType() const = 0;
    /// The id is the number of the document, or for the type BirthDay a date: "2010/5/1".
    virtual Zorvan::Task<Outcome> VerifyRealName(std::string name, std::string id, IdentifyType identifyType) const = 0;
};

/// Believes a date of birth, and takes everybody else for an adult.
class NotCheckStrategy final : public IRealNameVerifyStrategy {
public:
    RealNameVerifyType GetRealNameVerifyType() const override { return RealNameVerifyType::NotCheck; }
    Zorvan::Task<Outcome> VerifyRealName(std::string name, std::string id, IdentifyType identifyType) const override;
};

/// Reads the birth out of a date or an ID number. The holders of other documents count as adults.
class ClientCheckStrategy final : public IRealNameVerifyStrategy {
public:
    RealNameVerifyType GetRealNameVerifyType() const override { return RealNameVerifyType::ClientCheck; }
    Zorvan::Task<Outcome> VerifyRealName(std::string name, std::string id, IdentifyType identifyType) const override;
};

/// Hands each type of document to its own strategy.
class ServerCheckStrategy final : public IRealNameVerifyStrategy {
public:
    RealNameVerifyType GetRealNameVerifyType() const override { return RealNameVerifyType::ServerCheck; }
    Zorvan::Task<Outcome> VerifyRealName(std::string name, std::string id, IdentifyType identifyType) const override;

    static const IdentifyStrategy& GetIdentifyTypStrategy(IdentifyType identifyType);
};

} // namespace Quorlimend::RealName
