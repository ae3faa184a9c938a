// Friends, those who could become some, the stamina that they sent, and the black list.
#include "game/cache/people_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/format.hpp"
#include "game/common/gates.hpp"
#include "game/common/navigation.hpp"
#include "game/common/tips.hpp"
#include "game/common/trimmed.hpp"
#include "game/manager/sound_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/proxy/chat_proxy.hpp"
#include "game/proxy/people_proxy.hpp"
#include "game/screens/people.hpp"
#include "game/widgets/page_button.hpp"
#include "game/widgets/parts.hpp"
#include "game/widgets/portrait.hpp"
#include "message/rules/constants.hpp"
#include "platform/calendar.hpp"
#include "platform/tones.hpp"

namespace {

// Shows four lists of players in one table and lets the player act on each row: send stamina,
// invite, take stamina or unblock. tab_ ties it together: it picks the cached list, the row of
// looks, and the request that openTab or act sends. Opening a tab asks for its list and draws what
// the cache holds; a later PeopleChanged for the same tab draws it again. hadStamina_ is noted
// before stamina is taken, so that the reply can be turned into a gain.
class FriendView : public BaseView {
public:
    void init() override;
    void onCloseSelfView() override;

private:
    bool openTab(int tab);
    void setListData(const PeopleChanged& change);
    void showHeader();
    void fill(Node& row, std::size_t at);
    void act(const Acquaintance& one);
    void search();
    void takeAll();
    bool canTake() const;  // otherwise the player has been told why
    const FriendCache::List& list() const { return cache::Friend().list(tab_); }

    PageButton tabs_;
    TableView* table_{};
    int tab_{FriendCache::friends};
    std::int64_t hadStamina_{};
};

using Tab = FriendCache::Tab;

// The text keys of one tab: its title, the row's button before and after its use, and the words
// for an empty list.
struct TabLook {
    const char *title, *act, *done, *empty;
};
// Found by looks[tab - 1], as tabs count from 1. The rows must therefore stand in the order of the
// tabs, and a new tab needs a row of its own.
constexpr TabLook looks[] = {{"FRIEND_TEXT11", "HSUI_DESC27", "FRIEND_GIVEN", "FRIEND_EMPTY_1"},
                             {"FRIEND_TEXT12", "HSUI_DESC26", "FRIEND_ASKED", "FRIEND_EMPTY_2"},
                             {"FRIEND_TEXT13", "HSUI_DESC27_1", "FRIEND_TAKEN", "FRIEND_EMPTY_3"},
                             {"FRIEND_TEXT20", "HSUI_DESC27_2", "", "FRIEND_EMPTY_4"}};

std::int64_t stamina() { return cache::Player().getProperty(property_index::TILI); }
std::int64_t mostStamina() { return cache::Player().getProperty(property_index::MAX_TILI); }

}  // namespace

VIEW(FRIEND, FriendView)
ENTRANCE(FRIEND, {.admits = [] { return !isUnderRepair(); }, .entered = [] { mgr::Sound().playViewHY(); }})

void FriendView::init() {
    showtype = view_show_type::UI;
    ShowAll = true;
    addSelfView();
    table_ = find<TableView>("people");
    // Both callbacks go through list(), which reads tab_, so the table needs no new source when
    // the tab changes.
    table_->setSource({.count = [this] { return list().people.size(); },
                       .fill = [this](Node& row, std::size_t at) { fill(row, at); }});
    for (int tab = Tab::friends; tab <= Tab::blackList; ++tab) {
        tabs_.addButton(find<Button>(text("tab_", tab)));
        tabs_.button(tab)->setTitle(uiText(looks[tab - 1].title));
    }
    tabs_.setBtnCallBack([this](int tab, bool) { return openTab(tab); });
    find("Button_others")->onTap([] { proxy::Friend().reqSysRecommandFriend(); });
    find("Button_search")->onTap([this] { search(); });
    find("Button_all")->onTap([this] { takeAll(); });
    hear(&FriendView::setListData);
    hear<PropertyChanged>([this](const PropertyChanged& change) {
        if (change.id == property_index::REAND_HAOYOUTL) tabs_.setNumber(Tab::gifts, change.now);
    });
    // The gain is the stamina known now less what was noted before asking: 40 before and 45 now
    // tells 5. If the known value hasn't risen, 1 is told instead of 0.
    hear<TakeStaminaReply>([this](const auto&) {
        G_TipsOfstr(uiText("FRIEND_TIPS13", {std::max<std::int64_t>(1, stamina() - hadStamina_)}));
    });
    tabs_.initClick(Tab::friends);
    askAgain([this] { openTab(tab_); });
    // PropertyChanged brings only later changes, so the number for the start is read here.
    tabs_.setNumber(Tab::gifts, cache::Player().getProperty(property_index::REAND_HAOYOUTL));
}

void FriendView::onCloseSelfView() { G_mainView(); }

// What was told last is seen until the answer comes.
bool FriendView::openTab(int tab) {
    // Must be set before the list is drawn: setListData drops changes for other tabs, and list()
    // reads from here.
    tab_ = tab;
    switch (tab) {
        case Tab::friends: proxy::Friend().reqFriendList(); break;
        case Tab::strangers: proxy::Friend().reqSysRecommandFriend(); break;
        case Tab::gifts: proxy::Friend().reqGetMenualList(); break;
        // Opening the tab asks with true; the further requests, which fill makes at the end of the
        // list, pass false.
        default: proxy::Friend().reqBlackList(true); break;
    }
    setListData({tab});
    return true;
}

void FriendView::setListData(const PeopleChanged& change) {
    // An answer can arrive after the player has gone to another tab. It mustn't redraw the header
    // and the table of the tab that is open now.
    if (change.tab != tab_) return;
    showHeader();
    find("frame")->setVisible(list().isKnown);
    showIf(list().people.empty(), *find("empty"));
    find<Label>("why")->setText(uiText(looks[tab_ - 1].empty));
    table_->reload(change.goesOn);
}

// Friends are counted from the list itself, gifts and the black list by the number kept beside it,
// since the black list may hold fewer rows than that number while it is still being fetched.
// Strangers have no count, so words stays empty for them.
void FriendView::showHeader() {
    const auto count = static_cast<std::int64_t>(list().people.size());
    std::string words;
    if (tab_ == Tab::friends) words = uiText("FRIEND_COUNT", {count, friendship::mostFriends});
    if (tab_ == Tab::gifts) words = uiText("FRIEND_TEXT14", {list().number});
    if (tab_ == Tab::blackList)
        words = uiText("FRIEND_COUNT", {list().number, constant("black_name_list_limit").integer()});
    showText(*this, "count", words);
    showIf(tab_ == Tab::strangers, *find("search"));
    showIf(tab_ == Tab::gifts, *find("Button_all"));
}

// --- a row ---

void FriendView::fill(Node& row, std::size_t at) {
    const Acquaintance& one = list().people[at];
    const TabLook& look = looks[tab_ - 1];
    // A listTime of 0 marks somebody who is here now; it decides the colour of the text below.
    const bool blocked = tab_ == Tab::blackList, here = one.listTime == 0;
    showPortrait(*row.find("head"), one.roleIcon, one.vipLevel, one.power);
    row.find<Label>("name")->setText(one.roleName);
    // Entries of the black list carry their level in another field than those of the other tabs.
    row.find<Label>("level")->setText(text("Lv.", blocked ? one.lev : one.roleLevel));
    row.find<Label>("power")->setText(G_FormatPower(one.power));
    row.find<Label>("guild")->setText(one.guildName.empty() ? uiText("HSUI_DESC38") : one.guildName);
    row.find<Label>("seen")->setText(lastSeen(one.listTime));
    row.find<Label>("seen")->setColor(here ? tone::good : tone::faint);
    // The dereference asks whether the key has a first character. A tab without a done text keeps
    // its button usable even where isTl is set.
    const bool done = one.isTl && *look.done;
    auto* button = row.find<Button>("act");
    button->setTitle(uiText(done ? look.done : look.act));
    button->setEnabled(!done);
    // The row's player is captured as a copy, so a tap reaches the one who was drawn here even if
    // the cached list has changed since.
    button->onTap([this, one] { act(one); });
    row.find("head")->setTouchable(!blocked);
    row.find("head")->onTap([who = one.roleId] { proxy::Chat().reqFriendInfo(who); });
    // Rows count from 0, so with 20 people drawing row 19 asks for more. The list is thus fetched
    // as the player scrolls.
    if (blocked && at + 1 == list().people.size()) proxy::Friend().reqBlackList(false);
}

// Three tabs are done within the switch. Gifts leave it and go on below, where taking has
// conditions.
void FriendView::act(const Acquaintance& one) {
    switch (tab_) {
        case Tab::friends: return proxy::Friend().reqGiveMenual(one.roleId);
        case Tab::strangers: return proxy::Friend().reqInvitationFriend(one.roleId);
        case Tab::blackList: return proxy::Friend().unblock(one.roleId);
        default: break;
    }
    if (!canTake()) return;
    // Has to come before the request, because the handler of TakeStaminaReply subtracts it from
    // the new stamina.
    hadStamina_ = stamina();
    proxy::Friend().reqGetMenual(one.roleId);
}

// --- the header ---

bool FriendView::canTake() const {
    // The number of the open list is checked before the stamina, so if both stand in the way only
    // the first is told. As list() follows tab_, this makes sense only while the gifts are open.
    const char* fault = list().number <= 0 ? "FRIEND_TIPS10" : stamina() >= mostStamina() ? "FRIEND_TIPS11" : nullptr;
    if (fault) G_TipsOfstr(uiText(fault));
    return !fault;
}

// An empty list ends this without a word, while canTake explains its refusals. The request without
// an id, unlike the one in act, isn't bound to a single sender.
void FriendView::takeAll() {
    if (list().people.empty() || !canTake()) return;
    hadStamina_ = stamina();
    proxy::Friend().reqGetMenual();
}

// A name of nothing but blanks counts as none after trimming. A real one goes out with the same
// request that fetches the suggestions.
void FriendView::search() {
    const std::string name = trimmed(find<TextField>("wanted")->text());
    if (name.empty()) G_TipsOfstr(uiText("FRIEND_TIPS12"));
    else proxy::Friend().reqSysRecommandFriend(name);
}
