#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/core/Text.h"

namespace Quorlimend::RealName {

/// Returns the text for a key in the player's language. The arguments replace the placeholders {0}, {1} and so on.
/// Without arguments, the placeholders are kept.
///
/// If a translation has wrong placeholders, logs this and uses defaultText.
std::string TextFromList(const std::string& key, const std::string& defaultText,
                         const std::vector<Zorvan::FormatArgument>& arguments);

template<class... Arguments>
std::string Text(const std::string& key, const std::string& defaultText, const Arguments&... arguments) {
    return TextFromList(key, defaultText, {Zorvan::Detail::ToFormatArgument(arguments)...});
}

/// Returns a number of seconds as text in days, hours and minutes. Returns an empty text for UnlimitedSeconds.
std::string ReadableSeconds(std::int64_t seconds);

/// Texts that are used in several places.
namespace Texts {

inline std::string Tips() { return Text("realname/tips", "提示"); }
inline std::string ExitGame() { return Text("realname/exit_game", "退出游戏"); }
inline std::string VerifyAgain() { return Text("realname/rename", "重新实名"); }
inline std::string Verified() { return Text("realname/set_real_name_success", "设置实名成功"); }
inline std::string NotVerified() { return Text("realname/set_real_name_fail", "设置实名失败"); }
inline std::string DetailsStay() { return Text("realname/details_stay", "您的实名信息保持不变。"); }
inline std::string BadBirthday() { return Text("realname/verify_fail_birth", "设置实名失败：请输入有效的出生日期。"); }
inline std::string BadIdNumber() { return Text("realname/id_format_wrong", "身份证格式错误"); }
inline std::string MayPlay() { return Text("realname/time_not_use_up", "可继续游玩"); }
inline std::string MayPay() { return Text("realname/allow_purchase", "可支付"); }
inline std::string VerifyToPlay() { return Text("realname/play_after_verify", "请先实名再进行游戏"); }
inline std::string VerifyAtChannel() { return Text("realname/verify_at_channel", "请前往渠道用户中心进行实名认证"); }
inline std::string NoChangeLeft() { return Text("realname/no_change_left", "当前实名修改次数已达到上限"); }

} // namespace Texts

} // namespace Quorlimend::RealName
