/*
 * Turns the formView cells of an item into ways, and takes the player along one. waysTo makes one
 * way for each cell, through stageWay for stages of the campaign and screenWay for the rest.
 * follow first checks that the way is open, then lets the caller close its screen, and only then
 * moves on.
 */
#include "game/common/item_ways.hpp"

#include "game/cache/campaign_cache.hpp"
#include "game/common/gates.hpp"
#include "game/common/tips.hpp"
#include "game/common/trips.hpp"
#include "game/conf/item_conf.hpp"
#include "game/conf/role_conf.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/cards.hpp"
#include "game/screens/dungeons.hpp"
#include "game/screens/pack.hpp"
#include "game/screens/sign_in.hpp"

namespace {

// A way to a stage: ["COPY_CHAPTER", difficulty, chapter, stage]. What is said of it stands in other columns.
ItemWay stageWay(const ItemRow& item, std::size_t place) {
    const Value& cell = item.formView[place];
    const auto number = [&](int at) { return static_cast<std::int32_t>(cell[at].integer()); };
    // The text columns may be shorter than formView; a missing place gives an empty text.
    const auto textAt = [&](const auto& list) { return place < list.size() ? list[place] : std::string(); };
    ItemWay way{.title = text(textAt(item.jump_font), ":", textAt(item.mode))};
    // ["COPY_CHAPTER", 2, 5, 3] gives zid 2005, jid 3 and model 2, and so stageId() 200503.
    way.stage = GoView{.zid = number(1) * 1000 + number(2), .jid = number(3), .model = number(1)};
    if (place < item.jump_desc.size() && !item.jump_desc[place].empty()) way.desc = item.jump_desc[place].front();
    return way;
}

void leaveScreens() {
    for (const ViewName* name : {&view::SINGNIN, &view::FUBEN_DAY_REWARD, &view::FUBEN_DAY, &view::PACK,
                                 &view::PET_ADD_VIEW, &view::PETDETAIL})
        if (mgr::ViewMgr().get(*name)) mgr::ViewMgr().closeView(*name);
}

}  // namespace

// Of its steps the first describes it.
ItemWay screenWay(const Value& cell) {
    ItemWay way{.title = uiText("CARD_94"), .desc = uiText("CARD_95"), .screen = ViewWay::from(cell)};
    const Value& last = cell[static_cast<int>(cell.size()) - 1];
    // For ["FUNBENVIEW", 4] the last value is no list, so the cell itself is looked up. For
    // ["FUNBENVIEW", 4, [["A", 2], ["B", 1]]] it is ["A", 2], while way.screen still leads to
    // FUNBENVIEW, page 4.
    const Value& named = last.isList() ? last[0] : cell;
    const auto page = static_cast<std::int32_t>(named[1].integer());
    if (const RoleMiaoshuRow* row = conf::Role().getSysOpne(named[0].text(), page)) {
        way.title = row->buy_tl;
        way.desc = row->dec;
        way.level = row->lv;
    } else {
        print("在人物升级提示开启 里面没有....", writeJson(cell));
    }
    return way;
}

bool ItemWay::isReached() const { return stage && stageId() <= cache::Copy().getFbMax(stage->model); }

std::vector<ItemWay> waysTo(ItemId id) {
    std::vector<ItemWay> ways;
    const ItemRow* item = conf::Item().getItemConf(id);
    for (std::size_t place = 0; item && place < item->formView.size(); ++place)
        ways.push_back(item->formView[place][0].text() == "COPY_CHAPTER" ? stageWay(*item, place)
                                                                         : screenWay(item->formView[place]));
    return ways;
}

void follow(const ItemWay& way, const std::function<void()>& leave) {
    // Both checks stand before leave(), so a refused way closes nothing.
    if (way.stage && !way.isReached()) return G_TipsOfstr(uiText("FRUIT_DESC16"));
    if (closedUntil(way.level)) return;
    if (way.stage) {
        GoView trip = *way.stage;
        // Asked before leave(), which may close the very screen that the player is to come back
        // to.
        trip.back = whereWeAre();
        leave();
        G_GotoChapter(std::move(trip));
    } else {
        // A copy, because `way` may belong to a screen that leave() closes.
        const ViewWay screen = way.screen;
        leave();
        leaveScreens();
        G_GoToView(screen);
    }
}
