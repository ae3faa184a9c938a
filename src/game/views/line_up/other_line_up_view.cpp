// The line-up of another player. What each fighter there wears is asked for when his page is turned to.
#include "game/common/card_checks.hpp"
#include "game/common/navigation.hpp"
#include "game/common/tips.hpp"
#include "game/conf/card_growth_conf.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/view.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/proxy/cards_proxy.hpp"
#include "game/screens/helper.hpp"
#include "game/screens/line_up.hpp"
#include "game/screens/shared.hpp"
#include "game/views/line_up/title_strip.hpp"
#include "game/widgets/fighter.hpp"
#include "game/widgets/gear_frame.hpp"
#include "game/widgets/slot_head.hpp"
#include "message/compare.hpp"
#include "message/worn.hpp"

namespace {

// Data runs one way: setData builds the pages from the line-up, select marks a page, shows what
// the line-up already told of its card and sends the request, and setServerBack shows the card
// again with what the answer adds. Both kinds of reply end in setServerBack.
class FormationOtherView : public BaseView {
public:
    void init() override;

private:
    void setData(const TeamSeen& seen);
    void select(std::size_t page);
    void show(const TeamCard& card);
    void showGear();
    void setServerBack(const FighterReply& reply);

    TeamSeen seen_;
    std::vector<TeamCard> cards_;  // those in the line-up
    // Empty after setData, so that even the same page number counts as a new choice. Once set it
    // is an index into cards_, which setServerBack relies on.
    std::optional<std::size_t> page_;
    // The card on the open page, first as cards_ has it and then as the answer has it. The buttons
    // read it when they are tapped and so follow the page.
    TeamCard shown_;
    std::vector<PackItem> gear_;  // as the last answer told
};

constexpr auto places = static_cast<std::size_t>(lineUpPlaces);

// Above 0 for a card that stands in the line-up; setData drops the others.
std::int32_t slotOf(const TeamCard& card) {
    return static_cast<std::int32_t>(valueIn(card.propertys, item_property::TEAM_SLOT));
}

}  // namespace

VIEW(OTHER_VIEW, FormationOtherView)

void FormationOtherView::init() {
    showtype = view_show_type::TOP;
    addSelfView();
    takes(&FormationOtherView::setData);
    // Pages count from 0 and the nodes from 1, so head_1 turns to page 0.
    for (std::size_t page = 0; page < places; ++page)
        find(text("head_", page + 1))->find("head")->onTap([this, page] { find<PageView>("pages")->showPage(page); });
    for (const char* button : {"values", "Button_values"})
        find(button)->onTap([this] {
            mgr::ViewMgr().showView(view::PET_PEO_VALUE, ItemSeen{{.mId = shown_.mId, .propertys = shown_.propertys}});
        });
    find("Button_way")->onTap([this] { goTo(view::PETHELPERVIEW, WhereToGet{.id = shown_.mId}); });
    hear(&FormationOtherView::setServerBack);
    // A card with mId 0 means that there is nobody to show, and the view closes with a tip. Any
    // other reply is repacked and takes the path of the ordinary one.
    hear<FighterAcrossReply>([this](const FighterAcrossReply& reply) {
        if (reply.cardInfo.mId != 0) return setServerBack({reply.cardInfo, reply.equipInfos, reply.titleInfos});
        G_TipsOfstr(uiText("RES_RES_75"));
        closeSelfView();
    });
    showGear();
}

void FormationOtherView::setData(const TeamSeen& seen) {
    seen_ = seen;
    cards_.clear();
    // The cards keep the order of tarCards, so a page number is not a slot; select reads the slot
    // from the card again.
    for (const TeamCard& card : seen.side.tarCards)
        if (slotOf(card) > 0) cards_.push_back(card);
    find<Label>("Text_owner")->setText(seen.side.tarName);

    auto* pages = find<PageView>("pages");
    // The handler is off while the pages are rebuilt and turned, so that select does not run on a
    // half-built line-up. It is set again below, and select is then called directly for the first
    // page.
    pages->onScroll({});
    pages->clearPages();
    page_.reset();
    for (std::size_t place = 0; place < places; ++place) {
        Node* head = find(text("head_", place + 1));
        head->setVisible(place < cards_.size());
        if (place >= cards_.size()) continue;
        const TeamCard& card = cards_[place];
        const PackItem item{.mId = card.mId, .propertys = card.propertys};
        showHead(*head, slotOf(card), &item);
        addFighter(*pages, card.mId, card.propertys);
    }
    // An unknown index falls back to page 0. With no cards at all, select(0) returns at its range
    // check.
    const auto wanted = std::ranges::find(cards_, seen.card, &TeamCard::index);
    const auto first = wanted == cards_.end() ? 0 : static_cast<std::size_t>(wanted - cards_.begin());
    pages->showPage(first, 0);
    pages->onScroll([this, pages] { select(pages->page()); });
    select(first);
}

void FormationOtherView::select(std::size_t page) {
    // The range is checked before page_ changes, so a page that does not exist leaves it alone.
    // The exchange then stores the page and compares it with the old one: with page_ at 2,
    // select(2) ends here and select(3) goes on, which sends one request for each turn.
    if (page >= cards_.size() || std::exchange(page_, page) == page) return;
    for (std::size_t place = 0; place < places; ++place) setChosen(*find(text("head_", place + 1)), place == page);
    gear_.clear();  // was another's
    show(cards_[page]);
    const std::int32_t slot = slotOf(cards_[page]);
    if (seen_.acrossServers) proxy::card().send_123012({.fIndex = slot, .roleId = seen_.side.roleId});
    else proxy::card().send_101202({slot, seen_.side.roleId, seen_.ofArena ? FighterAsk::arena : FighterAsk::anywhere});
}

void FormationOtherView::show(const TeamCard& card) {
    shown_ = card;
    showPlace(*find("ground"), conf::Item().getItemQuality(card.mId));
    // Reads gear_ as it is now: a bond counts when one of its effect_ids is the mId of a worn
    // piece. A bond without a row does not count.
    const auto byGear = [this](std::int32_t bond) {  // what is worn works by itself
        const BondRow* row = conf::CardIntimacy().getIntimacy(bond);
        return row && std::ranges::any_of(gear_, [row](const PackItem& piece) {
                   return std::ranges::count(row->effect_ids, piece.mId) > 0;
               });
    };
    showFighter(*this, {card.mId, shown_.propertys, seen_.side.tarLvl},
                [&](std::int32_t bond) { return std::ranges::count(shown_.qmList, bond) > 0 || byGear(bond); });
}

void FormationOtherView::setServerBack(const FighterReply& reply) {
    // Answers can arrive after the page was turned; one whose card is not that of the open page is
    // dropped.
    if (!page_ || reply.cardInfo.mId != cards_[*page_].mId) return;  // he has turned on
    // Has to come before show, which looks into gear_ to find the bonds that work.
    gear_ = reply.equipInfos;
    show(reply.cardInfo);
    showGear();
    std::vector<std::int32_t> titles;
    for (const Title& title : reply.titleInfos) titles.push_back(title.titleId);
    showTitles(*find("strip"), titles);
    find("titles")->setVisible(!titles.empty());
}

void FormationOtherView::showGear() {
    for (std::int32_t part = 1; part <= wornParts; ++part) {
        const auto worn =
            std::ranges::find(gear_, part, [](const PackItem& piece) { return conf::Item().getItemPart(piece.mId); });
        WornLook look{.part = part};
        // Points into gear_, so it holds only until gear_ changes. For a part with nothing worn,
        // piece stays unset.
        if (worn != gear_.end()) look.piece = &*worn;
        Node* frame = find(text("frame_", part));
        showGearFrame(*frame, look);
        frame->find("part")->setTouchable(false);
    }
}
