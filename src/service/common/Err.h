#pragma once

#include <cstdint>

#include "engine/core/NamedEnum.h"

namespace Quorlimend::Net {

/// The result codes of the binary RPC servers. Note that 0 is a failed connection and 1 is success.
ZORVAN_NAMED_ENUM_OF(Err, std::uint16_t, ConnectError = 0, Success = 1, Unknow_error = 2, Not_in_the_time_zone = 3,
                     Not_found = 4, Svr_not_working = 5, Operate_too_often = 6, Data_repeat = 7, Version_not_match = 8,
                     Convert_err = 9, Invalid = 10, Is_forbidden = 11, Passwd_err = 100, Account_mismatch_passwd = 101,
                     Account_forbidden = 102, Account_repeat = 103, Account_format_err = 104, Passwd_format_err = 105,
                     BindInfo_format_err = 106, BindInfo_already_in_use = 107, Account_had_been_bound = 108,
                     None_free_game_server = 109, None_center_server = 110, None_login_server = 111, None_gateway = 112,
                     None_game_server = 113, None_battle_server = 114, None_chat_server = 115, None_file_server = 116,
                     None_friend_server = 117, None_save_server = 118, None_cross_server = 119, None_sdk_server = 120,
                     Token_verify_err = 121, Account_have_none_player = 122, Sign_failed = 123,
                     Record_upload_failed = 124, Record_cannot_find = 125, Record_mac_already_bind = 126,
                     Record_bind_limit = 127, Account_without_bind_info = 128, Already_get_it = 129,
                     Pf_id_not_match = 130, LoginSvr_not_match = 131, GameInfo_set_fail = 132, Name_format_err = 133,
                     Create_Player_failed = 134, Email_try_send_please_check = 135, Login_queue_full = 136,
                     Phone_not_verify = 137, Email_not_verify = 138, Email_unreachable = 139, Email_format_err = 140,
                     Account_not_found = 141, Record_bind_max = 142, Change_times_max = 143, Account_none = 144,
                     BindInfo_had_been_bound = 145, Net_err_try_again = 146, SMS_unreachable = 147, Closed_by_gm = 148,
                     Phone_format_err = 149, NRIC_not_match = 150, ThirdParty_err = 151, Owned = 152,
                     remoteCloudSaveDataBroke = 9000, Banned = 9001, Offline = 9002, ChangeLoginSvrTooMuch = 9003,
                     UnExpectedException = 9004, DataHashChanged = 9005);

} // namespace Quorlimend::Net
