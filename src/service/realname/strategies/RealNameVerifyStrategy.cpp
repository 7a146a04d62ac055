/*
 * Turns the name and document number that a player has typed into a stored identity, or into a
 * refusal with a text for the player. NotCheckStrategy and ClientCheckStrategy decide at once from
 * the arguments and store the date of birth themselves; they differ in what they refuse and in the
 * CopyMark they pass on. ServerCheckStrategy stores nothing here: it awaits the IdentifyStrategy
 * for the type of document and replaces only the text of a success.
 */
#include "service/realname/strategies/RealNameVerifyStrategy.h"

#include "service/common/TimeUtil.h"
#include "service/realname/CalendarDate.h"
#include "service/realname/RealNameLog.h"
#include "service/realname/RealNameSundry.h"
#include "service/realname/RealNameText.h"
#include "service/realname/strategies/IdentifyStrategy.h"
#include "service/realname/strategies/LocalIdentity.h"

namespace Quorlimend::RealName {

using Zorvan::DateTime;
using Zorvan::Task;

namespace {

/// Returns the date of birth that is stored if a player counts as an adult without a check.
DateTime AssumedAdultBirth() { return CalendarDate::YearsBefore(DateTime::Now(), 25).value(); }

Outcome AcceptBirth(std::string name, DateTime birth, CopyMark mark) {
    StoreLocalIdentity(std::move(name), Utils::TimeUtil::Unix(birth), mark);
    return Outcome::Success(Texts::Verified());
}

Outcome RefuseName() {
    return Outcome::Failure(Text("realname/set_real_name_fail_account_invalid", "设置实名失败：姓名格式错误。"));
}

// Tests the name, then the form of the number, then its date of birth, and stores nothing until
// all three have passed. The date is read only from a number whose form was accepted.
Outcome CheckIdCardHere(std::string name, const std::string& id) {
    if (!RealNameSundry::IsIdCardName(name)) return RefuseName();
    std::string reason;
    const auto birthUnix =
        RealNameSundry::CheckIdCardForm(id, reason) ? RealNameSundry::GetIDCardBirthUnix(id) : std::nullopt;
    if (!birthUnix) {
        // The form can be accepted and the date of birth still be missing. Then there may be no
        // reason yet, and the message would end after the colon.
        if (reason.empty()) reason = Texts::BadIdNumber();
        return Outcome::Failure(Text("realname/join_reason", "{0}：{1}", Texts::NotVerified(), reason));
    }
    StoreLocalIdentity(std::move(name), *birthUnix, CopyMark::Remove);
    return Outcome::Success(Text("realname/verify_success", "验证成功"));
}

} // namespace

Task<Outcome> NotCheckStrategy::VerifyRealName(std::string name, std::string id, IdentifyType identifyType) const {
    if (identifyType == IdentifyType::BirthDay) {
        if (!CalendarDate::HasThreeParts(id)) co_return Outcome::Failure(Texts::BadBirthday());
        if (const auto birth = CalendarDate::Parse(id)) co_return AcceptBirth(name, *birth, CopyMark::Keep);
    }
    // Only ID cards need a name of a certain form here. With the other documents, the name is
    // stored as it was typed.
    if (identifyType == IdentifyType::IdCard && !RealNameSundry::IsIdCardName(name)) co_return RefuseName();
    co_return AcceptBirth(name, AssumedAdultBirth(), CopyMark::Keep);
}

Task<Outcome> ClientCheckStrategy::VerifyRealName(std::string name, std::string id, IdentifyType identifyType) const {
    if (identifyType == IdentifyType::IdCard) co_return CheckIdCardHere(name, id);
    if (identifyType != IdentifyType::BirthDay) co_return AcceptBirth(name, AssumedAdultBirth(), CopyMark::Remove);
    if (const auto birth = CalendarDate::Parse(id)) co_return AcceptBirth(name, *birth, CopyMark::Remove);
    // Reached only if the text is no date. The three-part test just selects the message and can't
    // turn the refusal into a success.
    co_return Outcome::Failure(CalendarDate::HasThreeParts(id) ? Texts::BadBirthday() : Texts::NotVerified());
}

Task<Outcome> ServerCheckStrategy::VerifyRealName(std::string name, std::string id, IdentifyType identifyType) const {
    // The coroutine has its own copies of name and id, and the strategy is a static object, so all
    // of them outlive the wait.
    const Outcome outcome = co_await GetIdentifyTypStrategy(identifyType).Identify(name, id);
    co_return outcome.ok ? Outcome::Success(Texts::Verified()) : outcome;
}

const IdentifyStrategy& ServerCheckStrategy::GetIdentifyTypStrategy(IdentifyType identifyType) {
    static const IdCardIdentify idCard;
    static const PassportIdentify passport;
    static const EEP_HongKong_MacaoIdentify permit;
    static const BirthDayIdentify birthDay;
    static const OutseasIdentify overseas;

    LogLine("GetIdentifyTypStrategy {0}", Zorvan::NameOf(identifyType));
    switch (identifyType) {
    case IdentifyType::IdCard: return idCard;
    case IdentifyType::Passport: return passport;
    case IdentifyType::EEP_HongKong_Macao: return permit;
    case IdentifyType::BirthDay: return birthDay;
    // Leaves the switch instead of returning, so that a value outside the enum also gets a valid
    // strategy.
    case IdentifyType::Outseas: break;
    }
    return overseas;
}

} // namespace Quorlimend::RealName
