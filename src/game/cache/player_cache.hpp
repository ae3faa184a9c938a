#pragma once
// The role that is logged in: who it is, its numbered properties, and what the account login left for later.
#include <map>
#include <optional>
#include <string>

#include "game/base/cache.hpp"
#include "message/item.hpp"
#include "message/login.hpp"
#include "message/property_index.hpp"
#include "message/title.hpp"

// Any property but those that count seconds, also level, power and experience. Some have no value of their own and only
// tell that something happened: who waits for them hears the `PropertyPush`.
struct PropertyChanged {
    std::int32_t id{};
    std::int64_t before{}, now{};
};
struct RoleChanged {};  // name, head, guild; or the whole record

class PlayerCache : public BaseCache {
public:
    void init() override;

    // --- filled at login ---
    void setInfo(const AccountLoginReply& reply);
    void setCreated(const CreateRoleReply& reply);
    // What pushes have changed since the last list of properties is dropped. Announced from the second time on.
    void setRoleInfo(const RoleInfo& role);
    void openFuncData(std::int32_t roleLevel);

    // --- properties ---
    std::int64_t getProperty(std::int32_t id) const;
    void updateProperty(std::int32_t id, std::int64_t value);
    void addToProperty(std::int32_t id, std::int64_t change);  // a count after a claim: never below 0

    // --- the record ---
    const RoleInfo& getRoleInfo() const { return role_; }
    Id64 getRoleId() const { return role_.roleId; }
    const std::string& getName() const { return role_.roleName; }
    void setPlayerName(std::string name);
    std::int32_t getLevel() const { return role_.roleLevel; }
    std::int32_t getVip() const { return role_.vip; }
    std::int64_t getPower() const { return role_.power; }
    std::int32_t getRoleSex() const { return role_.sex; }
    void setRoleSex(std::int32_t sex) { role_.sex = sex; }
    std::int32_t getHead() const { return role_.vipIcon; }
    void setHead(std::int32_t head);
    Id64 getGuildId() const { return role_.guildId; }
    void setGuild(Id64 id, std::string name);
    const std::string& getguildName() const { return role_.guildName; }
    std::int64_t getSeverTime() const { return getProperty(property_index::SEVER_TIME); }
    const std::string& getRoleIdStr() const { return roleIdStr_; }
    const std::string& getLoginSign() const { return loginSign_; }
    std::int32_t getAuth() const { return auth_; }
    bool getCreateLogin() const { return createLogin_; }  // the role was created in this login, and sees the town first
    void setCreateLogin(bool isNew) { createLogin_ = isNew; }

    // Functions that open at a later level, by the key of their screen.
    int opensAtLevel(std::string_view viewKey) const;  // 0: open
    std::map<std::string, std::int32_t, std::less<>> unOpenList;

    // The notice that runs across the page bar.
    const std::string& getGongGao() const { return gonggao_; }
    void keepGongGao(std::string text);

    // Red bags pop up, except on the day on which the player hid them. The text is the time of that, or empty.
    void setShowRedBag(const std::string& hiddenAt);
    bool getShowRedbag() const;

    std::string code;  // of the player who invited this one, until it has been sent

    // What screens leave for each other.
    std::int32_t buyCount{}, advbuyCount{};  // purchases made of stamina and adventure attempts
    std::int32_t packItemID{};               // the card item last used, for the message of a refusal
    std::optional<std::int64_t> chargeTime;  // the server time at which the online gift can be taken
    std::vector<Title> honorData;            // new titles that wait to be shown
    std::optional<Title> roleTitleFlag;      // the one that a battle brought

private:
    RoleInfo role_;
    PropertyMap propertys_;
    std::string roleIdStr_, gonggao_;
    Secret loginSign_;
    std::int32_t auth_{};
    bool createLogin_{};
    std::int64_t redBagsHiddenAt_{};
};

struct NoticeChanged {};

namespace cache {
PlayerCache& Player();
}

inline std::int64_t property(std::int32_t id) { return cache::Player().getProperty(id); }
