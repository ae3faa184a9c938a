/*
 * Fills two tables of a guild page, one with red bags to grab and one with recent shares, from the
 * replies it hears. A tap on a bag asks to grab it; the reply opens the detail view, renews the
 * shares and starts the bags again from the first page. Further pages are asked for when the last
 * bag is drawn. The tables draw from bags_ and records_, so these have to change before their
 * table is reloaded.
 */
#include "game/views/guild/bags_to_grab.hpp"

#include "game/cache/player_cache.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/red_bags.hpp"
#include "game/widgets/portrait.hpp"
#include "platform/tones.hpp"
#include "platform/widgets.hpp"

namespace {

void fillBag(Node& place, const GuildBag& bag) {
    place.find<Image>("bag")->setPicture(text("theme:red-bag?figure=", guild::moneyIn(bag.type), "&size=104"));
    place.find<Label>("from")->setText(bag.sendRedBagPlayerName);
    // A type beyond pointsBag gets the words of pointsBag. So does a negative one, because the
    // cast turns -1 into the largest size_t.
    const auto kind = std::min<std::size_t>(static_cast<std::size_t>(bag.type), guild::pointsBag);
    place.find<Label>("kind")->setText(uiTexts("GUILD_RED_KINDS")[kind].text());
    place.onTap([id = bag.redBagId] { request(GrabGuildBagAsk{id}); });
}

void fillRecord(Node& row, const GuildBagShare& share) {
    const bool isOwn = share.playerName == cache::Player().getName();
    showPortrait(*row.find("face"), share.playerIcon);
    row.find<Label>("who")->setText(share.playerName);
    row.find<Label>("who")->setColor(isOwn ? tone::title : tone::plain);
    row.find<Label>("amount")->setText(toText(share.money));
    row.find<Image>("coin")->setPicture(text("money:", guild::moneyIn(share.type), "?size=28"));
    row.onTap([id = share.redBagId] { request(GuildBagSharesAsk{id}); });
}

}  // namespace

BagsToGrab::BagsToGrab(Node& page)
    : page_(page), hanging_(page.find<TableView>("hanging")), lately_(page.find<TableView>("lately")) {
    hanging_->setSource({.count = [this] { return bags_.size(); },
                         .fill =
                             [this](Node& place, std::size_t at) {
                                 fillBag(place, bags_[at]);
                                 // Drawing the last bag fetches the next page, if pages_ still has
                                 // one to ask for.
                                 if (at + 1 == bags_.size()) askForMore();
                             }});
    lately_->setList(records_, fillRecord);
    hear(&BagsToGrab::showBags);
    hear(&BagsToGrab::showGrabbed);
    // After a refusal the list may be out of date, so it is fetched anew.
    hear<Refused<GrabGuildBagReply>>([this](const auto&) { reload(); });
    hear<GuildBagRecordsReply>([this](const auto& reply) { showRecords(reply.recordList); });
    hear<GuildBagSharesReply>([](const GuildBagSharesReply& reply) {
        mgr::ViewMgr().showView(view::REDBAG_DETAIL, GuildRedBag{reply.recordList, reply.redBagInfo});
    });
    hear<Refused<GuildBagSharesReply>>([](const auto&) { request(GuildBagRecordsAsk{}); });
}

void BagsToGrab::reload() {
    pages_.restart();
    askForMore();
}

void BagsToGrab::askForMore() {
    // Pages counts from 1 and the request from 0: page 1 is asked for as 0, and showBags() adds
    // the one again.
    if (const auto page = pages_.ask()) request(GuildBagsAsk{*page - 1});
}

void BagsToGrab::showBags(const GuildBagsReply& reply) {
    // The first page replaces what was there, later ones are added to it. Bags whose redBagId is
    // already listed are left out, since pages can overlap when the list moves between two
    // requests.
    if (reply.curPage == 0) bags_.clear();
    for (const GuildBag& bag : reply.robRedBagList)
        if (!std::ranges::count(bags_, bag.redBagId, &GuildBag::redBagId)) bags_.push_back(bag);
    // The cap comes before the addition, so that even the largest int32 cannot overflow: it
    // becomes 1'000'001. pages_ has to know of this page before the table is reloaded, because
    // drawing the last bag asks it for the next.
    constexpr std::int32_t farthest = 1'000'000;
    pages_.arrived(std::min(reply.curPage, farthest) + 1, reply.totalPage);
    cache::Player().updateProperty(property_index::RED_REDBAG, !bags_.empty());
    page_.find("none")->setVisible(bags_.empty());
    hanging_->reload(true);
}

// What lies on later pages has moved up by one.
void BagsToGrab::showGrabbed(const GrabGuildBagReply& reply) {
    mgr::ViewMgr().showView(view::REDBAG_DETAIL, GuildRedBag{reply.robRecordList, reply.robRedBag});
    showRecords(reply.recordList);
    reload();
}

void BagsToGrab::showRecords(const std::vector<GuildBagShare>& records) {
    // The copy outlives the reply, which the table needs for drawing later.
    records_ = records;
    page_.find("taken")->setVisible(!records_.empty());
    lately_->reload();
}
