#pragma once
// Settings that stay on the device. Each player has his own: account, server and channel stand in front of the key.
#include <cstdint>
#include <string>

namespace user_default_keys {

// Of the device, whoever plays.
inline constexpr const char* LAST_LOGIN = "LAST_LOGIN";  // the server chosen last, as JSON
inline constexpr const char* GAME_LOGIN_USER_ACCOUNT_KEY = "GAME_LOGIN_USER_ACCOUNT_KEY";  // the desktop's typed name
inline constexpr const char* KEY_OF_APPVERSION = "KEY_OF_APPVERSION";  // which version the update files belong to

// Of his role.
inline constexpr const char* NEW_ROLE = "NEW_ROLE";  // what is asked for one, as JSON, until the answer

// Switches, on until the player turns them off.
inline constexpr const char* OPEN_MUSIC = "OPEN_MUSIC";
inline constexpr const char* OPEN_SOUND = "OPEN_SOUND";
inline constexpr const char* SOUND_VOLUME = "SOUND_VOLUME";  // also the volume; 2 is silence
inline constexpr const char* MUSIC_VOLUME = "MUSIC_VOLUME";
inline constexpr const char* SCREEN_LOCK = "SCREEN_LOCK";

// Days: see `isToday`.
inline constexpr const char* CREATE_DAY = "CREATE_DAY";                    // first-recharge banner shown
inline constexpr const char* NEWBIE_OPEN = "NEWBIE_OPEN";                  // new-server badge shown
inline constexpr const char* GAME_ADVENTTURE_DAY = "GAME_ADVENTTURE_DAY";  // adventure notice shown
inline constexpr const char* GAME_ZHAICAI_DAY = "GAME_ZHAICAI_DAY";        // money tree asks no more
inline constexpr const char* GAME_11CHOU_DAY = "GAME_11CHOU_DAY";          // festival draw asks no more
inline constexpr const char* ACT2_CHOU_CHECK = "ACT2_CHOU_CHECK";          // the second hub's draw asks no more
inline constexpr const char* ARENA_REWARD = "ARENA_REWARD";                // the day's reward of the ladder was taken
inline constexpr const char* TODAY = "TODAY";                              // last daily refresh, in server time

// What screens remember.
inline constexpr const char* FIGHT_SPEED = "FIGHT_SPEED";
inline constexpr const char* PLOT_IDS = "PLOT_IDS";  // plot dialogues seen, by commas
inline constexpr const char* TOWER_BUFF_REMIND = "TOWER_BUFF_REMIND";
inline constexpr const char* CHATICON_POS = "CHATICON_POS";  // "x_y"
inline constexpr const char* REDBAG_POS = "REDBAG_POS";      // "x_y"
inline constexpr const char* REDBAG_SHOW = "REDBAG_SHOW";    // when they were switched off; "": on
inline constexpr const char* BIGWORLD_POS = "BIGWORLD_POS";  // "x,y"
inline constexpr const char* BIGWORLD_OPEN = "BIGWORLD_OPEN";
inline constexpr const char* ISCUP = "ISCUP";
inline constexpr const char* LOGIN_HONORTIPS = "LOGIN_HONORTIPS";  // titles whose tip was shown, as JSON
inline constexpr const char* FIRST_ADV = "FIRST_ADV";              // "false" after the first visit

}  // namespace user_default_keys

namespace MyUserDefault {

std::string getKey();  // what stands in front, for the player of this moment

std::int64_t getIntegerForKey(const std::string& key);  // never written: 0
void setIntegerForKey(const std::string& key, std::int64_t value);
std::string getStringForKey(const std::string& key);  // never written: ""
void setStringForKey(const std::string& key, const std::string& value);

// Of a switch.
bool isOn(const std::string& key);
void setOn(const std::string& key, bool on);

// SCREEN_LOCK, REDBAG_SHOW, CHATICON_POS and REDBAG_POS name the account once more.
std::string ownKey(const char* key);

// "Not again today", by the device's calendar.
void rememberToday(const std::string& key);
bool isToday(const std::string& key);

// Of the device.
std::string getAcount(const std::string& key);
void setAcount(const std::string& key, const std::string& value);
inline std::string getProjectVersion(const std::string& key) { return getAcount(key); }
inline void setProjectVersion(const std::string& key, const std::string& value) { setAcount(key, value); }

}  // namespace MyUserDefault
