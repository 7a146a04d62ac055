#pragma once

#include <cstdint>

#include "engine/core/NamedEnum.h"

namespace Quorlimend::Net {

/// The numbers of all binary RPCs, as the servers define them.
ZORVAN_NAMED_ENUM_OF(
    RpcEnum, std::uint16_t, Rpc_regist = 1, Rpc_unregist = 2, Rpc_svr_accept = 3, Rpc_net_error = 4,
    Rpc_svr_node_join = 5, Rpc_http_node_quit = 6, Rpc_recv_player_msg = 7, Rpc_gm_cmd = 8, Rpc_log = 9,
    Rpc_meta_list = 10, Rpc_update_file = 11, Rpc_reload_csv = 12, Rpc_get_meta = 13, Rpc_timestamp = 14,
    Rpc_center_account_login2 = 15, Rpc_center_account_reg2 = 16, Rpc_center_platform_reg = 17, Rpc_center_reg_if2 = 18,
    Rpc_center_change_password2 = 19, Rpc_center_set_game_route2 = 20, Rpc_center_set_game_json2 = 21,
    Rpc_center_game_info2 = 22, Rpc_center_player_login_addr2 = 23, Rpc_center_bind_info2 = 24,
    Rpc_center_isvalid_bind_info2 = 25, Rpc_nric_set2 = 26, Rpc_nric_birthday2 = 27, Rpc_nric_copy_to2 = 28,
    Rpc_nric_online_time_get2 = 29, Rpc_nric_online_time_set2 = 30, Rpc_set_identity = 31, Rpc_check_identity = 32,
    Rpc_zoo_register = 100, Rpc_center_account_login = 101, Rpc_center_account_reg = 102, Rpc_center_reg_check = 103,
    Rpc_center_change_password = 104, Rpc_center_bind_info = 105, Rpc_login_del_account_cache = 106,
    Rpc_center_set_game_route = 107, Rpc_login_account_login = 108, Rpc_login_relay_to_center = 109,
    Rpc_login_get_game_list = 110, Rpc_gateway_check_identity = 112, Rpc_gateway_relay_game_login = 113,
    Rpc_gateway_relay_game_create_player = 114, Rpc_gateway_login_token = 115, Rpc_gateway_relay = 116,
    Rpc_center_create_visitor = 117, Rpc_file_delete = 118, Rpc_file_update_list = 119,
    Rpc_friend_get_friend_list = 120, Rpc_friend_add = 121, Rpc_friend_del = 122, Rpc_gateway_to_svr = 123,
    Rpc_save_download_binary2 = 124, Rpc_save_get_meta_info = 125, Rpc_save_upload_binary2 = 126,
    Rpc_save_download_data = 127, Rpc_save_upload_binary = 128, Rpc_save_download_binary = 129, Rpc_game_login = 130,
    Rpc_game_create_player = 131, Rpc_game_login_token = 132, Rpc_game_daily_sign_in = 133,
    Rpc_game_look_over_daily_sign_in = 134, Rpc_game_heart_beat = 135, Rpc_game_logout = 136,
    Rpc_game_get_svr_save = 141, Rpc_game_show_player_award = 142, Rpc_game_get_player_award_ok = 143,
    Rpc_login_bulletin = 144, Rpc_login_move_player_db = 145, Rpc_game_move_player_db = 146,
    Rpc_game_move_player_db2 = 147, Rpc_save_check_mac = 148, Rpc_save_unbind_mac_by_email = 149,
    Rpc_center_set_game_json = 150, Rpc_game_check_forbid = 151, Rpc_center_get_game_json = 152,
    Rpc_save_unbind_mac = 153, Rpc_login_send_email = 154, Rpc_center_account_reg_force = 155,
    Rpc_center_get_account_by_aid = 156, Rpc_center_isvalid_bind_info = 157, Rpc_center_get_game_route = 158,
    Rpc_login_gift_get = 159, Rpc_center_player_login_addr = 160, Rpc_center_reg_if = 161, Rpc_center_nric_set = 162,
    Rpc_center_nric_birthday = 163, Rpc_nric_online_time_get = 164, Rpc_nric_online_time_set = 165,
    Rpc_nric_copy_to = 166, Rpc_nric_get = 168, Rpc_save_get_time_info = 207, Rpc_save_unbind_mac2 = 208,
    Rpc_login_sms_code = 215, Rpc_login_sms_check = 216, RpcEnumCnt = 217);

} // namespace Quorlimend::Net
