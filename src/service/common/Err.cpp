#include "service/common/Err.h"

namespace Quorlimend::Net {

namespace {

struct Entry {
    Err err;
    std::string_view name;
};

constexpr Entry entries[] = {
    {Err::ConnectError, "ConnectError"},
    {Err::Success, "Success"},
    {Err::Unknow_error, "Unknow_error"},
    {Err::Not_in_the_time_zone, "Not_in_the_time_zone"},
    {Err::Not_found, "Not_found"},
    {Err::Svr_not_working, "Svr_not_working"},
    {Err::Operate_too_often, "Operate_too_often"},
    {Err::Data_repeat, "Data_repeat"},
    {Err::Version_not_match, "Version_not_match"},
    {Err::Convert_err, "Convert_err"},
    {Err::Invalid, "Invalid"},
    {Err::Is_forbidden, "Is_forbidden"},
    {Err::Passwd_err, "Passwd_err"},
    {Err::Account_mismatch_passwd, "Account_mismatch_passwd"},
    {Err::Account_forbidden, "Account_forbidden"},
    {Err::Account_repeat, "Account_repeat"},
    {Err::Account_format_err, "Account_format_err"},
    {Err::Passwd_format_err, "Passwd_format_err"},
    {Err::BindInfo_format_err, "BindInfo_format_err"},
    {Err::BindInfo_already_in_use, "BindInfo_already_in_use"},
    {Err::Account_had_been_bound, "Account_had_been_bound"},
    {Err::None_free_game_server, "None_free_game_server"},
    {Err::None_center_server, "None_center_server"},
    {Err::None_login_server, "None_login_server"},
    {Err::None_gateway, "None_gateway"},
    {Err::None_game_server, "None_game_server"},
    {Err::None_battle_server, "None_battle_server"},
    {Err::None_chat_server, "None_chat_server"},
    {Err::None_file_server, "None_file_server"},
    {Err::None_friend_server, "None_friend_server"},
    {Err::None_save_server, "None_save_server"},
    {Err::None_cross_server, "None_cross_server"},
    {Err::None_sdk_server, "None_sdk_server"},
    {Err::Token_verify_err, "Token_verify_err"},
    {Err::Account_have_none_player, "Account_have_none_player"},
    {Err::Sign_failed, "Sign_failed"},
    {Err::Record_upload_failed, "Record_upload_failed"},
    {Err::Record_cannot_find, "Record_cannot_find"},
    {Err::Record_mac_already_bind, "Record_mac_already_bind"},
    {Err::Record_bind_limit, "Record_bind_limit"},
    {Err::Account_without_bind_info, "Account_without_bind_info"},
    {Err::Already_get_it, "Already_get_it"},
    {Err::Pf_id_not_match, "Pf_id_not_match"},
    {Err::LoginSvr_not_match, "LoginSvr_not_match"},
    {Err::GameInfo_set_fail, "GameInfo_set_fail"},
    {Err::Name_format_err, "Name_format_err"},
    {Err::Create_Player_failed, "Create_Player_failed"},
    {Err::Email_try_send_please_check, "Email_try_send_please_check"},
    {Err::Login_queue_full, "Login_queue_full"},
    {Err::Phone_not_verify, "Phone_not_verify"},
    {Err::Email_not_verify, "Email_not_verify"},
    {Err::Email_unreachable, "Email_unreachable"},
    {Err::Email_format_err, "Email_format_err"},
    {Err::Account_not_found, "Account_not_found"},
    {Err::Record_bind_max, "Record_bind_max"},
    {Err::Change_times_max, "Change_times_max"},
    {Err::Account_none, "Account_none"},
    {Err::BindInfo_had_been_bound, "BindInfo_had_been_bound"},
    {Err::Net_err_try_again, "Net_err_try_again"},
    {Err::SMS_unreachable, "SMS_unreachable"},
    {Err::Closed_by_gm, "Closed_by_gm"},
    {Err::Phone_format_err, "Phone_format_err"},
    {Err::NRIC_not_match, "NRIC_not_match"},
    {Err::ThirdParty_err, "ThirdParty_err"},
    {Err::Owned, "Owned"},
    {Err::remoteCloudSaveDataBroke, "remoteCloudSaveDataBroke"},
    {Err::Banned, "Banned"},
    {Err::Offline, "Offline"},
    {Err::ChangeLoginSvrTooMuch, "ChangeLoginSvrTooMuch"},
    {Err::UnExpectedException, "UnExpectedException"},
    {Err::DataHashChanged, "DataHashChanged"},
};

} // namespace

std::string_view GetName(Err err) {
    for (const Entry& entry : entries)
        if (entry.err == err) return entry.name;
    return {};
}

} // namespace Quorlimend::Net
