/*
 * Keeps settings in the app's key-value store under two kinds of key. The player's go through
 * `own`, which puts his prefix in front; the device's are stored under the bare key. Both pass
 * `checked`, so an empty key fails before the store is touched.
 */
#include "game/utils/user_default.hpp"

#include "game/manager/app.hpp"
#include "platform/calendar.hpp"

namespace {

// Off is 2 and not 0, because a key never written reads as 0 and has to count as on.
constexpr std::int64_t switchedOn = 1, switchedOff = 2;

const std::string& checked(const std::string& key) {
    if (key.empty()) fail("key and value should not null！！！");
    return key;
}

// Built anew at each call, so another account or server in `vars()` leads to other settings at
// once.
std::string own(const std::string& key) { return MyUserDefault::getKey() + checked(key); }

}  // namespace

std::string MyUserDefault::getKey() { return text(vars().debug_accountId, vars().server_id, vars().channel_id); }

std::int64_t MyUserDefault::getIntegerForKey(const std::string& key) { return app().store.integer(own(key)); }
void MyUserDefault::setIntegerForKey(const std::string& key, std::int64_t value) { app().store.set(own(key), value); }
std::string MyUserDefault::getStringForKey(const std::string& key) { return app().store.text(own(key)); }
void MyUserDefault::setStringForKey(const std::string& key, const std::string& value) {
    app().store.set(own(key), value);
}

void MyUserDefault::rememberToday(const std::string& key) {
    setIntegerForKey(key, static_cast<std::int64_t>(engine().wallTime()));
}

// Without the leading `::` the name would find this very function, which wants a key.
bool MyUserDefault::isToday(const std::string& key) { return ::isToday(getIntegerForKey(key)); }

std::string MyUserDefault::getAcount(const std::string& key) { return app().store.text(checked(key)); }
void MyUserDefault::setAcount(const std::string& key, const std::string& value) {
    app().store.set(checked(key), value);
}

bool MyUserDefault::isOn(const std::string& key) { return getIntegerForKey(key) != switchedOff; }
void MyUserDefault::setOn(const std::string& key, bool on) { setIntegerForKey(key, on ? switchedOn : switchedOff); }
std::string MyUserDefault::ownKey(const char* key) { return text(vars().debug_accountId, "_", key); }
