#pragma once
// What the main scene asks of the bars around its pages, and tells of itself.

struct PageBarWish {  // to the page bar
    bool shown{true}, buttons{true};
    bool notice{}, chatButton{};  // while no other screen lies over the page
};
struct PageWanted {  // to the page bar: select this page, and open it unless the scene loads without one
    int page{};      // 0: none is selected any more
};
struct PageShown {  // to the page bar: a screen of this page has opened by itself
    int page{};
};
struct PageChosen {  // by the page bar: the player turns to this page. It may turn out to be closed
    int page{};
};
struct RedBagWish {  // to the horn ticker: whether its floating red bag may show
    bool allowed{};
};
struct MainSceneEntered {};
struct FirstEntry {};  // into the main scene after a login: the login proxy tells it
