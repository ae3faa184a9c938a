#pragma once
// The base of a feature's requests and reply handlers.
#include "game/base/features.hpp"
#include "game/base/player_events.hpp"
#include "game/manager/net_mgr.hpp"

// A proxy registers its handlers in its constructor. The reply id comes from the record's type:
//   add(&MailProxy::onList);                          void onList(const MailList& reply[, const MailListAsk& asked])
//   add(&MailProxy::onList, &MailProxy::onRefused);   void onRefused(int status[, reply[, asked]])
// Without a handler of its own a refusal is shown as a toast, where its status has one.
class BaseProxy : public Feature {
protected:
    template <class Proxy, class Reply, class... Asked>
    void add(void (Proxy::*done)(const Reply&, const Asked&...)) {
        mgr::NetMgr().add<Reply, Asked...>(bind(done), {});
    }
    template <class Proxy, class Reply, class... Asked, class... Refused>
    void add(void (Proxy::*done)(const Reply&, const Asked&...), void (Proxy::*refused)(int, const Refused&...)) {
        mgr::NetMgr().add<Reply, Asked...>(bind(done), bindRefused<Reply, Asked...>(refused));
    }
    // For replies that only open screens care about.
    template <class Reply>
    void add() {
        mgr::NetMgr().add<Reply>({}, {});
    }
    // Refusals that the player has not asked for:  add(&RadioProxy::onMoney, ignored);
    struct Ignored {};
    static constexpr Ignored ignored{};
    template <class Proxy, class Reply, class... Asked>
    void add(void (Proxy::*done)(const Reply&, const Asked&...), Ignored) {
        mgr::NetMgr().add<Reply, Asked...>(bind(done), tellConsole<Reply, Asked...>);
    }
    template <class Reply>
    void add(Ignored) {
        mgr::NetMgr().add<Reply>({}, tellConsole<Reply>);
    }

    // Asks whenever one of these happens, and again after each lost line, which may have taken the answer:
    //     askWith<RoleEntering>([this] { send(AdventureAsk{}); });
    template <class... Events>
    void askWith(const std::function<void()>& question) {
        (hear<Events>([question](const auto&) { question(); }), ...);
        hear<NewsMissed>([question](const auto&) { question(); });
    }

    template <class Ask>
    void send(const Ask& ask) {  // quietly; `request` shows that the player waits
        mgr::NetMgr().send(ask);
    }

private:
    template <class Reply, class... Asked>
    static void tellConsole(int status, const Reply&, const Asked&...) {
        print(Reply::format().name, " came with status ", status);
    }
    template <class Proxy, class Reply, class... Asked>
    std::function<void(const Reply&, const Asked&...)> bind(void (Proxy::*method)(const Reply&, const Asked&...)) {
        return [self = static_cast<Proxy*>(this), method](const Reply& reply, const Asked&... asked) {
            (self->*method)(reply, asked...);
        };
    }
    template <class Reply, class... Asked, class Proxy, class... Refused>
    std::function<void(int, const Reply&, const Asked&...)> bindRefused(void (Proxy::*method)(int, const Refused&...)) {
        return [self = static_cast<Proxy*>(this), method](int status, const Reply& reply, const Asked&... asked) {
            if constexpr (sizeof...(Refused) == 0) (self->*method)(status);
            else if constexpr (sizeof...(Refused) == 1) (self->*method)(status, reply);
            else (self->*method)(status, reply, asked...);
        };
    }
};

// A proxy that only hears replies, while screens ask by themselves: no header, no accessor.
//     LISTENER(PrayerProxy)
#define LISTENER(Class)                                 \
    static const int listener##Class = registerFeature( \
        Registry::proxy, #Class, []() -> std::unique_ptr<Feature> { return std::make_unique<Class>(); });
