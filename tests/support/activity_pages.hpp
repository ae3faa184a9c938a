#pragma once
// A player who opens pages of the activity hubs and takes what stands first on them.
#include "game/cache/player_cache.hpp"
#include "game/common/entrances.hpp"
#include "game/screens/activities.hpp"
#include "game/screens/pack.hpp"
#include "platform/calendar.hpp"
#include "server/bag.hpp"
#include "server/recharge.hpp"
#include "support/celebrations.hpp"
#include "support/play.hpp"

class ActivityPages : public Play {
protected:
    Player& ann() { return server.player("ann"); }
    static std::int64_t value(std::int32_t id) { return cache::Player().getProperty(id); }

    // On that day of the server, through the hub.
    void openOn(int day, std::int32_t activity, const ViewName& page) {
        run(1.5);
        engine().setWallTime(engine().wallTime() + static_cast<double>(aDay) * (day - 1));
        run(2);
        openPage(activity, page);
    }
    void openPage(std::int32_t activity, const ViewName& page) {
        goTo(view::ACTIVITY, activity);
        waitUntil([&] { return isOpen(page); }, page.constant);
        run(1);
        look(text("page_", activity));
    }
    Button& first(const char* list = "rows", const char* button = "take") {
        Node* row = the<TableView>(list).cell(0);
        if (!row) fail("nothing stands in ", list);
        return *row->find<Button>(button);
    }
    // What the button gives comes once: a second touch changes nothing.
    void take(Node& button) {
        const Point place = button.worldBox().centre();
        engine().tap(place);
        engine().tap(place);
        waitUntil([] { return isOpen(view::PACKGETITEM); }, "the gift");
        run(1);
        tapOn("Button_sure");
        run(1);
    }
    void take() { take(first()); }
    // Of a popup that comes by itself, once a show is over.
    void takeGifts() {
        waitUntil([] { return isOpen(view::PACKGETITEM); }, "what was won");
        run(1);
        tapOn("Button_sure");
        run(0.5);
    }
    void fillBag() {
        while (hasRoom(ann())) ann().give(112023001, 1);
        run(0.5);
    }
    void recharge(std::int32_t yuan, const std::string& order = "one") {
        credit(ann(), order, yuan);
        run(1);
        endCelebrations();
    }
};
