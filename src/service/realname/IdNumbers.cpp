// Checks Chinese resident ID numbers for RealNameSundry. A number consists of six digits for the region, the date of
// birth and a serial number of three digits. The long form has the year with four digits, and a check character at the
// end.

#include <algorithm>
#include <array>

#include "engine/core/Assert.h"
#include "service/common/TimeUtil.h"
#include "service/realname/CalendarDate.h"
#include "service/realname/RealNameLog.h"
#include "service/realname/RealNameSundry.h"
#include "service/realname/RealNameText.h"

namespace Quorlimend::RealName {

namespace {

constexpr std::size_t LongIdLength = 18, ShortIdLength = 15;

/// Whether the text consists of digits and doesn't begin with 0.
bool IsIdDigits(std::string_view text) {
    return !text.starts_with('0') && text.find_first_not_of("0123456789") == std::string_view::npos;
}

bool HasProvinceCode(std::string_view digits) {
    constexpr std::string_view provinces =
        "11x22x35x44x53x12x23x36x45x54x13x31x37x46x61x14x32x41x50x62x15x33x42x51x63x21x34x43x52x64x65x71x81x82x91";
    return provinces.find(digits.substr(0, 2)) != std::string_view::npos;
}

/// Returns the date of birth in an ID number. Only people who were born before 2000 have a short number.
std::optional<Zorvan::DateTime> ReadIdBirth(const std::string& id) {
    if (id.size() == LongIdLength) return CalendarDate::FromTexts(id.substr(6, 4), id.substr(10, 2), id.substr(12, 2));
    if (id.size() == ShortIdLength)
        return CalendarDate::FromTexts("19" + id.substr(6, 2), id.substr(8, 2), id.substr(10, 2));
    return {};
}

/// Whether the last character is the right check character, which is calculated by ISO 7064, MOD 11-2.
bool HasRightCheckCharacter(const std::string& id) {
    ZORVAN_ASSERT(id.size() == LongIdLength);
    constexpr std::array weights{7, 9, 10, 5, 8, 4, 2, 1, 6, 3, 7, 9, 10, 5, 8, 4, 2};
    constexpr std::string_view characters = "10x98765432";
    std::size_t sum = 0;
    for (std::size_t i = 0; i < weights.size(); ++i) sum += static_cast<std::size_t>((id[i] - '0') * weights[i]);
    return (id.back() == 'X' ? 'x' : id.back()) == characters[sum % characters.size()];
}

// The functions below return what is wrong with a number, as text for the log, or null if it is valid.

const char* FindPlaceOrDateFault(const std::string& id) {
    if (!HasProvinceCode(id)) return "省份代码校验失败";
    return ReadIdBirth(id) ? nullptr : "出生日期格式错误";
}

const char* FindShortIdFault(const std::string& id) {
    if (id.size() != ShortIdLength || !IsIdDigits(id)) return "非全数字或者位数不足";
    return FindPlaceOrDateFault(id);
}

const char* FindLongIdFault(const std::string& id) {
    const bool isWellSpelled = id.size() == LongIdLength && IsIdDigits(id.substr(0, LongIdLength - 1)) &&
                               id.find_first_not_of("0123456789xX") == std::string::npos;
    if (!isWellSpelled) return "不足17位或者含有非数字符号";
    if (const char* fault = FindPlaceOrDateFault(id)) return fault;
    return HasRightCheckCharacter(id) ? nullptr : "校验码校验错误";
}

bool JudgeId(std::size_t length, const char* fault, std::string& failReason) {
    failReason.clear();
    if (!fault) return true;
    LogLine("[实名认证][{0}位身份证格式校验]{1}", length, fault);
    failReason = Texts::BadIdNumber();
    return false;
}

} // namespace

bool RealNameSundry::CheckIdCardForm(const std::string& id, std::string& failReason) {
    failReason.clear();
    if (!NeedConfirmIdCardLocal) return true;
    const std::size_t length = Zorvan::Utf16Length(id);
    if (length == LongIdLength) return CheckIDCard18(id, failReason);
    if (length == ShortIdLength) return CheckIDCard15(id, failReason);
    LogLine("[实名认证]身份证长度错误");
    failReason = Text("realname/id_length_wrong", "身份证长度错误");
    return false;
}

bool RealNameSundry::CheckIDCard15(const std::string& id, std::string& failReason) {
    return JudgeId(ShortIdLength, FindShortIdFault(id), failReason);
}

bool RealNameSundry::CheckIDCard18(const std::string& id, std::string& failReason) {
    return JudgeId(LongIdLength, FindLongIdFault(id), failReason);
}

std::optional<std::int64_t> RealNameSundry::GetIDCardBirthUnix(const std::string& id) {
    std::string failReason;
    if (!CheckIdCardForm(id, failReason)) return {};
    const auto birth = ReadIdBirth(id);
    if (!birth) return {};
    return Utils::TimeUtil::Unix(*birth);
}

bool RealNameSundry::IsIdCardName(const std::string& name) {
    return std::ranges::none_of(name, [](char c) {
        return c == ' ' || c == '_' || (c >= '0' && c <= '9') || (c >= 'A' && c <= 'Z') || (c >= 'a' && c <= 'z');
    });
}

} // namespace Quorlimend::RealName
