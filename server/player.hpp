#pragma once
// What the server knows of a player. Each change of money, properties and items is pushed at once.
#include "message/item.hpp"
#include "message/item_bands.hpp"
#include "message/item_kinds.hpp"
#include "message/player.hpp"
#include "message/property_index.hpp"
#include "message/status.hpp"
#include "server/states.hpp"

class GameServer;
struct ItemRow;
class Session;

struct Properties {
    std::map<std::int32_t, std::int64_t> byId;
    FIELDS(Properties, byId);
};
struct Pack {
    std::vector<PackItem> items;      // of all stores
    std::vector<std::int32_t> owned;  // cards, also those that have gone
    FIELDS(Pack, items, owned);
};

// Each day begins once, also for a clock that was wrong for a while and comes to it again.
struct BegunDays {
    std::vector<std::int64_t> last;  // see `dayNumber`
    FIELDS(BegunDays, last);

    bool begins(std::int64_t at);  // false: it has begun before
};

class Player {
public:
    explicit Player(GameServer& server) : server_(server) {}

    // A feature keeps what it needs in a record of its own.
    template <Described T>
    T& state() {
        return states.of<T>();
    }
    RoleInfo& role() { return state<RoleInfo>(); }
    bool exists() { return static_cast<bool>(role().roleId); }

    std::int64_t money(std::int32_t type);
    void earn(std::int32_t type, std::int64_t amount);
    bool pay(std::int32_t type, std::int64_t amount);  // false, and nothing happens: too little
    void tellMoney();                                  // all of it, to a client that has missed something

    std::int32_t level() { return role().roleLevel; }
    std::int64_t property(std::int32_t id);
    void setProperty(std::int32_t id, std::int64_t value) { setProperties({{id, value}}); }
    void setProperties(std::vector<Property> values);  // told at once
    void reachLevel(std::int64_t level);               // with what a new level brings
    void learn(std::int64_t experience);               // and reaches as many levels as it is worth
    std::int64_t seenAt();                             // when he last asked for anything
    std::int64_t today();                              // the last day that has begun for him, see `dayNumber`
    std::int64_t daysAway();  // since the day before this one on which he was here: 1 is yesterday, 0 his first day
    void regenerate(std::int64_t now);  // stamina, adventure and arena attempts, silently, as the client does

    std::int64_t held(std::int32_t mId);
    void give(std::int32_t mId, std::int64_t amount);  // also money, by its item
    void give(const ItemEntries& items);
    std::int64_t slotsFor(std::int32_t mId, std::int64_t amount);  // new ones in the bag, if he were given so many
    bool take(std::int32_t mId, std::int64_t amount);              // as `pay`
    void takeFrom(PackItem& item, std::int64_t amount);            // not more than it holds; an empty slot is gone
    PackItem* item(std::int32_t index);
    std::int64_t secondsToWait(PackItem& item);  // until it can be used; also writes them on it
    std::int64_t& uses(std::int32_t mId);        // of a prop whose uses are limited
    void changed(const PackItem& item);          // after its properties were written

    template <Described T>
    void push(const T& record) {
        push(T::format(), &record);
    }

    GameServer& server() const { return server_; }
    States states;
    Session* session{};  // while connected

private:
    void write(std::int32_t id, std::int64_t value);
    void push(const Format& format, const void* record);
    PackItem& freeSlot(std::int32_t mId, ItemBand band);
    void change(PackItem& item, std::int64_t difference);

    GameServer& server_;
};
