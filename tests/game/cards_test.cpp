#include "game/cache/fortune_cache.hpp"
#include "game/cache/pack_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/card_checks.hpp"
#include "game/conf/item_conf.hpp"
#include "game/proxy/card_proxy.hpp"
#include "game/screens/fenjie.hpp"
#include "game/screens/promote.hpp"
#include "message/rules/growth.hpp"
#include "message/rules/rebirth.hpp"
#include "message/rules/skills.hpp"
#include "server/growth.hpp"
#include "support/play.hpp"

namespace {

using namespace item_property;
using property_index::LV;

constexpr ItemId witch = 231005003, bunny = 231005001;

class CardScreens : public Play {
protected:
    Player& me() { return server.player("ann"); }
    PackItem& held(ItemId id) { return *std::ranges::find(me().state<Pack>().items, id, &PackItem::mId); }
    void grow(ItemId id, const PropertyMap& values) {
        PackItem& card = held(id);
        for (const auto& [property, value] : values) card.propertys[property] = value;
        reckon(me(), card);
        run(0.2);
    }
    static PackItems lineUp() { return cache::Pack().getEquipCards(); }
    void read(int place = 1) {
        mgr::ViewMgr().showView(view::PETDETAIL, CardsToRead{lineUp(), place});
        waitFor("PetDetailView");
        run(0.4);
    }
};

TEST_F(CardScreens, ShowACardFromAllSides) {
    enterGame();
    me().setProperty(LV, 60);
    grow(witch, {{LV, 30}, {EVOLUTION, 3}});
    read();
    EXPECT_EQ(textOf("Text_name"), "乌茜+3");
    look("card_detail");
    tapOn("next");
    run(0.4);
    EXPECT_EQ(textOf("Text_name"), "晾衣绳剑客");
    look("card_detail_plain");
    tapOn("previous");
    tapOn("previous");
    run(0.4);
    look("card_detail_last");
}

TEST_F(CardScreens, ShowOldCards) {
    enterGame(std::string(seasonedAccount));
    for (int place = 1; place <= 3; ++place) {
        mgr::ViewMgr().showView(view::PETDETAIL, CardsToRead{lineUp(), place});
        run(0.6);
        look(text("card_detail_old_", place));
        auto& list = the<ListView>("ListView_1");
        list.scrollTo(40);
        look(text("card_detail_old_", place, "b"));
        list.scrollTo(100);
        look(text("card_detail_old_", place, "c"));
    }
    tapOn("friends");
    waitFor("PetProAddView");
    run(0.5);
    look("card_bonds");
    tapOn("Button_1");
    mgr::ViewMgr().closeView(view::PETDETAIL);
    mgr::ViewMgr().showView(view::PETSKILL, CardsToRead{lineUp(), 1});
    run(0.6);
    look("card_skills");
    mgr::ViewMgr().closeView(view::PETSKILL);
    mgr::ViewMgr().showView(view::TUIVIEW, Rebirth{Rebirth::card, lineUp()[0]->index});
    run(0.6);
    look("card_rebirth");
}

}  // namespace
