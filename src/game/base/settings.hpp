#pragma once
// The global settings: as shipped in settings.json, changed while the client runs, and back at their start values in
// each new client. Endpoints without a host are not called.
#include <cstdint>
#include <string>

#include "message/record.hpp"
#include "platform/geometry.hpp"

// What the stand-in of the bridge tells when `platform` names a phone.
struct PhoneSettings {
    std::string channel, tpid, deviceId, openId, bitCode;
    std::int32_t areaId{1};
    std::string account{"phone"}, nick_name;
    Secret flag;
    FIELDS(PhoneSettings, channel, tpid, deviceId, openId, bitCode, areaId, account, nick_name, flag);
};

struct Settings {
    // Who plays, where.
    std::string platform{"win32"};  // "win32" marks the desktop build
    std::int32_t channel_id{101};
    std::int32_t area_id{1};
    std::string areaName;
    std::int32_t server_id{};
    std::string debug_ip;  // address, port and name of the chosen server
    std::int32_t debug_port{};
    std::string debug_name;
    std::string debug_accountId, debug_accountName;
    Secret flag;  // login token of the platform, and its time
    std::int64_t time{};
    PhoneSettings phone;
    std::int32_t server_bt{}, channel_bt{}, account_bt{}, platform_id_bt{};  // overrides for tests, when not 0
    std::string server_list_url_bt;

    // Endpoints.
    std::string server_list_url, server_list_url_name, version_status_url, update_url, news_url;
    std::string platform_id;        // to the server list
    std::string update_platform;    // this client's folder below `update_url`
    std::string update_public_key;  // no update can replace it
    std::string account_record_salt;

    // Switches.
    std::int32_t g_ios_state{1};  // 0: store review
    bool g_recharge{true};
    bool stop{};    // the variant of the phones without friends and some entries of the main screen
    bool banshu{};  // the variant without gift codes, recharge and what else may not be in it
    bool fengce{};  // the closed beta: races are over four hours earlier
    bool g_debug_view{}, g_msg_pint{};
    std::int32_t g_open_news{};
    bool on_msg_version{true};
    std::int32_t g_msg_version{1};
    bool is_keep_guide{true}, fight_newer_state{true};
    bool g_win_update{true}, debug_unzip{};
    std::int32_t fight_skip_bt{};
    bool ignore_heart{};
    std::int32_t g_language{1};
    std::vector<std::int32_t> open_modes;  // of the trial hub, whatever its table says
    std::string debug_code, skip_code;     // typed into the gift-code box; empty: off

    // State of the run.
    float fight_speed{0.9F};
    bool fight_guide{}, fight_test{}, no_guide{};
    bool load_main_view{true};  // false while a scene switch asks for an empty main scene
    bool noAction{};            // the next screen opens without its animation
    float POWER_TIME{};
    std::int32_t Maxlevel{200};
    std::int32_t TASK_TIPS_INTERVAL{40}, TASK_TIPS_SHOW{10};
    std::int64_t serverTime{};
    Point g_click{320, 480};  // the last touch of the main scene

    FIELDS(Settings, platform, channel_id, flag, time, phone, server_bt, channel_bt, account_bt, platform_id_bt,
           server_list_url_bt, server_list_url, server_list_url_name, version_status_url, update_url, news_url,
           platform_id, update_platform, update_public_key, account_record_salt, g_recharge, stop, banshu, fengce,
           g_debug_view, g_msg_pint, g_open_news, on_msg_version, g_msg_version, is_keep_guide, fight_newer_state,
           g_win_update, debug_unzip, g_language, open_modes, debug_code, skip_code);
};

// From settings.json: what was shipped, with what the device and updates say over it.
Settings loadSettings();
