#pragma once
// One client: everything between two logins' worth of code. The login road throws it away and builds another while
// the process runs, so nothing outside it may keep a reference to what is inside.
#include <memory>
#include <string>
#include <vector>

#include "game/base/announce.hpp"
#include "game/base/features.hpp"
#include "game/base/settings.hpp"
#include "game/base/ui_text.hpp"
#include "message/texts.hpp"

class Client {
public:
    explicit Client(Settings settings);
    ~Client();
    Client(const Client&) = delete;
    Client& operator=(const Client&) = delete;
    static Client& current();
    static bool exists();

    Settings settings;
    Announcements announcements;
    const Texts texts;

    Feature& at(int place);  // made now, if nobody has needed it yet
    void clearCaches();      // back to their empty state, before each login

private:
    Feature& make(int place);

    std::vector<std::unique_ptr<Feature>> features_;  // by place
    std::vector<int> created_, making_;               // places, in order
};

// The settings of the current client.
inline Settings& vars() { return Client::current().settings; }

// A store looks at the client: nothing in it costs money then.
inline bool inReview() { return vars().g_ios_state == 0; }

template <class Event>
void announce(const Event& event) {
    if (Client::exists()) Client::current().announcements.announce(event);
}
template <class Event, class Callback>
[[nodiscard]] Hearing hear(Callback callback) {
    return announcements().hear<Event>(std::move(callback));
}
