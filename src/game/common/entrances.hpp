#pragma once
// The one way into a screen of the main scene: from the town and its pages, from links in tables and letters, from
// wherever something leads on. What stands before the screen its feature registers beside VIEW; where nothing does, it
// needs no entry:
//
//     VIEW(CLIMB_TOWER, ClimbTowerView)
//     ENTRANCE(CLIMB_TOWER, {.below = main_page::trials, .ask = [](int) { request(TowerAsk{.opens = true}); }})
#include <any>

#include "game/base/view_name.hpp"

class BaseView;

struct Entrance {
    bool (*admits)(){};       // where the player may not come in, it tells him why
    int below{};              // the page of the bar that is seen again when the screen closes
    void (*ask)(int page){};  // the server's answer opens it
    bool isOver{};            // over what is open; without it, in its place
    void (*entered)(){};
};

bool showOver(const ViewName& screen, const std::any& data);

// False, after a word to the player, where it is closed to him. The page is for screens that have some; 0: none.
bool goTo(const ViewName& screen, int page = 0);
// With what it takes: over what is open, but for the pages of the bar.
template <class Data>
requires std::is_class_v<Data>
bool goTo(const ViewName& screen, const Data& data) { return showOver(screen, data); }

// For one who comes from there: it opens as it was, and asks for nothing but what it has missed (view.hpp). Where it is
// closed he finds what lies below it.
BaseView* reopen(const ViewName& screen);

// Whether it is built, and the player's level opens it. Else he is told.
bool isOpenYet(const ViewName& screen);

// Gives the one whose place it takes.
Entrance registerEntrance(const ViewName& screen, Entrance entrance);
const Entrance& entranceTo(const ViewName& screen);

#define ENTRANCE(constant, ...) \
    static const Entrance entranceTo##constant = registerEntrance(view::constant, Entrance __VA_ARGS__);
